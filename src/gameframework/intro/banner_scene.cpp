#include "gameframework/intro/banner_scene.h"

#include "engine/canvas/opacity_group.h"
#include "engine/sound/sound_source.h"
#include "gameframework/intro/countdown_banner.h"
#include "shell/kit/kit.h"

namespace {

Ref<OpacityGroup> AddTapPrompt(Ref<Object> band) {
    auto prompt =
        AddRow(band, "TapPrompt", {.at = {0, -100}, .size = {0, 104}, .anchors = Anchors::Bottom, .pivot = Vec2(0.5f)},
               {.spacing = 16, .padding = {.left = 44, .right = 44}});
    prompt->Add<Picture>()->radius = Picture::ROUND;
    AddIcon(prompt, "Icon", "hand");
    AddText(prompt, "Text", "Banner_Tap", TypeStyle::Strong.Sized(40).In(Palette::BaseDark));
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
        AddShape(cover, "Band", Palette::Deep, Measure::PANEL_RADIUS, {.at = {0, 40}, .size = {1200, 360}})->object;
    banner->countdownText = AddValue(band, "Text", "", TypeStyle::Title.In(Palette::White).Spaced(1.3f),
                                     Filling({Measure::MARGIN, 68, Measure::MARGIN, 68}));
    banner->countdownText->minSize = 56;
    banner->tapText = AddTapPrompt(band);
    return banner;
}
