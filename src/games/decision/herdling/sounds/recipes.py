THROAT = (1, 0.9, 0.7, 0.5, 0.35, 0.2)

SOUNDS = {
    "cow": Sound([Glide(0.8, [120, 150, 145, 110], attack=0.12, decay=1, overtones=THROAT)], 0.8),
    "sheep": Sound([Glide(0.55, [330, 350, 310], attack=0.04, decay=1, flutter=13, overtones=THROAT)], 0.7),
    "black_sheep": Sound([Glide(0.55, [220, 235, 200], attack=0.04, decay=1, flutter=11, overtones=THROAT)], 0.7),
    "horse": Sound([Glide(0.7, [620, 900, 640, 420], attack=0.03, decay=1, flutter=17, overtones=THROAT[:4])], 0.6),
    "goat": Sound([Glide(0.4, [470, 500, 450], attack=0.02, decay=1, flutter=20, overtones=THROAT)], 0.7),
    "knock": Sound([Part(WOOD, 0.1, "A4 E4")]),
    "fanfare": Sound([Part(CHIME, 0.09, "G4 C5 E5 . C5+G5")], 0.8),
}
