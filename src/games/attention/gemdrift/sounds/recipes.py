SOUNDS = {
    "pickup": Sound([Part(CHIME, 0.06, "E6 B6")], 0.8),
    "done": Sound([Part(BELL, 0.1, "E5 G#5 B5 E6")]),
    "crash": Sound([Glide(0.25, [150, 60], overtones=(1, 0.4)), Noise(0.15, [600, 200])]),
    "explode": Sound([Noise(0.9, [1200, 120]), Glide(0.6, [110, 40], overtones=(1, 0.5))]),
    "rotate": Sound([Noise(0.7, [400, 1600, 500], attack=0.2, decay=1)], 0.7),
}
