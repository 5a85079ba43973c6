BUZZ = (1, 0.8, 0.7, 0.5, 0.4, 0.3)

SOUNDS = {
    "chain": Sound([Noise(0.6, [1100, 1100], attack=0.01, decay=0, flutter=10, width=0.4)], 0.2),
    "jump": Sound([Glide(0.22, [260, 640], decay=1, overtones=(1, 0.3))], 0.8),
    "fall": Sound([Glide(0.9, [1300, 900, 260], attack=0.03, decay=1)], 0.8),
    "stuck": Sound([Part(WOOD, 0.09, "D3 A2"), Noise(0.12, [500, 200])]),
    "coin": Sound([Part(CHIME, 0.06, "B5 E6")], 0.6),
    "butterfly": Sound([Part(CHIME, 0.07, "E5 G5 C6 E6")]),
    "bee": Sound([Glide(0.5, [170, 210, 150], attack=0.03, decay=1, flutter=28, overtones=BUZZ)], 0.8),
}
