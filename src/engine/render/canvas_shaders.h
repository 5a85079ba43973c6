#pragma once

#include <array>

/// The programs that draw a canvas: one source, compiled for each mix of features when it is first needed, so that no
/// pixel pays for what it does not use.
class CanvasShaders {
public:
    /// A program and the places of its uniforms.
    struct Program {
        unsigned id = 0;
        int targetSize = -1;
        int toMask = -1;
        int mask = -1;
    };

    CanvasShaders() = default;
    ~CanvasShaders();
    CanvasShaders(const CanvasShaders&) = delete;
    CanvasShaders& operator=(const CanvasShaders&) = delete;

    /// Throws if the driver refuses the program.
    const Program& Get(bool textured, bool shaped, bool masked);

private:
    std::array<Program, 8> programs;
};
