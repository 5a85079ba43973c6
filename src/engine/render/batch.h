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

        bool operator==(const Vertex&) const = default;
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
    /// Whether what has been collected is just what was collected the time before.
    bool IsAsBefore() const { return present == before; }
    void Draw();

private:
    struct Call {
        Material material;
        Mask mask;
        /// It hides what lies behind it, so it needs no blending.
        bool opaque = false;
        int first = 0;
        int count = 0;

        bool operator==(const Call&) const = default;
    };

    struct Collection {
        Vec2 size;
        std::vector<Call> calls;
        std::vector<Vertex> vertices;

        bool operator==(const Collection&) const = default;
    };

    void Draw(const Call& call, int bottom);

    CanvasShaders shaders;
    unsigned vertexArray = 0;
    unsigned buffer = 0;
    /// The one that clamps and the one that repeats.
    std::array<unsigned, 2> samplers{};
    Collection present;
    Collection before;
};
