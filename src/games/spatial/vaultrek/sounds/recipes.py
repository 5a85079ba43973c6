SOUNDS = {
    "footstep": Sound([Noise(0.09, [700, 300]), Glide(0.07, [150, 90])], 0.45),
    "open_chest": Sound([Glide(0.14, [140, 230], overtones=(1, 0.7, 0.5), flutter=45), Part(CHIME, 0.06, "G5 B5 D6", start=0.12)]),
    "get_key": Sound([Part(BELL, 0.09, "E5 A5 E6")]),
    "door_locked": Sound([Noise(0.35, [1500, 900], decay=1, flutter=14, width=0.3), Part(MUTED, 0.14, "D3 D3")], 0.8),
    "open_door": Sound([Noise(0.05, [2500, 1800]), Glide(0.4, [280, 420, 380], start=0.06, decay=1, overtones=(1, 0.5, 0.3), flutter=35)], 0.6),
    "teleport": Sound([Glide(0.5, [300, 1400], attack=0.05), Part(CHIME, 0.06, "C6 E6 G6 C7", 0.5, 0.2)]),
}
