SOUNDS = {
    "rotor": steady(Glide(1, [96], overtones=(1, 0.7, 0.5, 0.3, 0.15), flutter=12))._replace(loudness=0.35),
    "crash": Sound([Noise(0.8, [700, 120], attack=0.02), Glide(0.4, [150, 60])]),
    "rescue": Sound([Part(CHIME, 0.09, "G5 C6 E6")]),
    "kit": Sound([Glide(0.5, [1000, 420], attack=0.02, decay=1), Part(TICK, 0.1, "C5")], 0.6),
}
