/*
 * Shows one appointment on a draggable card and lets the same card be refilled with a later one.
 * The opacity group's blocksInput doubles as the record of whether the card is in play: FadeIn
 * sets it, FadeOut clears it and IsOpen reads it.
 */
#include "games/decision/calendro/board/game_calendro_task_button.h"

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "gameframework/feedback/play_card.h"
#include "shell/kit/kit.h"

void Game_Calendro_TaskButton::FadeIn(const TaskData& appointment, int index, float seconds) {
    task = index;
    card->Show(appointment.Image(), appointment.Text());
    Get<OpacityGroup>()->blocksInput = true;
    Tween::Fade(object, 1, seconds);
}

void Game_Calendro_TaskButton::FadeOut() {
    // Cleared before the fade starts, so the card cannot be picked up again during the second it
    // takes to vanish. The index in task stays valid until the next FadeIn.
    Get<OpacityGroup>()->blocksInput = false;
    Tween::Fade(object, 0, 1);
}

bool Game_Calendro_TaskButton::IsOpen() const { return object->IsShown() && Get<OpacityGroup>()->blocksInput; }

Ref<Game_Calendro_TaskButton> AddTaskButton(Ref<Object> parent, std::string name) {
    auto card = AddPlayCard(parent, std::move(name), {.size = {Game_Calendro_TaskButton::PITCH.x - 12, Measure::TOUCH}},
                            LookOf(TarvelComponent::DecisionMaking).edge, 20);
    card->picture->object->Place({.at = {8, 0}, .size = {62, 62}, .anchors = Anchors::Left});
    card->label->object->Place(Filling({.left = 76, .right = 10}));
    card->label->SetStyle(TypeStyle::Body.Sized(31).Left().Spaced(1.15f));
    card->object->Add<OpacityGroup>();
    card->object->Add<TouchArea>();
    auto button = card->object->Add<Game_Calendro_TaskButton>();
    button->card = card;
    return button;
}
