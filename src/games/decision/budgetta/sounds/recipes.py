SOUNDS = {
    "click": Sound([Glide(0.09, [1760], decay=0.3)], 0.5),
    "buy": Sound([Noise(0.07, [2600, 1800], loudness=0.6), Part(BELL, 0.09, "C6 E6+G6", start=0.06)]),
    "wrong": Sound([Glide(0.35, [311, 277], attack=0.02, decay=0.5, overtones=(1, 0.6, 0.5, 0.3, 0.2))], 0.8),
}
