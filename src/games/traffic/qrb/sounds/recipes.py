VOICE = (1, 0.8, 0.6, 0.3, 0.2)

SOUNDS = {
    "bell": Sound([Part(CHIME, 0.1, "A5")], 0.8),
    "board": Sound([Part(CHIME, 0.08, "E5 G5 C6")]),
    "grumble": Sound([Glide(0.45, [170, 140, 160, 110], attack=0.04, decay=1, flutter=9, overtones=VOICE)]),
    "engine": Sound([Glide(2.4, [62, 84, 70], attack=0.9, decay=2, flutter=18, overtones=VOICE)], 0.5),
}
