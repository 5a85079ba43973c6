SOUNDS = {
    "countdown": Sound([Part(WOOD, 0, "G5")]),
    "game_over": Sound([Part(CHIME, 0.2, "G4 E4 D4 C4")], 0.7),
    "level_passed": Sound([Part(BELL, 0.1, "G4 C5 E5 G5 . E5 C5+G5+C6")]),
    "right": Sound([Part(CHIME, 0.08, "G5 C6")]),
    "tick": Sound([Part(TICK, 0, "A5")], 0.7),
    "wrong": Sound([Part(MUTED, 0.13, "E4 C4")]),
}
