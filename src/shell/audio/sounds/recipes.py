MENU_MUSIC = [
    Part(PAD, 3.5, "C3+G3+E4 A2+G3+C4 F3+A3+E4 C3+G3+D4 D3+A3+F4 G2+G3+D4", 0.55),
    Part(KEYS, 3.5 / 8, """C4 G4 . E4 . G4 . .   A3 E4 . C4 . E4 . .   F3 C4 . A4 . C4 . .
                           C4 G4 . E4 . G4 . .   D4 A4 . F4 . A4 . .   G3 D4 . B3 . D4 . .""", 0.45),
    Part(KEYS, 3.5 / 8, """E5 . . . G5 . D5 .   C5 . . . . . . .   A4 . C5 . E5 . . D5
                           E5 . . . . . . .     F5 . E5 . C5 . A4 .   D5 . . . . . . .""", 0.7),
]

SOUNDS = {
    "back": Sound([Part(TICK, 0.06, "G5 G5")], 0.7),
    "tap": Sound([Part(TICK, 0, "E5")], 0.7),
    "confirm": Sound([Part(WOOD, 0.07, "C5 G5")]),
    "logo": Sound([Part(BELL, 0.11, "C5 D5 E5 G5 . C4+G4+C6")]),
    "success": Sound([Part(CHIME, 0.09, "E5 G5 C6")]),
    "menu_music": Sound(MENU_MUSIC, 0.3, loop=21),
}
