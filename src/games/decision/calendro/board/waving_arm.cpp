/*
 * Swaps one hanging hand of a person for a raised arm while it waves. Wave halves the hands
 * picture and shows the arm; a routine hides the arm after its animation, and being hidden brings
 * the hand back.
 */
#include "games/decision/calendro/board/waving_arm.h"

#include "engine/animation/animator.h"
#include "engine/canvas/picture.h"
#include "gameframework/people/game_nmra_character.h"

void WavingArm::Wave() {
    // Copied at each wave, because the person may have been dressed anew since the last one.
    skin->color = hands->color;
    hands->fillAmount = 0.5f;
    object->Show();
    StartRoutine(HideWhenLowered());
}

Routine WavingArm::HideWhenLowered() {
    co_await Seconds(Get<Animator>()->StateLength());
    object->Hide();
}

// Tied to the hiding and not to the routine's end, so the hand also returns if something else
// hides the arm.
void WavingArm::WhenHidden() { hands->fillAmount = 1; }

Ref<WavingArm> AddWavingArm(Ref<Game_NMRA_Character> person, float side) {
    // Chooses which half of the hands stays at a fillAmount of 0.5: the one opposite the waving
    // arm.
    person->hands->fill = side < 0 ? Picture::Fill::RightToLeft : Picture::Fill::LeftToRight;
    auto picture = AddPicture(person->pos, "WavingArm", "./art/arm.svg",
                              {.at = {100 * side, 44},
                               .size = {96, 170},
                               .anchors = Anchors::Bottom,
                               .pivot = Vec2(0.5f, 0.1f),
                               .rotation = -24 * side,
                               .active = false});
    picture->takesTouches = false;
    // A side of -1 mirrors the picture, so one drawing serves both arms.
    picture->object->scale.x = side;
    picture->object->SendToBack();
    picture->object->Add<Animator>()->AddState(
        "Wave",
        {.tracks = {Track::Stretch({{0, {1, 0}}, {0.25f, {1, 1}}, {1.7f, {1, 1}}, {1.95f, {1, 0}}}),
                    Track::Rotation({{0.2f, 0}, {0.45f, 18}, {0.75f, -10}, {1.05f, 18}, {1.35f, -10}, {1.65f, 0}})}});
    auto arm = picture->object->Add<WavingArm>();
    arm->skin = picture;
    arm->hands = person->hands;
    return arm;
}
