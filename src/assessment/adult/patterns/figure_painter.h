#pragma once

#include <map>

#include "assessment/adult/patterns/pattern_question.h"
#include "engine/core/component.h"
#include "engine/math/color.h"

/// Draws the figures of the pattern test into square blocks, as copies of its templates.
class FigurePainter : public Component {
public:
    /// The side of every template but the mini-grid's cell and the lines.
    static constexpr float TEMPLATE_SIDE = 120;

    /// Images.
    std::map<PatternQuestion::Sprite::Set, std::vector<std::string>> sprites;
    std::vector<std::string> randomsprites;
    /// The tints of the first, the second and the last third of `randomsprites`.
    std::array<Color, 3> familyColors;

    Ref<Object> spriteTemplate;
    std::map<PatternQuestion::Parts::Template, Ref<Object>> partsTemplates;
    Ref<Object> rotateTemplate;
    Ref<Object> innerOuterTemplate;
    /// Its child "Symbol" shows the picture.
    Ref<Object> gridCellTemplate;
    Ref<Object> lineHolder;
    Ref<Object> lineH;
    Ref<Object> lineV;

    /// In place of what the block has shown.
    void Draw(const PatternQuestion::Figure& figure, Ref<Object> block);

private:
    void Add(const PatternQuestion::Sprite& sprite, Ref<Object> block);
    void Add(const PatternQuestion::Parts& parts, Ref<Object> block);
    void Add(const PatternQuestion::Turning& turning, Ref<Object> block);
    void Add(const PatternQuestion::Nested& nested, Ref<Object> block);
    void Add(const PatternQuestion::MiniGrid& grid, Ref<Object> block);
    void Add(const PatternQuestion::Lines& lines, Ref<Object> block);
};
