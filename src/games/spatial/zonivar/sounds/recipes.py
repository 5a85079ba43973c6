SOUNDS = {"tick": Sound([Part(TICK, 0, "E6")], 0.45)}
