/*
 * Gathers a frame's triangles in memory as runs of equal state, then uploads them together and
 * draws run by run in the order they were added. Begin opens a frame, Add may follow any number of
 * times, and Draw comes last. Begin keeps the former collection, so that the two can be compared.
 * An OpenGL context must be current from construction to destruction.
 */
#include "engine/render/batch.h"

#include <epoxy/gl.h>

#include <algorithm>

#include "engine/math/maths.h"

Batch::Batch() {
    glGenVertexArrays(1, &vertexArray);
    glBindVertexArray(vertexArray);
    glGenBuffers(1, &buffer);
    glBindBuffer(GL_ARRAY_BUFFER, buffer);
    // A Vertex is nothing but vec4s, so its five inputs start at bytes 0, 16, 32, 48 and 64. Their
    // order must match the locations in the vertex shader.
    for (GLuint input = 0; input < sizeof(Vertex) / sizeof(glm::vec4); ++input) {
        glEnableVertexAttribArray(input);
        auto* offset = reinterpret_cast<const void*>(input * sizeof(glm::vec4));
        glVertexAttribPointer(input, 4, GL_FLOAT, GL_FALSE, sizeof(Vertex), offset);
    }

    glGenSamplers(2, samplers.data());
    // The flag is also the index: 0 clamps, 1 repeats. A sampler overrides the texture's own
    // settings, and its default filter for shrinking would need mipmaps.
    for (bool repeats : {false, true}) {
        glSamplerParameteri(samplers[repeats], GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glSamplerParameteri(samplers[repeats], GL_TEXTURE_WRAP_S, repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE);
        glSamplerParameteri(samplers[repeats], GL_TEXTURE_WRAP_T, repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE);
    }
}

Batch::~Batch() {
    glDeleteSamplers(2, samplers.data());
    glDeleteBuffers(1, &buffer);
    glDeleteVertexArrays(1, &vertexArray);
}

void Batch::Begin(Vec2 targetSize) {
    // Swapping, then clearing, lets both collections keep their memory from frame to frame.
    std::swap(present, before);
    present.size = targetSize;
    present.calls.clear();
    present.vertices.clear();
}

void Batch::Add(const Material& material, const Mask& mask, std::span<const Vertex> triangles) {
    auto& [size, calls, vertices] = present;
    // A texture, a shaped edge or a mask's box can leave pixels partly clear, so any of them rules
    // this out, as does one vertex whose alpha is not 1.
    const bool opaque = material == Material() && !mask.hasBox &&
                        std::ranges::all_of(triangles, [](const Vertex& vertex) { return vertex.color.a == 1; });
    // Only the last run is compared: joining an earlier one would change which triangles lie on
    // top.
    if (calls.empty() || calls.back().material != material || calls.back().mask != mask ||
        calls.back().opaque != opaque) {
        // After 6 vertices, a new run has its first at 6; its count starts at 0 and grows below.
        calls.push_back({material, mask, opaque, static_cast<int>(vertices.size())});
    }
    calls.back().count += static_cast<int>(triangles.size());
    vertices.insert(vertices.end(), triangles.begin(), triangles.end());
}

void Batch::Draw() {
    const auto& [size, calls, vertices] = present;
    glBindVertexArray(vertexArray);
    glBindBuffer(GL_ARRAY_BUFFER, buffer);
    glBufferData(GL_ARRAY_BUFFER, std::ssize(vertices) * sizeof(Vertex), vertices.data(), GL_STREAM_DRAW);
    // Colours are premultiplied, so the source is added whole.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glEnable(GL_SCISSOR_TEST);
    GLint viewport[4];
    glGetIntegerv(GL_VIEWPORT, viewport);
    for (const Call& call : calls) Draw(call, viewport[1]);
    // Left on, the scissor would also cut later clears.
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_BLEND);
}

void Batch::Draw(const Call& call, int bottom) {
    const auto& [material, area, opaque, first, count] = call;
    opaque ? glDisable(GL_BLEND) : glEnable(GL_BLEND);
    const CanvasShaders::Program& program = shaders.Get(material.texture != 0, material.shaped, area.hasBox);
    glUseProgram(program.id);
    // Uniforms belong to a program, so they are set after it is chosen, and again for each run.
    glUniform2f(program.targetSize, present.size.x, present.size.y);
    if (area.hasBox) {
        glUniformMatrix3fv(program.toMask, 1, GL_FALSE, &area.toBox[0][0]);
        glUniform3f(program.mask, area.halfSize.x, area.halfSize.y, area.radius);
    }
    glBindTexture(GL_TEXTURE_2D, material.texture);
    glBindSampler(0, samplers[material.repeats]);
    const Rect& pixels = area.pixels;
    // A mask counts from the viewport's bottom, the scissor from the framebuffer's: with a
    // viewport starting at 48, a mask at 10 is cut at 58.
    glScissor(Truncate(pixels.min.x), Truncate(pixels.min.y) + bottom, Truncate(pixels.Size().x),
              Truncate(pixels.Size().y));
    glDrawArrays(GL_TRIANGLES, first, count);
}
