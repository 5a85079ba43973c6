/*
 * Makes one animal on the field look, move and sound like its kind, and reports taps on it to the
 * field. `Stand` gives it kind, place and size, and has to come before `SetInvisible`, which works
 * from the picture's size. Hopping and head shaking are both done by the routine `Swing` on the
 * picture, while `EveryFrame` turns the head for grazing, so the two do not disturb each other.
 */
#include "games/decision/herdling/field/game_herdling_button_index.h"

#include <fmt/core.h>

#include <algorithm>
#include <cmath>

#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/sound/sound_source.h"
#include "games/decision/herdling/field/game_herdling_pool_manager.h"
#include "shell/audio/audio_manager.h"

namespace {

// Indexed by kind. The same name leads to the picture, the head and the sound.
constexpr const char* ANIMAL_NAMES[HerdlingLevel::KINDS] = {"cow", "sheep", "black_sheep", "horse", "goat"};
constexpr float SWING_SECONDS = 0.5f;
constexpr float REVEAL_SECONDS = 2;
constexpr float GRAZING_PERIOD = 6;
constexpr float GRAZING_SECONDS = 2;
constexpr float GRAZING_ANGLE = -36;

}  // namespace

std::string Game_Herdling_ButtonIndex::HeadOf(int kind) { return fmt::format("./art/{}_head.svg", ANIMAL_NAMES[kind]); }

void Game_Herdling_ButtonIndex::Stand(const Pasture::Thing& animal) {
    animalType = animal.kind;
    object->at = animal.place;
    object->size = picture->object->size = animal.size;
    picture->image = fmt::format("./art/{}.svg", ANIMAL_NAMES[animalType]);
    head->image = HeadOf(animalType);
    picture->object->SetScale(Pasture::PICTURE_SCALE);
    // After `SetScale`, which would undo the mirroring.
    if (animal.mirrored) picture->object->scale.x *= -1;
}

void Game_Herdling_ButtonIndex::SetInvisible(bool invisible) {
    picture->object->SetActive(!invisible);
    // Reckoned from the picture, which keeps its size, so that hiding it twice still gives twice
    // the size and not four times.
    object->size = picture->object->size * (invisible ? 2.0f : 1.0f);
    // Its larger area must not take the taps on its neighbours.
    if (invisible) object->SendToBack();
}

void Game_Herdling_ButtonIndex::OnClick() { field->animalTapped(Get<Game_Herdling_ButtonIndex>()); }

void Game_Herdling_ButtonIndex::PlaySound() {
    if (auto audio = AudioManager::instance())
        audio->PlaySfx(Get<SoundSource>(), fmt::format("./sounds/{}.wav", ANIMAL_NAMES[animalType]), false);
}

void Game_Herdling_ButtonIndex::Hop() {
    // Two swings at once would both write the picture's height and angle.
    StopRoutines<&Game_Herdling_ButtonIndex::Swing>();
    StartRoutine(Swing(48, 0));
}

Routine Game_Herdling_ButtonIndex::HopLater(float seconds) {
    co_await Seconds(seconds);
    Hop();
}

void Game_Herdling_ButtonIndex::ShakeHead() {
    StopRoutines<&Game_Herdling_ButtonIndex::Swing>();
    StartRoutine(Swing(0, 10));
}

void Game_Herdling_ButtonIndex::Reveal(bool toTheEnd) {
    SetInvisible(false);
    Hop();
    // The timer of an earlier reveal would take the ring off too soon.
    StopRoutines<&Game_Herdling_ButtonIndex::TakeOffRing>();
    ring->Show();
    if (!toTheEnd) StartRoutine(TakeOffRing());
}

// Each in its turn, by the game's clock: a new animal does not stand out.
void Game_Herdling_ButtonIndex::EveryFrame() {
    // Neighbours in the list are 1.7 seconds apart, so that the herd does not graze in step.
    const float time = Repeat(Clock::Now() + 1.7f * ButtonIndex, GRAZING_PERIOD);
    // Down within half a second, held, and up again by the second second. At 1 s the share is
    // min(1, 1) / 0.5 = 2, and at 4 s it is -4, so this relies on `SmoothStep` to clamp to 0 and
    // 1.
    head->object->rotation = GRAZING_ANGLE * SmoothStep(std::min(time, GRAZING_SECONDS - time) / 0.5f);
}

Routine Game_Herdling_ButtonIndex::TakeOffRing() {
    co_await Seconds(REVEAL_SECONDS);
    // An animal tapped in the meantime keeps its ring.
    if (!Clicked) ring->Hide();
}

Routine Game_Herdling_ButtonIndex::Swing(float height, float degrees) {
    for (float share = 0; share < 1; share += Clock::FrameTime() / SWING_SECONDS) {
        // One arc up and down in the time of two full shakes: a hop of 48 is at its top when the
        // share is 0.5.
        picture->object->at.y = height * std::sin(PI * share);
        picture->object->rotation = degrees * std::sin(4 * PI * share);
        co_await NextFrame();
    }
    // The loop ends after a frame just short of 1, which leaves a small rest of height and angle.
    picture->object->at.y = picture->object->rotation = 0;
}
