#include "gameframework/hud/timer.h"

#include <fmt/core.h>

#include "engine/canvas/label.h"
#include "engine/math/maths.h"
#include "engine/text/numbers.h"
#include "gameframework/hud/hud_text.h"
#include "shell/localization/localized.h"

namespace {

constexpr float HUNDREDTHS_FROM = 5;

std::string Digits(float time) {
    if (time > HUNDREDTHS_FROM) return Numbers::Format(time, "#00");
    // The nearest float to 4.7 lies just below it.
    int hundredths = Truncate(time * 100 + 0.001f);
    // Small, as the two would be read as minutes and seconds.
    return fmt::format("{:02}<size=32>:{:02}</size>", hundredths / 100, hundredths % 100);
}

}  // namespace

void Timer::updateTimer(float time, float timebar) {
    if (timeText) timeText->text = time > 0 ? HudText("Hud_Time", Digits(time)) : Localized("Text_TimesUp");
    if (timeBar) timeBar->scale = {timebar, 1, 1};
}
