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

void ButtonLook::SetColors(const ButtonColors& colors) {
    face->color = colors.face;
    if (edge) edge->color = colors.edge;
    for (Ref<Graphic> part : {Ref<Graphic>(icon), Ref<Graphic>(caption), Ref<Graphic>(arrow)}) {
        if (part) part->color = colors.ink;
    }
}

void ButtonLook::PlaySound() {
    if (sound == SILENT) return;
    if (auto audio = AudioManager::instance()) audio->PlayUISound(sound);
}

void ButtonLook::WhenShown() {
    depth = 0;
    ShowState();
}

void ButtonLook::AfterFrame() {
    auto button = Get<Button>();
    const float wanted = button->IsPressed() ? 1 : 0;
    if (depth == wanted && looksUsable == button->interactable) return;
    depth = MoveTowards(depth, wanted, Clock::RealFrameTime() / PRESS_SECONDS);
    ShowState();
}

void ButtonLook::ShowState() {
    if (!face) return;
    looksUsable = Get<Button>()->interactable;
    face->object->at.y = looksUsable ? -PRESS_DEPTH * SmoothStep(depth) : -Measure::EDGE / 2;
    face->Get<OpacityGroup>()->alpha = looksUsable ? 1 : Palette::DISABLED_ALPHA;
    if (!edge) return;
    edge->SetEnabled(looksUsable);
    // Faint yellow turns muddy on the deck.
    if (edge->color == Palette::SunEdge) face->color = looksUsable ? Palette::Sun : Palette::Line;
}
