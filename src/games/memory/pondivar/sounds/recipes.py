QUACK = (1, 0.9, 0.8, 0.7, 0.5, 0.3)

SOUNDS = {
    "clap": Sound([Noise(0.09, [2200, 1200]), Noise(0.14, [1800, 900], start=0.015)]),
    "wings": Sound([Noise(0.9, [700, 1100], attack=0.08, decay=1, flutter=11)], 0.7),
    "splash": Sound([Noise(0.45, [2400, 500]), Glide(0.12, [260, 800], start=0.04), Part(MUTED, 0.13, "E4 C4", start=0.08)]),
    "select": Sound([Glide(0.14, [330, 400, 310], attack=0.01, decay=1, overtones=QUACK)], 0.7),
    "unselect": Sound([Glide(0.12, [300, 230], attack=0.01, decay=1, overtones=QUACK)], 0.6),
    "confirm": Sound([Part(WOOD, 0.07, "D5 A5")]),
}
