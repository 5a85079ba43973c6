SOUNDS = {
    "page": Sound([Noise(0.16, [1400, 3200], attack=0.04)], 0.5),
    "lift": Sound([Glide(0.1, [420, 640])], 0.7),
    "pat": Sound([Part(WOOD, 0, "D4"), Noise(0.05, [700, 400])], 0.8),
    "met": Sound([Part(CHIME, 0.09, "C5 E5 G5 C6")]),
    "missed": Sound([Part(MUTED, 0.16, "G4 E4 C4")]),
}
