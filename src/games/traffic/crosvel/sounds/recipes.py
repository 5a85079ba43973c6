SOUNDS = {
    # The round's end lasts as long as this.
    "bump": Sound(
        [Glide(0.3, [130, 50]), Noise(0.35, [900, 250]), Noise(1.9, [1400, 500], start=0.1, attack=0.1, loudness=0.12), Part(WOOD, 0.2, "G4 E4 C4", 0.4, 0.4)]
    ),
}
