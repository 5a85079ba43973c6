/*
 * Turns a value and an earlier best into a percentage, an arrow and a colour on a pill that
 * `AddChangeMark` builds hidden.
 */
#include "gameframework/score/change_mark.h"

#include <cmath>

#include "shell/kit/kit.h"
#include "shell/localization/shown_number.h"

void ChangeMark::Compare(float value, float best, bool lowerIsBetter) {
    // The best is the divisor below, so it must be above 0.
    object->SetActive(best > 0 && value >= 0 && value != best);
    if (!object->IsActive()) return;

    bool rose = value > best;
    // 60 after 80 shows 25 percent with the arrow down: worse normally, better if lower is better.
    Tell(ShownPercent(std::abs((value - best) / best * 100)), rose, rose != lowerIsBetter);
}

// Doesn't show the pill; a caller other than `Compare` has to activate it.
void ChangeMark::Tell(const std::string& amount, bool rose, bool better) {
    arrow->image = IconImage(rose ? "up" : "down");
    text->text = amount;
    arrow->color = text->color = better ? Palette::White : Palette::Wrong;
    auto pill = Get<Picture>();
    pill->color = better ? Palette::Right : Palette::Wrong;
    pill->stroke = better ? 0 : 4;
}

Ref<ChangeMark> AddChangeMark(Ref<Object> row) {
    auto pill =
        AddRow(row, "Change", {.size = {0, 58}, .active = false}, {.spacing = 6, .padding = {.left = 18, .right = 22}});
    pill->Add<Picture>()->radius = Picture::ROUND;
    auto mark = pill->Add<ChangeMark>();
    mark->arrow = AddIcon(pill, "Arrow", "up", {}, {.size = {36, 36}});
    mark->text = AddValue(pill, "Text", "", TypeStyle::Strong.Sized(34));
    return mark;
}
