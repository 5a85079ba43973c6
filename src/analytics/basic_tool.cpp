#include "analytics/basic_tool.h"

#include <array>

#include "engine/math/maths.h"
#include "shell/kit/palette.h"

namespace {

constexpr std::array SHARES_OF_WHITE = {0.0f, 0.35f, 0.65f};

bool IsBar(int index) { return index >= 0 && index < std::ssize(SHARES_OF_WHITE); }

}  // namespace

Color BasicTool::GetBarColor(int category, int index) {
    if (!IsBar(index)) return Color::White;
    return Lerp(LookOf(static_cast<TarvelComponent>(category)).face, Color::White, SHARES_OF_WHITE[index]);
}

Color BasicTool::GetBarFontColor(int /*category*/, int index) { return IsBar(index) ? Palette::Ink : Color::White; }
