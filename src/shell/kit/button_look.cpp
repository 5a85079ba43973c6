/*
 * Draws a button's state from two values: how far the face has sunk, and whether the button looked
 * usable last time. AfterFrame compares both with the button and calls ShowState only when one
 * differs. ShowState always places the face, but repaints only when the usable state has flipped.
 */
#include "shell/kit/button_look.h"

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/audio/audio_manager.h"

namespace {

constexpr float PRESS_SECONDS = 0.08f;
constexpr float PRESS_DEPTH = 6;

}  // namespace

// Needs the face, and the edge too if there is a caption or an icon. Setting looksUsable to the
// opposite of the truth makes ShowState see a change and repaint.
void ButtonLook::SetColors(const ButtonColors& chosen) {
    colors = chosen;
    face->color = colors.face;
    // Shows all parts anew.
    looksUsable = !Get<Button>()->interactable;
    ShowState();
}

void ButtonLook::PlaySound() {
    if (sound == SILENT) return;
    if (auto audio = AudioManager::instance()) audio->PlayUISound(sound);
}

// A button that was hidden while pressed comes back raised.
void ButtonLook::WhenShown() {
    depth = 0;
    ShowState();
}

void ButtonLook::AfterFrame() {
    auto button = Get<Button>();
    const float wanted = button->IsPressed() ? 1 : 0;
    if (depth == wanted && looksUsable == button->interactable) return;
    // A frame of 0.016 s moves the depth by 0.2, so a full press takes five such frames.
    depth = MoveTowards(depth, wanted, Clock::RealFrameTime() / PRESS_SECONDS);
    ShowState();
}

void ButtonLook::ShowState() {
    // AddRaisedFace adds this component before the face, so a showing can come while there is
    // none.
    if (!face) return;
    const bool hasRing = caption || icon;
    // A mere press leaves the colours alone, which others may have changed.
    if (const bool usable = Get<Button>()->interactable; usable != looksUsable) {
        looksUsable = usable;
        if (hasRing) {
            ShowRing(!usable);
        } else {
            face->Get<OpacityGroup>()->alpha = usable ? 1 : Palette::DISABLED_ALPHA;
            if (edge) edge->SetEnabled(usable);
        }
    }
    // Halfway down, at a depth of 0.5, the face is 3 lower. An unusable face without a ring rests
    // at the level of the edge.
    face->object->at.y = looksUsable || hasRing ? -PRESS_DEPTH * SmoothStep(depth) : -Measure::EDGE;
}

// SetColors can call this twice with the same value. The edge therefore moves only when its stroke
// shows the other state, or it would climb by Measure::EDGE each time.
void ButtonLook::ShowRing(bool on) {
    face->SetEnabled(!on);
    // The ring takes the face's place, level with the buttons beside it.
    if (on != (edge->stroke > 0)) edge->object->at.y += on ? Measure::EDGE : -Measure::EDGE;
    edge->stroke = on ? Measure::THREAD : 0;
    // The edge's own alpha counts too, so a link, whose edge is clear, gets no visible ring.
    edge->color = on ? colors.quiet.WithAlpha(Palette::DISABLED_ALPHA * colors.edge.a) : colors.edge;
    SetInk(on ? colors.quiet : colors.ink);
}

void ButtonLook::SetInk(const Color& ink) {
    for (Ref<Graphic> part : {Ref<Graphic>(icon), Ref<Graphic>(caption), Ref<Graphic>(arrow)}) {
        if (part) part->color = ink;
    }
}
