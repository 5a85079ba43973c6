SOUNDS = {
    "shuffle": Sound([Noise(0.7, [1800, 3000], attack=0.05, decay=0.6, flutter=26)], 0.6),
    "draw": Sound([Noise(0.11, [900, 1800], attack=0.02)], 0.45),
    "remove": Sound([Part(CHIME, 0.09, "E5 A5")]),
    "wrong": Sound([Glide(0.18, [380, 240], overtones=(1, 0.5, 0.2)), Noise(0.04, [700, 400], loudness=0.5)]),
}
