#include "gameframework/intro/banner_scene.h"

#include "engine/canvas/opacity_group.h"
#include "engine/sound/sound_source.h"
#include "gameframework/intro/countdown_banner.h"
#include "shell/kit/kit.h"

namespace {

Ref<OpacityGroup> AddTapPrompt(Ref<Object> band) {
    auto prompt = AddRow(band, "TapPrompt", {.at = {0, 40}, .anchors = Anchors::Bottom}, {.spacing = 16});
    AddIcon(prompt, "Icon", "hand", Palette::Sun);
    AddText(prompt, "Text", "Banner_Tap", TypeStyle::Body.Sized(40).In(Palette::White));
    auto opacity = prompt->Add<OpacityGroup>();
    opacity->alpha = 0;
    return opacity;
}

}  // namespace

Ref<CountdownBanner> AddBanner(Ref<Object> parent, const Placement& placement) {
    auto cover = AddBox(parent, "Banner", Color::Clear, 0, placement)->object;
    cover->Add<OpacityGroup>();
    cover->Add<SoundSource>();
    auto banner = cover->Add<CountdownBanner>();
    banner->clipCountdown = "gameframework/sounds/countdown.wav";
    banner->clipGameOver = "gameframework/sounds/game_over.wav";

    auto band =
        AddShape(cover, "Band", Palette::Deep, Measure::PANEL_RADIUS, {.at = {0, 20}, .size = {1200, 400}})->object;
    banner->countdownText = AddValue(band, "Text", "", TypeStyle::Title.In(Palette::White).Spaced(1.3f),
                                     Filling({Measure::MARGIN, 32, Measure::MARGIN, 32}));
    banner->countdownText->minSize = 56;
    banner->tapText = AddTapPrompt(band);
    return banner;
}
