SOUNDS = {
    "spin": Sound([Part(TICK, 0.08, "C5 G4 C5 G4 C5 G4 C5 G4 C5 G4")], 0.5, loop=0.8),
    "stop": Sound([Glide(0.12, [220, 110]), Noise(0.04, [1400, 700], loudness=0.4)]),
    "ding": Sound([Part(BELL, 0.09, "C6 E6 G6 C6+G6")]),
}
