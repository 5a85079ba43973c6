SOUNDS = {"shooting_star": Sound([Noise(0.45, [5200, 1800], attack=0.08), Glide(0.4, [2400, 1100], loudness=0.4)], 0.6)}
