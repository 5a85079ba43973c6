/*
 * Cuts a length of time down to its two largest units by repeated whole division, dropping the
 * rest.
 */
#include "gameframework/sheet/play_time.h"

#include <cmath>

#include "engine/math/maths.h"
#include "shell/localization/text_handler.h"

namespace {

constexpr float DAYS_PER_MONTH = 365.2425f / 12;

std::string Written(int first, const char* firstUnit, int second, const char* secondUnit) {
    return std::to_string(first) + TextHandler::ShownUnit(firstUnit) + " " + std::to_string(second) +
           TextHandler::ShownUnit(secondUnit);
}

}  // namespace

std::string PlayTimeText(float seconds) {
    // Negated so that NaN gives a dash too.
    if (!(seconds > 0)) return "-";
    int whole = Truncate(seconds);
    int minutes = whole / 60;
    int hours = minutes / 60;
    int days = hours / 24;
    int months = Truncate(static_cast<float>(days) / DAYS_PER_MONTH);

    if (hours == 0) return Written(minutes, "m", whole % 60, "s");
    if (days == 0) return Written(hours, "h", minutes % 60, "m");
    if (months == 0) return Written(days, "D", hours % 24, "h");
    // 45 days are 45 / 30.44 = 1 whole month with 14.56 days over: "1M 14D".
    if (months < 12) return Written(months, "M", Truncate(std::fmod(static_cast<float>(days), DAYS_PER_MONTH)), "D");
    // 14 months give "1Y 2M".
    return Written(months / 12, "Y", months % 12, "M");
}
