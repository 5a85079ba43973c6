#include "shell/settings/scene/language_panel.h"

#include "engine/canvas/clip.h"
#include "engine/canvas/gradient.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/scroll_view.h"
#include "engine/text/strings.h"
#include "shell/kit/kit.h"
#include "shell/localization/language.h"
#include "shell/settings/language/language_hint.h"
#include "shell/settings/language/language_layout.h"
#include "shell/settings/language/language_setting_script.h"
#include "shell/settings/scene/settings_card.h"

namespace {

constexpr Vec2 BEAD{136, 136};
/// Of the beads, from the middle of the window.
constexpr float ROW_Y = 44;

void AddLanguage(Ref<LanguageSettingScript> script, int index) {
    const std::string file = LANGUAGE_FILE_NAMES[index];
    const std::string code = Strings::Upper(file);
    // The button reaches down over its name, and grows around its bead.
    auto button = script->object->AddChild("Language" + code, {.size = {224, 240}, .pivot = Vec2(0.5f, 0.65f)});
    auto middle = button->AddChild("Middle", {.anchors = Anchors::At(0.5f, 0.65f)});
    script->hint->flag.push_back(
        AddPicture(middle, "Flag", "shell/settings/art/" + file + ".svg", {.size = BEAD})->object);

    const Placement name{.at = {0, -118}, .size = {224, 56}};
    script->hint->animBar.push_back(AddShape(middle, "Bar", Palette::Sun.WithAlpha(0), Picture::ROUND, name));
    AddText(middle, "Name", "Language_" + code, TypeStyle::Body.Sized(34).OneLine(), name);

    button->Add<Button>()->clicked += {script, &LanguageSettingScript::MoveToCenter, index};
    script->buttons.push_back(button);
}

Ref<Picture> AddSelectionRing(Ref<Object> parent) {
    auto ring = AddShape(parent, "Selected", Palette::BaseDark, Picture::ROUND,
                         {.size = BEAD + 22.0f, .anchors = Anchors::At(0.5f, 0.65f), .pivot = Vec2(0.5f)});
    ring->stroke = Measure::THREAD;
    auto badge =
        AddShape(ring->object, "Badge", Palette::BaseDark, Picture::ROUND, {.at = {55, -55}, .size = {48, 48}});
    AddIcon(badge->object, "Tick", "check", Palette::White, {.size = {32, 32}});
    return ring;
}

Ref<Picture> AddRipple(Ref<Object> parent, float size) {
    auto ripple = AddShape(parent, "Ripple", Palette::White, Picture::ROUND, {.size = Vec2(size)});
    ripple->stroke = Measure::THREAD;
    ripple->fill = Picture::Fill::Clockwise;
    return ripple;
}

Ref<LanguageHint> AddHint(Ref<Object> window) {
    auto confirm =
        AddBead(window, "ConfirmLanguageButton", "check", {.at = {116, ROW_Y}, .size = {104, 104}, .active = false},
                ButtonColors::Sun, ButtonLook::SILENT);
    auto hint = window->AddChild("Hint", {.at = {140, ROW_Y - 30}})->Add<LanguageHint>();
    hint->confirmButton = confirm->object;
    hint->animCG = hint->object->Add<OpacityGroup>();
    hint->animBtmRipple = AddRipple(hint->object, 36);
    hint->animTopRipple = AddRipple(hint->object, 60);
    hint->animHand =
        AddIcon(hint->object, "Hand", "hand", Palette::Ink, {.size = {104, 104}, .pivot = Vec2(0.4f, 0.88f)});
    return hint;
}

/// The row fades into the card at both its ends.
void AddFadingEnds(Ref<Object> window) {
    constexpr Vec2 SIZE{256, 176};
    for (float side : {-1.0f, 1.0f}) {
        const Placement end{.at = {0, ROW_Y - 40},
                            .size = SIZE,
                            .anchors = side < 0 ? Anchors::Left : Anchors::Right,
                            .pivot = Vec2(0.5f, 0),
                            .rotation = 90 * side};
        window->AddChild("FadingEnd", end)->Add<Gradient>()->top = Palette::White.WithAlpha(0);
    }
}

Ref<ScrollView> AddWindow(Ref<Object> card) {
    const Placement place = Filling({.top = 128, .bottom = 12});
    auto window = card->AddChild("Languages", place);
    window->Add<Clip>();
    auto layout = window->Add<LanguageLayout>();
    layout->rect = window;
    layout->SetMarks(card->AddChild("LanguagesPlace", place));
    AddShape(window, "Thread", Palette::Line, 0,
             {.at = {0, ROW_Y}, .size = {0, Measure::THREAD}, .anchors = Anchors::Across});

    auto view = window->Add<ScrollView>();
    view->content = window->AddChild("Content", {.at = {0, ROW_Y}});
    view->horizontal = true;
    view->vertical = false;
    view->movement = ScrollView::Movement::Unbounded;
    view->decelerationRate = 0.02f;
    view->wheelStep = 0;
    AddFadingEnds(window);
    return view;
}

}  // namespace

void AddLanguagePanel(Ref<Object> panel, Ref<Picture> applied) {
    auto view = AddWindow(AddSettingsCard(panel, "Settings_Language", -2 * Measure::MARGIN));
    auto script = view->content->Add<LanguageSettingScript>();
    script->LanguagePanel = view;
    script->center = view->object;
    script->hint = AddHint(view->object);
    script->hint->confirmButton->Get<Button>()->clicked += {script, &LanguageSettingScript::ConfirmCentred};
    script->LanguageMiddle = applied;
    for (int i = 0; i < LANGUAGE_COUNT; ++i) AddLanguage(script, i);
    script->LanguageBG = AddSelectionRing(script->buttons.front());

    view->moved += {script, &LanguageSettingScript::OnUpdate};
    view->dragBegan += {script, &LanguageSettingScript::StartDrag};
    view->dragged += {script, &LanguageSettingScript::OnDrag};
    view->dragEnded += {script, &LanguageSettingScript::EndDrag};
}
