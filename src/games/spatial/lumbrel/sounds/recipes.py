SOUNDS = {
    "line": Sound([Part(CHIME, 0.07, "C5 G5 C6")]),
}
