/*
 * Builds the OpenGL programs that turn a batch's vertices into coloured pixels. Get puts a head
 * with three switches before the shared sources, and the fragment shader drops the parts that are
 * switched off. A linked program is kept until the destructor, which needs the context to be
 * current still.
 */
#include "engine/render/canvas_shaders.h"

#include <epoxy/gl.h>
#include <fmt/core.h>

#include <stdexcept>

#include "engine/core/log.h"

namespace {

// Pixels become the range from -1 to 1: on a target 800 wide, x = 600 gives 600 / 800 * 2 - 1 =
// 0.5. A flat output takes its value from one vertex of the triangle, so its three vertices must
// agree on the box, scale and join.
constexpr const char* VERTEX_SOURCE = R"(
uniform vec2 targetSize;
uniform mat3 toMask;

layout(location = 0) in vec4 placeAndTexel;
layout(location = 1) in vec4 inColor;
layout(location = 2) in vec4 inPointAndCuts;
layout(location = 3) in vec4 inBox;
layout(location = 4) in vec4 inScaleAndJoin;

out vec2 texel;
out vec2 pointInMask;
out vec4 color;
out vec4 pointAndCuts;
flat out vec4 box;
flat out vec4 scaleAndJoin;

void main() {
    gl_Position = vec4(placeAndTexel.xy / targetSize * 2.0 - 1.0, 0.0, 1.0);
    texel = placeAndTexel.zw;
    pointInMask = (toMask * vec3(placeAndTexel.xy, 1.0)).xy;
    color = inColor;
    pointAndCuts = inPointAndCuts;
    box = inBox;
    scaleAndJoin = inScaleAndJoin;
}
)";

// Coverage falls from 1 half a pixel inside an edge to 0 half a pixel outside, and is 0.5 on it. A
// box thinner than a pixel is capped at its width, so one of 0.25 pixels covers at most 0.25. The
// arc counts only beyond the centre of a corner's rounding. A stroke is the box less a smaller
// one, shrunk by the stroke on each side. Colours are premultiplied, so coverage scales all four
// channels. The bgra order swaps red and blue, as suits pixels whose lowest byte is blue.
constexpr const char* FRAGMENT_SOURCE = R"(
uniform sampler2D image;
uniform vec3 mask;          // Half of its size and its radius, in pixels.

in vec2 texel;
in vec2 pointInMask;
in vec4 color;              // Premultiplied.
in vec4 pointAndCuts;       // The place from the box's centre in its units; the pixels inside each of two cuts.
flat in vec4 box;           // Half of its size, its radius and its stroke.
flat in vec4 scaleAndJoin;  // Pixels a unit along its sides; 1 if lying inside either cut is enough.
out vec4 result;

// How much of this pixel a rounded box covers.
float Coverage(vec2 point, vec2 halfSize, float radius, vec2 scale) {
    vec2 beyond = abs(point) - halfSize;
    vec2 sides = clamp(0.5 - beyond * scale, vec2(0.0), min(2.0 * halfSize * scale, 1.0));
    vec2 corner = beyond + radius;
    float reach = length(corner);
    float outside = (reach - radius) * reach / max(length(corner / scale), 1e-6);
    float arc = min(corner.x, corner.y) > 0.0 && radius > 0.0 ? clamp(0.5 - outside, 0.0, 1.0) : 1.0;
    return min(sides.x * sides.y, arc);
}

void main() {
    result = color;
#if TEXTURED
    result *= texture(image, texel).bgra;
#endif
#if SHAPED
    vec2 point = pointAndCuts.xy;
    vec2 scale = scaleAndJoin.xy;
    float covered = Coverage(point, box.xy, box.z, scale);
    if (box.w > 0.0) covered -= Coverage(point, max(box.xy - box.w, 0.0), max(box.z - box.w, 0.0), scale);
    vec2 cuts = clamp(pointAndCuts.zw + 0.5, 0.0, 1.0);
    result *= covered * (scaleAndJoin.z > 0.0 ? max(cuts.x, cuts.y) : min(cuts.x, cuts.y));
#endif
#if MASKED
    result *= Coverage(pointInMask, mask.xy, mask.z, vec2(1.0));
#endif
}
)";

// Shaders and programs have readers of the same signature, so this serves both. A log beyond 511
// characters is cut.
std::string InfoLog(PFNGLGETSHADERINFOLOGPROC read, GLuint id) {
    char text[512] = "";
    read(id, sizeof text, nullptr, text);
    return text;
}

void Attach(GLuint program, GLenum kind, const std::string& source) {
    GLuint shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint compiled = GL_FALSE;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    // Logging is enough here, because linking then fails and Link throws.
    if (!compiled) Log::Error("A shader does not compile: {}", InfoLog(glGetShaderInfoLog, shader));
    glAttachShader(program, shader);
    // The shader is only marked: it lives on while it is attached to the program.
    glDeleteShader(shader);
}

CanvasShaders::Program Link(const std::string& head) {
    GLuint id = glCreateProgram();
    Attach(id, GL_VERTEX_SHADER, head + VERTEX_SOURCE);
    Attach(id, GL_FRAGMENT_SHADER, head + FRAGMENT_SOURCE);
    glLinkProgram(id);

    GLint linked = GL_FALSE;
    glGetProgramiv(id, GL_LINK_STATUS, &linked);
    if (!linked) {
        // The log goes with the program, so it must be read before the deletion.
        std::string reason = InfoLog(glGetProgramInfoLog, id);
        glDeleteProgram(id);
        throw std::runtime_error("The graphics driver refuses a shader: " + reason);
    }
    // A uniform that the switches left unused gets the place -1, which glUniform calls ignore.
    return {id, glGetUniformLocation(id, "targetSize"), glGetUniformLocation(id, "toMask"),
            glGetUniformLocation(id, "mask")};
}

}  // namespace

CanvasShaders::~CanvasShaders() {
    // Mixes that were never asked for still have the id 0, which OpenGL skips.
    for (const Program& program : programs) glDeleteProgram(program.id);
}

const CanvasShaders::Program& CanvasShaders::Get(bool textured, bool shaped, bool masked) {
    // The switches are the bits of the index: textured and masked but not shaped gives 4 + 0 + 1 =
    // 5.
    Program& program = programs[textured * 4 + shaped * 2 + masked];
    // OpenGL gives no program the id 0. If Link throws, the 0 stays and the next call tries again.
    if (program.id == 0) {
        // The #version line must open the source, so it leads the head. A bool is written as 0 or
        // 1, which #if can test.
        program =
            Link(fmt::format("#version 300 es\n#define TEXTURED {:d}\n#define SHAPED {:d}\n#define MASKED {:d}\n"
                             "precision highp float;\n",
                             textured, shaped, masked));
    }
    return program;
}
