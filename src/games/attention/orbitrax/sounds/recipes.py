SOUNDS = {
    "shot": Sound([Glide(0.12, [900, 400])], 0.35),
    "whistle": Sound([Glide(0.4, [1500, 620], attack=0.15, decay=1)], 0.35),
    "hit": Sound([Glide(0.22, [170, 70], overtones=(1, 0.4)), Noise(0.12, [700, 250])]),
    "burst": Sound([Noise(0.8, [1400, 140]), Glide(0.5, [120, 45], overtones=(1, 0.5))]),
    "pickup": Sound([Part(CHIME, 0.07, "G5 C6 E6")], 0.8),
}
