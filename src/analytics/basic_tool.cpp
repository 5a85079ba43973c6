/*
 * Chooses colours and sentences for the charts from tables and thresholds. A description is picked
 * by its key, localised, and then has its placeholders filled with the words of the component. A
 * bar index outside its table gives white, and an unknown component leaves the placeholders in the
 * sentence.
 */
#include "analytics/basic_tool.h"

#include <array>

#include "engine/math/maths.h"
#include "engine/text/strings.h"
#include "shell/kit/palette.h"
#include "shell/localization/localized.h"

namespace {

constexpr std::array SHARES_OF_WHITE = {0.0f, 0.35f, 0.65f};

bool IsBar(int index) { return index >= 0 && index < std::ssize(SHARES_OF_WHITE); }

struct SkillWords {
    const char* name;
    const char* training;
};

/// By component.
constexpr SkillWords SKILL_WORDS[] = {
    {"Desc_KeyAttention", "Desc_KeyAttentionTraining"},       {"Desc_KeySpatial", "Desc_KeySpatialTraining"},
    {"Desc_KeyDecision", "Desc_KeyDecisionTraining"},         {"Desc_KeyMemory", "Desc_KeyMemoryTraining"},
    {"Desc_KeyMultitasking", "Desc_KeyMultitaskingTraining"},
};

// The days are tested first: 31 gives the month's sentence and 7 to 30 the week's, whatever the
// average. Below 7 days an average of 4 is still adequate and 4.5 is balanced.
const char* SentenceKey(float average, int days) {
    if (days > 30) return "Duration_GameMonth";
    if (days >= 7) return "Duration_GameWeek";
    if (average <= 2) return "Desc_Minimal";
    if (average <= 4) return "Desc_Adequate";
    if (average <= 6) return "Desc_Balanced";
    return average <= 8 ? "Desc_Efficient" : "Desc_Optimal";
}

}  // namespace

Color BasicTool::GetBarColor(int category, int index) {
    if (!IsBar(index)) return Color::White;
    // Bar 1 is mixed from 65% of the component's colour and 35% white.
    return Lerp(LookOf(static_cast<TarvelComponent>(category)).face, Color::White, SHARES_OF_WHITE[index]);
}

Color BasicTool::GetBarFontColor(int /*category*/, int index) { return IsBar(index) ? Palette::Ink : Color::White; }

Color BasicTool::GetLastDotColor() { return Palette::BaseDark; }

std::string BasicTool::GetCurrentDescriptionText(int cat, float avgScore, int days) {
    std::string text = Localized(SentenceKey(avgScore, days));
    if (cat < 0 || cat >= std::ssize(SKILL_WORDS)) return text;
    // In these texts a colon stands for the skill, and a 1 for a way to train it.
    text = Strings::ReplaceAll(text, ":", Localized(SKILL_WORDS[cat].name));
    // Comes second, so a 1 in the skill's name would be replaced too.
    return Strings::ReplaceAll(text, "1", Localized(SKILL_WORDS[cat].training));
}
