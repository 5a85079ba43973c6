BRASS = (1, 0.7, 0.5, 0.3)

SOUNDS = {
    "switch": Sound([Part(TICK, 0.04, "A5 E6")], 0.8),
    "horn": Sound(
        [Glide(0.13, [pitch], start=at, attack=0.01, decay=0.3, overtones=BRASS) for pitch in (415, 523) for at in (0, 0.18)], 0.5
    ),
    "drive_by": Sound([Noise(0.45, [500, 900, 350], attack=0.08, decay=2)], 0.5),
}
