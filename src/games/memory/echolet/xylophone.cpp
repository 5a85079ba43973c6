/*
 * Turns the game's calls into what is seen: lights and strikes bars, fills beads and shows marks.
 * Bars are addressed by index, and the mallet and a bar's mark are placed by the bar's unmoving
 * parent rather than by the face, which LightButton shifts.
 */
#include "games/memory/echolet/xylophone.h"

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "gameframework/feedback/answer_mark.h"
#include "shell/kit/palette.h"

namespace {

constexpr float BEAD_PITCH = 68;
constexpr float SUNK = -8;
constexpr float MARK_SIZE = 200;
/// Above the shortest bar, to its right.
constexpr Vec2 CHEER_PLACE{656, 330};
constexpr float CHEER_SIZE = 260;

}  // namespace

Routine Xylophone::LightButton(int bar, float seconds) {
    Ref<Picture> face = buttonImage[bar];
    face->color = defaultColor[bar];
    face->object->at.y = SUNK;
    // One frame in the bar's own colour, so that a bar struck again while still lit visibly
    // flashes anew.
    co_await NextFrame();
    face->color = Color::White;
    co_await Seconds(seconds);
    face->color = defaultColor[bar];
    face->object->at.y = 0;
}

void Xylophone::Strike(int bar) {
    mallet->at = buttonImage[bar]->object->Parent()->at - Vec2(0, 160);
    Tween::Move(mallet, mallet->at + Vec2(24, 24), 0.3f, {.ease = Ease::Out});
    notes[bar]->Play("Rise");
    band[bar / 2]->Play("Jump");
}

void Xylophone::RestMallet() { Tween::Move(mallet, MALLET_REST, 0.25f); }

void Xylophone::ShowBeads(int count, int filled) {
    // The thread spans the gaps, not the beads: four tones make 3 * 68 = 204, and a single tone a
    // length of 0.
    thread->size.x = BEAD_PITCH * static_cast<float>(count - 1);
    thread->Show();
    // Goes over all beads, so that those left from a longer tune are switched off.
    for (int i = 0; i < std::ssize(beads); ++i) {
        beads[i]->object->SetActive(i < count);
        beads[i]->object->at.x = BEAD_PITCH * static_cast<float>(i);
        beads[i]->color = i < filled ? Palette::Deep : Palette::White;
    }
}

void Xylophone::Judge(bool right, int bar) { ShowMark(right, buttonImage[bar]->object->Parent()->at, MARK_SIZE); }

void Xylophone::Celebrate() {
    ShowMark(true, CHEER_PLACE, CHEER_SIZE);
    for (const Ref<Animator>& note : notes) note->Play("Rise");
    for (const Ref<Animator>& player : band) player->Play("Cheer");
}

void Xylophone::ShowMark(bool right, Vec2 place, float size) {
    mark->object->at = place;
    mark->object->size = Vec2(size);
    mark->Flash(right, right ? 1.2f : 2);
}
