/*
 * Builds the countdown banner: a clear cover over the given place, and on it a band with the text,
 * the prompt to tap and the button to the rules. The CountdownBanner on the cover receives these
 * parts and drives them. BannerBand, on the band, fits the size to the text and the prompt after
 * each frame, so the sizes given here are starting values.
 */
#include "gameframework/intro/banner_scene.h"

#include <algorithm>

#include "engine/canvas/opacity_group.h"
#include "engine/sound/sound_source.h"
#include "gameframework/feedback/bead_burst.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/sounds/game_sounds.h"
#include "shell/kit/kit.h"
#include "shell/mascot/mascot_figure.h"

namespace {

constexpr Vec2 PADDING{72, 36};
constexpr float PROMPT_HEIGHT = 96;
constexpr float NARROWEST = 320;
constexpr float WIDEST = 1300;
constexpr float RIM = 6;

/// Keeps the banner's band as small as its text and the prompt allow, so that it hides little of the game.
class BannerBand : public Component {
public:
    Ref<CountdownBanner> banner;

    void AfterFrame() override {
        const Ref<Label> label = banner->countdownText;
        // The countdown empties its text before it fades out. The band keeps its last size
        // meanwhile and does not shrink in view.
        if (label->text.empty()) return;
        // While the prompt waits, the row that holds it and the rules button sets the least width,
        // so that both fit.
        const float least = banner->isPrompting ? banner->tapText->object->Parent()->MeasuredSize().x : NARROWEST;
        // A game may move the band off the middle.
        const float room = object->Parent()->MeasuredSize().x - 2 * (std::abs(object->at.x) + PADDING.x + Measure::GAP);
        // The least width is applied last and so wins over WIDEST and the room. A shift off the
        // middle counts twice in the room, as the band reaches equally far to both sides. A text
        // 500 wide gives a label of 501 and, with 72 of padding at each side, a band of 645.
        const float width = std::max(std::min({label->PreferredSize().x + 1, WIDEST, room}), least);
        // The height is asked for at the final width, since a text that was cut to less than it
        // prefers needs more lines.
        label->object->size = {width, label->PreferredHeight(width)};
        object->size =
            label->object->size + 2.0f * PADDING + Vec2(0, banner->isPrompting ? PROMPT_HEIGHT + Measure::GAP : 0);
    }
};

/// Comes out from behind the band.
Ref<Object> AddCheer(Ref<Object> band) {
    auto cheer = AddBeadBurst(band);
    AddMascot(cheer, "Mascot", {.at = {0, -36}, .anchors = Anchors::Top, .pivot = Vec2(0.5f, 0), .scale = 0.52f});
    return cheer;
}

Ref<OpacityGroup> AddTapPrompt(Ref<Object> row) {
    auto prompt =
        AddRow(row, "TapPrompt", {.size = {0, PROMPT_HEIGHT}}, {.spacing = 16, .padding = {.left = 44, .right = 44}});
    prompt->Add<Picture>()->radius = Picture::ROUND;
    AddIcon(prompt, "Icon", "hand");
    AddText(prompt, "Text", "Banner_Tap", TypeStyle::Strong.Sized(40).In(Palette::BaseDark));
    auto opacity = prompt->Add<OpacityGroup>();
    // Unseen until the countdown's prompt begins to pulse it.
    opacity->alpha = 0;
    return opacity;
}

}  // namespace

Ref<CountdownBanner> AddBanner(Ref<Object> parent, const Placement& placement) {
    auto cover = AddBox(parent, "Banner", Color::Clear, 0, placement)->object;
    cover->Add<OpacityGroup>();
    cover->Add<SoundSource>();
    auto banner = cover->Add<CountdownBanner>();
    banner->clipCountdown = GameSounds::COUNTDOWN;
    banner->clipGameOver = GameSounds::GAME_OVER;

    // CountdownBanner notes this place when it is created, and TakeBandBack() returns the band to
    // it.
    auto band = AddShape(cover, "Band", Palette::White, Measure::PANEL_RADIUS + RIM, {.at = {0, 40}})->object;
    banner->cheer = AddCheer(band);
    // Inset by RIM, so that 6 of the white band remain as a border. The cheer is added before it
    // and so lies behind.
    AddShape(band, "Ground", Palette::Deep, Measure::PANEL_RADIUS, Filling(Margins::All(RIM)));
    banner->band = band;
    // BannerBand reads the text and the prompt through the banner, so both must be set before its
    // first AfterFrame().
    band->Add<BannerBand>()->banner = banner;
    banner->countdownText =
        AddValue(band, "Text", "", TypeStyle::Title.In(Palette::White).Spaced(1.3f),
                 {.at = {0, -PADDING.y}, .size = {NARROWEST, PROMPT_HEIGHT}, .anchors = Anchors::Top});
    // Hangs from the band's bottom edge while the text hangs from the top, so the height that
    // BannerBand adds for the prompt opens between them.
    auto ways = AddRow(band, "Ways", {.at = {0, PADDING.y + RIM}, .anchors = Anchors::Bottom});
    banner->tapText = AddTapPrompt(ways);
    banner->helpButton = AddButton(ways, "RulesButton", "Pause_Help", {.size = {0, PROMPT_HEIGHT}, .active = false},
                                   {.colors = ButtonColors::Deck, .icon = "help", .sound = ButtonLook::SILENT});
    return banner;
}
