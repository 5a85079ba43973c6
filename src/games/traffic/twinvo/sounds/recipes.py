SOUNDS = {
    "step": Sound([Part(TICK, 0.05, "G5")], 0.6),
    "pop": Sound([Glide(0.08, [400, 1300])], 0.8),
    "lift": Sound([Glide(0.2, [300, 520], attack=0.03), Noise(0.15, [1500, 2400])], 0.6),
    "beep": Sound([Part(WOOD, 0.1, "A5")], 0.8),
}
