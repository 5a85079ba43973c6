MOTOR = (1, 0.8, 0.6, 0.4, 0.3)
HORN = (1, 0.7, 0.6, 0.4)

SOUNDS = {
    "move": Sound([Glide(0.5, [85, 130, 105], attack=0.06, decay=0.6, overtones=MOTOR, flutter=26)], 0.5),
    "pickup": Sound([Part(CHIME, 0.1, "E5 A5")]),
    "success": Sound([Part(BELL, 0.1, "C5 E5 G5 C6")]),
    "fail": Sound([Glide(0.9, [130, 95, 55], decay=1, overtones=MOTOR, flutter=7)]),
    "fuel": Sound([Glide(0.1, [260 + 70 * i, 520 + 110 * i], start=0.09 * i) for i in range(5)], 0.8),
    "jam": Sound([Glide(0.14, [pitch], start=start, decay=0, overtones=HORN) for pitch in (349, 440) for start in (0, 0.2)], 0.7),
    "no_entry": Sound([Part(MUTED, 0.13, "A4 A4")], 0.8),
}
