SOUNDS = {
    "click": Sound([Noise(0.2, [3200, 2400], attack=0.02, decay=1, flutter=22)], 0.5),
    "correct": Sound([Glide(0.13, [400, 900], attack=0.01)]),
    "watering": Sound([Noise(1, [1500, 2300], attack=0.12, decay=0.8), Glide(0.1, [500, 1100], start=0.15)], 0.7),
    "wrong": Sound([Glide(0.2, [380, 240], overtones=(1, 0.5, 0.2)), Noise(0.04, [600, 350], loudness=0.5)]),
    "growing": Sound([Part(CHIME, 0.07, "G5 B5 D6 G6 B6")]),
}
