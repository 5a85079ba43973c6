#include "assessment/adult/patterns/iq_diagram2.h"

#include "engine/canvas/picture.h"

namespace {

constexpr int TRIANGLE = 2;
/// How far the first three shapes sink in the triangle, whose room lies low.
constexpr float DROP_IN_TRIANGLE[] = {10, 8, 5};

}  // namespace

void iq_diagram2::SetPattern(int outer, int inner) {
    bigImage->image = outline.at(outer);
    smallImage->image = filled.at(inner);
    const bool sinks = outer == TRIANGLE && inner < std::ssize(DROP_IN_TRIANGLE);
    smallImage->object->at = {0, sinks ? -DROP_IN_TRIANGLE[inner] : 0};
    smallImage->object->SetScale(sinks && inner == 0 ? 0.9f : 1);
}
