BRASS = (1, 0.8, 0.6, 0.4, 0.2)

SOUNDS = {
    "chime": Sound([Part(CHIME, 0.07, "E5 B5")], 0.7),
    "life_lost": Sound([Part(MUTED, 0.16, "E4 C4 A3")]),
    "lorry_horn": Sound([Glide(0.45, [pitch], attack=0.02, decay=0.3, overtones=BRASS) for pitch in (175, 220)], 0.3),
    "lorry_drive_by": Sound(
        [Noise(1.0, [220, 380, 180], attack=0.3, decay=1), Glide(1.0, [70, 80, 60], attack=0.3, decay=1, overtones=BRASS)], 0.5
    ),
    "jam": steady(Noise(2, [260], flutter=4, width=0.5)),
}
