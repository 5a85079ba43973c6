#pragma once

#include <array>
#include <glm/mat3x3.hpp>
#include <glm/vec4.hpp>
#include <span>
#include <vector>

#include "engine/math/rect.h"
#include "engine/render/canvas_shaders.h"

/// Collects triangles in pixels and draws all that follow each other with the same material in one call.
class Batch {
public:
    /// The inputs of the canvas shader, which says what they mean.
    struct Vertex {
        glm::vec4 placeAndTexel;
        glm::vec4 color;
        glm::vec4 pointAndCuts;
        glm::vec4 box;
        glm::vec4 scaleAndJoin;
    };

    /// The part of the screen that may be drawn on: an upright rectangle of pixels, and within it perhaps a box that is
    /// rounded or turned.
    struct Mask {
        Rect pixels;
        bool hasBox = false;
        /// From pixels of the screen to pixels from the box's centre, along its sides.
        glm::mat3 toBox{1};
        Vec2 halfSize;
        float radius = 0;

        bool operator==(const Mask&) const = default;
    };

    struct Material {
        unsigned texture = 0;
        bool repeats = false;
        /// Whether the edges come from the vertices' box and cuts, and not from the triangles.
        bool shaped = false;

        bool operator==(const Material&) const = default;
    };

    Batch();
    ~Batch();
    Batch(const Batch&) = delete;
    Batch& operator=(const Batch&) = delete;

    /// Starts anew, for a target of that many pixels.
    void Begin(Vec2 targetSize);
    void Add(const Material& material, const Mask& mask, std::span<const Vertex> triangles);
    /// Draws what has been collected.
    void End();

private:
    struct Call {
        Material material;
        Mask mask;
        int first = 0;
        int count = 0;
    };

    void Draw(const Call& call);

    CanvasShaders shaders;
    unsigned vertexArray = 0;
    unsigned buffer = 0;
    /// The one that clamps and the one that repeats.
    std::array<unsigned, 2> samplers{};
    Vec2 size;
    std::vector<Vertex> vertices;
    std::vector<Call> calls;
};
