#!/usr/bin/env python3
"""Writes the app's sounds below src/. To add one, add a row to SOUNDS and run this file."""

import math
import struct
import wave
from collections import namedtuple
from pathlib import Path

RATE = 22050
SOURCES = Path(__file__).resolve().parent.parent / "src"

# Times are in seconds. A partial is (multiple of the pitch, loudness); higher ones fade sooner.
Voice = namedtuple("Voice", "attack length partials")
TICK = Voice(0.003, 0.09, [(1, 1), (2, 0.25), (3, 0.08)])
WOOD = Voice(0.004, 0.28, [(1, 1), (2, 0.12), (4, 0.14)])
MUTED = Voice(0.012, 0.3, [(1, 1), (2, 0.5), (3, 0.2)])
CHIME = Voice(0.005, 0.6, [(1, 1), (2, 0.25), (3, 0.07)])
BELL = Voice(0.006, 1.3, [(1, 1), (2, 0.3), (3, 0.08), (4, 0.04)])
KEYS = Voice(0.015, 2.6, [(1, 1), (2, 0.22), (3, 0.05)])
PAD = Voice(1.2, 6, [(1, 1), (1.003, 0.4), (2, 0.25)])

# A part plays one word of its score every `step` seconds: a note, a chord ("C4+E4") or a rest (".").
Part = namedtuple("Part", "voice step score loudness", defaults=[1])

# With `loop`, the sound lasts that many seconds and what rings past its end is heard at its start.
Sound = namedtuple("Sound", "peak parts loop", defaults=[None])

MENU_MUSIC = [
    Part(PAD, 3.5, "C3+G3+E4 A2+G3+C4 F3+A3+E4 C3+G3+D4 D3+A3+F4 G2+G3+D4", 0.55),
    Part(KEYS, 3.5 / 8, """C4 G4 . E4 . G4 . .   A3 E4 . C4 . E4 . .   F3 C4 . A4 . C4 . .
                           C4 G4 . E4 . G4 . .   D4 A4 . F4 . A4 . .   G3 D4 . B3 . D4 . .""", 0.45),
    Part(KEYS, 3.5 / 8, """E5 . . . G5 . D5 .   C5 . . . . . . .   A4 . C5 . E5 . . D5
                           E5 . . . . . . .     F5 . E5 . C5 . A4 .   D5 . . . . . . .""", 0.7),
]

SOUNDS = {
    "shell/audio/sounds/back": Sound(0.3, [Part(TICK, 0.06, "G5 D5")]),
    "shell/audio/sounds/tap": Sound(0.3, [Part(TICK, 0, "E5")]),
    "shell/audio/sounds/confirm": Sound(0.35, [Part(WOOD, 0.07, "C5 G5")]),
    "shell/audio/sounds/logo": Sound(0.4, [Part(BELL, 0.11, "C5 D5 E5 G5 . C4+G4+C6")]),
    "shell/audio/sounds/success": Sound(0.4, [Part(CHIME, 0.09, "E5 G5 C6")]),
    "shell/audio/sounds/menu_music": Sound(0.25, MENU_MUSIC, loop=21),
    "gameframework/sounds/countdown": Sound(0.35, [Part(WOOD, 0, "G5")]),
    "gameframework/sounds/game_over": Sound(0.4, [Part(BELL, 0.2, "G5 E5 D5 C4+G4+C5")]),
    "gameframework/sounds/level_passed": Sound(0.5, [Part(BELL, 0.1, "G4 C5 E5 G5 . E5 C5+G5+C6")]),
    "gameframework/sounds/right": Sound(0.4, [Part(CHIME, 0.08, "G5 C6")]),
    "gameframework/sounds/wrong": Sound(0.35, [Part(MUTED, 0.13, "E4 C4")]),
    "games/memory/tilvane/sounds/select": Sound(0.35, [Part(TICK, 0, "C5+G5")]),
    "games/memory/tilvane/sounds/remove": Sound(0.4, [Part(WOOD, 0.06, "E5 G5"), Part(CHIME, 0.06, ". . C6")]),
    "games/memory/tilvane/sounds/wrong": Sound(0.35, [Part(MUTED, 0.11, "D4 B3")]),
}


def frequency(note):
    """The pitch in hertz of a note such as "A4" or "F#5"."""
    semitone = "C C# D D# E F F# G G# A A# B".split().index(note[:-1])
    return 440 * 2 ** (int(note[-1]) - 4 + (semitone - 9) / 12)


def tone(voice, pitch):
    """One note, which rises from silence and dies away to silence so that it cannot click."""
    partials = [(multiple, level) for multiple, level in voice.partials if multiple * pitch < RATE / 2]
    for i in range(round(voice.length * RATE)):
        time = i / RATE
        rise = math.sin(math.pi / 2 * min(time / voice.attack, 1)) ** 2
        left = 1 - time / voice.length
        yield rise * sum(
            level * left ** (2 + multiple) * math.sin(math.tau * multiple * pitch * time)
            for multiple, level in partials
        )


def mix(sound):
    """The samples of a sound, scaled to its peak."""
    samples = []
    for part in sound.parts:
        for beat, word in enumerate(part.score.split()):
            if word == ".":
                continue
            start = round(beat * part.step * RATE)
            samples += [0] * (start + round(part.voice.length * RATE) - len(samples))
            for note in word.split("+"):
                for i, value in enumerate(tone(part.voice, frequency(note)), start):
                    samples[i] += part.loudness * value
    if sound.loop:
        length = round(sound.loop * RATE)
        samples = [sum(samples[i::length]) for i in range(length)]
    gain = sound.peak / max(map(abs, samples))
    return [gain * value for value in samples]


def write(path, samples):
    path.parent.mkdir(parents=True, exist_ok=True)
    with wave.open(str(path), "wb") as file:
        file.setnchannels(1)
        file.setsampwidth(2)
        file.setframerate(RATE)
        file.writeframes(b"".join(struct.pack("<h", round(32767 * value)) for value in samples))


def main():
    for name, sound in SOUNDS.items():
        write(SOURCES / f"{name}.wav", mix(sound))


if __name__ == "__main__":
    main()
