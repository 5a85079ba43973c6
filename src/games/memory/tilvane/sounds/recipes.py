SOUNDS = {
    "select": Sound([Part(TICK, 0, "C5+G5")], 0.7),
    "remove": Sound([Part(WOOD, 0.06, "E5 G5"), Part(CHIME, 0.06, ". . C6")]),
    "wrong": Sound([Part(MUTED, 0.11, "D4 B3")]),
}
