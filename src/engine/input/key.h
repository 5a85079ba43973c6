#pragma once

#include <string>

/// The keys that the app tells apart. `Escape` is also the device's back key.
// clang-format off
enum class Key {
    Other, Escape, Return, Tab, Space, Backspace, Delete, Left, Right, Up, Down, Home, End, Shift, Control,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
};
// clang-format on

enum class TextSource {
    /// Keys, or the clipboard.
    Typed,
    /// An input method that still composes it: its next text takes the place of this one.
    Composing,
    /// An input method that has done with it.
    Composed,
};

/// One stroke at the keyboard: a key that went down or repeats, or else a piece of text.
struct Keystroke {
    Key key = Key::Other;
    std::string text;
    TextSource source = TextSource::Typed;
    bool shift = false;
    bool control = false;
};
