#include "games/memory/pondivar/pond/question_sign.h"

#include <algorithm>

#include "games/memory/pondivar/pond/game_pondivar_duck.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

void QuestionSign::Show(Flock::Question question, const std::array<bool, Flock::MAXDUCKTYPE>& watched) {
    const bool turned = question == Flock::Question::Turned;
    Get<Picture>()->color = Color::Hex(turned ? 0x7F62DB : 0x169483);
    arrow->image = turned ? "./art/turned.svg" : "./art/same.svg";
    // One below the other, and the smaller the more there are.
    const auto kinds = static_cast<float>(std::ranges::count(watched, true));
    const float rowHeight = 0.94f * SIZE.y / kinds;
    float y = (kinds - 1) / 2 * rowHeight;
    for (int kind = 0; kind < Flock::MAXDUCKTYPE; ++kind) {
        for (const Ref<Object>& duck : {before[kind], after[kind]}) {
            duck->SetActive(watched[kind]);
            duck->SetScale(std::min(rowHeight / duck->size.y, 1.0f));
            duck->at.y = y;
        }
        if (turned) after[kind]->scale.x *= -1;
        if (watched[kind]) y -= rowHeight;
    }
    object->Show();
}

Ref<QuestionSign> AddQuestionSign(Ref<Object> parent, Placement placement) {
    placement.size = QuestionSign::SIZE;
    placement.active = false;
    auto panel = AddShape(parent, "QuestionSign", Color::White, Measure::PANEL_RADIUS, placement)->object;
    AddEntrance(panel, 0.3f)->fromScale = 1.4f;
    auto sign = panel->Add<QuestionSign>();
    sign->arrow = AddShape(panel, "Arrow", Color::White, 0, {.size = {88, 88}});
    for (int kind = 0; kind < Flock::MAXDUCKTYPE; ++kind) {
        const std::string image = Game_Pondivar_Duck::ImageOf(kind);
        sign->before[kind] = AddPicture(panel, "Before", image, {.at = {-134, 0}, .size = {144, 135}})->object;
        sign->after[kind] = AddPicture(panel, "After", image, {.at = {134, 0}, .size = {144, 135}})->object;
    }
    return sign;
}
