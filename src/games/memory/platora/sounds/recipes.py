MUSIC = [
    Part(WOOD, 0.375, "C3 G3 E3 G3 F3 A3 F3 A3 C3 G3 E3 G3 G2 G3 D3 G3 A2 E3 C3 E3 F3 A3 F3 A3 G2 G3 D3 B3 C3 G3 B2 D3", 0.7),
    Part(CHIME, 0.375, "E5 . G5 . A5 . F5 . E5 . C5 . D5 . . . C5 . E5 . F5 . A4 . B4 . D5 . C5 . D5 .", 0.5),
]

SOUNDS = {
    "click": Sound([Part(TICK, 0, "E5+B5")], 0.8),
    "music": Sound(MUSIC, 0.4, loop=12),
}
