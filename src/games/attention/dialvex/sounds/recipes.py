SOUNDS = {
    "click": Sound([Part(TICK, 0.05, "A6"), Noise(0.03, [3000, 2000])], 0.4),
    "press": Sound([Part(WOOD, 0.06, "E5")], 0.8),
    "open": Sound([Noise(0.1, [900, 400]), Part(CHIME, 0.08, ". . C5 E5 G5 C6 G5 C6 E6")], 0.7),
}
