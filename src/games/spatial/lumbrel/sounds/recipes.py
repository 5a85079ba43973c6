SOUNDS = {
    "click": Sound([Part(TICK, 0.1, "A5")], 0.7),
    "line": Sound([Part(CHIME, 0.07, "C5 G5 C6")]),
}
