#include "games/memory/pondivar/pond/question_sign.h"

#include "games/memory/pondivar/pond/game_pondivar_duck.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

void QuestionSign::Show(Flock::Question question, int kind) {
    const bool turned = question == Flock::Question::Turned;
    Get<Picture>()->color = Color::Hex(turned ? 0x7F62DB : 0x169483);
    before->image = after->image = Game_Pondivar_Duck::ImageOf(kind);
    arrow->image = turned ? "./art/turned.svg" : "./art/same.svg";
    after->object->scale.x = turned ? -1 : 1;
    object->Show();
}

Ref<QuestionSign> AddQuestionSign(Ref<Object> parent, Placement placement) {
    placement.size = QuestionSign::SIZE;
    placement.active = false;
    auto panel = AddShape(parent, "QuestionSign", Color::White, Measure::PANEL_RADIUS, placement)->object;
    AddEntrance(panel, 0.3f)->fromScale = 1.4f;
    auto sign = panel->Add<QuestionSign>();
    sign->before = AddShape(panel, "Before", Color::White, 0, {.at = {-134, 0}, .size = {144, 135}});
    sign->arrow = AddShape(panel, "Arrow", Color::White, 0, {.size = {88, 88}});
    sign->after = AddShape(panel, "After", Color::White, 0, {.at = {134, 0}, .size = {144, 135}});
    return sign;
}
