#!/usr/bin/env python3
"""make_sounds.py [FOLDER]: writes the sounds of every "recipes.py" below the folder, or below src/.

A recipe file sets SOUNDS, a table from names to `Sound`s, and may use all that is defined here.
"""
import math
import random
import runpy
import struct
import sys
import wave
from collections import namedtuple
from pathlib import Path

RATE = 22050
# The loudest tenth of a second of every sound has this mean amplitude, times the sound's own loudness.
LEVEL = 0.14
HIGHEST_PEAK = 0.6

# Times are in seconds. A partial is (multiple of the pitch, loudness); higher ones fade sooner.
Voice = namedtuple("Voice", "attack length partials")
TICK = Voice(0.003, 0.09, [(1, 1), (2, 0.25), (3, 0.08)])
WOOD = Voice(0.004, 0.28, [(1, 1), (2, 0.12), (4, 0.14)])
MUTED = Voice(0.012, 0.3, [(1, 1), (2, 0.5), (3, 0.2)])
CHIME = Voice(0.005, 0.6, [(1, 1), (2, 0.25), (3, 0.07)])
BELL = Voice(0.006, 1.3, [(1, 1), (2, 0.3), (3, 0.08), (4, 0.04)])
KEYS = Voice(0.015, 2.6, [(1, 1), (2, 0.22), (3, 0.05)])
PAD = Voice(1.2, 6, [(1, 1), (1.003, 0.4), (2, 0.25)])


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


def sweep(length, pitches, attack, decay):
    """For each sample its time, its pitch on the way through `pitches`, and its loudness."""
    for i in range(round(length * RATE)):
        time = i / RATE
        stretch, share = divmod(time / length * (len(pitches) - 1), 1)
        start, end = pitches[int(stretch)], pitches[min(int(stretch) + 1, len(pitches) - 1)]
        edges = math.sin(math.pi / 2 * min(time / attack, (length - time) / 0.01, 1)) ** 2
        yield time, start * (end / start) ** share, edges * (1 - time / length) ** decay


class Part(namedtuple("Part", "voice step score loudness start", defaults=[1, 0])):
    """Plays one word of its score every `step` seconds: a note, a chord ("C4+E4") or a rest (".")."""

    def strokes(self):
        for beat, word in enumerate(self.score.split()):
            for note in word.split("+") if word != "." else []:
                yield self.start + beat * self.step, tone(self.voice, frequency(note))


# What glides and noise share. A decay of 0 holds the loudness, and `flutter` makes it beat so many times a second.
SWEEP_FIELDS = "start loudness attack decay flutter"
SWEEP_DEFAULTS = [0, 1, 0.005, 2, 0]


def beating(flutter, time):
    return math.cos(math.pi * flutter * time) ** 2


class Glide(namedtuple("Glide", f"length pitches {SWEEP_FIELDS} overtones", defaults=SWEEP_DEFAULTS + [(1,)])):
    """A tone that slides through pitches in hertz: a whistle, a drip, and with overtones a motor or an animal."""

    def strokes(self):
        phase, samples = 0, []
        for time, pitch, loudness in sweep(self.length, self.pitches, self.attack, self.decay):
            phase += math.tau * pitch / RATE
            value = sum(level * math.sin(n * phase) for n, level in enumerate(self.overtones, 1) if n * pitch < RATE / 2)
            samples.append(value * loudness * beating(self.flutter, time))
        yield self.start, samples


class Noise(namedtuple("Noise", f"length pitches {SWEEP_FIELDS} width", defaults=SWEEP_DEFAULTS + [1])):
    """Noise through a band that slides through pitches: wings, splashes, cards. A width of 0.1 nearly whistles."""

    def strokes(self):
        chance = random.Random(repr(self))
        low, band, samples = 0, 0, []
        for time, pitch, loudness in sweep(self.length, self.pitches, self.attack, self.decay):
            step = 2 * math.sin(math.pi * min(pitch, RATE / 6) / RATE)
            low += step * band
            band += step * (chance.uniform(-1, 1) - low - self.width * band)
            samples.append(band * math.sqrt(3 * self.width / step) * loudness * beating(self.flutter, time))
        yield self.start, samples


# With `loop`, the sound lasts that many seconds and what rings past its end is heard at its start.
Sound = namedtuple("Sound", "parts loudness loop", defaults=[1, None])


def steady(layer):
    """A glide or a noise as a loop without a seam, for a motor or the wind."""
    fade = 0.01
    return Sound([layer._replace(length=layer.length + fade, attack=fade, decay=0)], 0.6, loop=layer.length)


def mix(sound):
    samples = []
    for part in sound.parts:
        for seconds, stroke in part.strokes():
            start, stroke = round(seconds * RATE), list(stroke)
            samples += [0] * (start + len(stroke) - len(samples))
            for i, value in enumerate(stroke, start):
                samples[i] += part.loudness * value
    if sound.loop:
        length = round(sound.loop * RATE)
        samples = [sum(samples[i::length]) for i in range(length)]

    window = RATE // 10
    power = max(sum(value**2 for value in samples[i : i + window]) for i in range(0, len(samples), window // 4))
    gain = min(sound.loudness * LEVEL / math.sqrt(power / window), HIGHEST_PEAK / max(map(abs, samples)))
    return [gain * value for value in samples]


def write(path, samples):
    with wave.open(str(path), "wb") as file:
        file.setnchannels(1)
        file.setsampwidth(2)
        file.setframerate(RATE)
        file.writeframes(b"".join(struct.pack("<h", round(32767 * value)) for value in samples))


def main():
    top = Path(sys.argv[1]) if len(sys.argv) > 1 else Path(__file__).resolve().parent.parent / "src"
    found = sorted(top.glob("**/recipes.py"))
    if not found:
        sys.exit(f"make_sounds.py: there is no recipes.py below {top}")
    for recipes in found:
        for name, sound in runpy.run_path(str(recipes), globals())["SOUNDS"].items():
            write(recipes.with_name(f"{name}.wav"), mix(sound))


if __name__ == "__main__":
    main()
