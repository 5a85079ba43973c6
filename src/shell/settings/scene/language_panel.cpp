/*
 * Builds the language carousel: a card with a clipped window, a scrolling row of beads inside it
 * and a hint near the middle. The beads are children of the scroll view's content, which also
 * carries the LanguageSettingScript that moves it. The row is laid out in larger units and shrunk
 * by ROW_SCALE, so sizes inside it are divided by that scale to come out as intended. The script's
 * lists are filled in language order, so that one index finds a language's button, picture and
 * bar.
 */
#include "shell/settings/scene/language_panel.h"

#include "engine/canvas/clip.h"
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

constexpr Vec2 BEAD{112, 112};
/// From one bead to the next: nine stand whole on a wide screen, and the tenth leaves at one end to come in at the
/// other.
constexpr float PITCH = 176;
/// The row is laid out larger, and shown at this scale.
constexpr float ROW_SCALE = PITCH / EndlessRow::i_MAX_DISTANCE;
/// Of the beads, from the middle of the window.
constexpr float ROW_Y = 48;

// Must be called in the order of the indices, since it appends to three lists that are read by
// index. The button shows as 176 by 220; its pivot at 0.65 leaves 143 below the bead's centre for
// the name and 77 above, enough for the bead's radius of 56.
void AddLanguage(Ref<LanguageSettingScript> script, int index) {
    const std::string file = LANGUAGE_FILE_NAMES[index];
    const std::string code = Strings::Upper(file);
    // The button reaches down over its name, and grows around its bead.
    auto button =
        script->object->AddChild("Language" + code, {.size = Vec2(PITCH, 220) / ROW_SCALE, .pivot = Vec2(0.5f, 0.65f)});
    // Undoes the row's scale, so that its children can use plain sizes.
    auto middle = button->AddChild("Middle", {.anchors = Anchors::At(0.5f, 0.65f), .scale = 1 / ROW_SCALE});
    script->hint->flag.push_back(
        AddPicture(middle, "Flag", "shell/settings/art/" + file + ".svg", {.size = BEAD})->object);

    const Placement name{.at = {0, -98}, .size = {152, 56}};
    script->hint->animBar.push_back(AddShape(middle, "Bar", Palette::Sun.WithAlpha(0), Picture::ROUND, name));
    AddText(middle, "Name", "Language_" + code, TypeStyle::Body.Sized(34).OneLine(), name);

    button->Add<Button>()->clicked += {script, &LanguageSettingScript::MoveToCenter, index};
    script->buttons.push_back(button);
}

// Has the same anchor and inverse scale as a button's Middle, so it fits whichever button becomes
// its parent. At 134 across it leaves 11 around the bead.
Ref<Picture> AddSelectionRing(Ref<Object> parent) {
    auto ring = AddShape(
        parent, "Selected", Palette::BaseDark, Picture::ROUND,
        {.size = BEAD + 22.0f, .anchors = Anchors::At(0.5f, 0.65f), .pivot = Vec2(0.5f), .scale = 1 / ROW_SCALE});
    ring->stroke = Measure::THREAD;
    auto badge =
        AddShape(ring->object, "Badge", Palette::BaseDark, Picture::ROUND, {.at = {46, -46}, .size = {44, 44}});
    AddIcon(badge->object, "Tick", "check", Palette::White, {.size = {32, 32}});
    return ring;
}

Ref<Picture> AddRipple(Ref<Object> parent, float size) {
    auto ripple = AddShape(parent, "Ripple", Palette::White, Picture::ROUND, {.size = Vec2(size)});
    ripple->stroke = Measure::THREAD;
    // Lets the hint draw the ring round by raising fillAmount from 0 to 1.
    ripple->fill = Picture::Fill::Clockwise;
    return ripple;
}

Ref<LanguageHint> AddHint(Ref<Object> window) {
    auto hint = window->AddChild("Hint", {.at = {40, ROW_Y - 16}})->Add<LanguageHint>();
    hint->animCG = hint->object->Add<OpacityGroup>();
    hint->animBtmRipple = AddRipple(hint->object, 36);
    hint->animTopRipple = AddRipple(hint->object, 60);
    hint->animHand =
        AddIcon(hint->object, "Hand", "hand", Palette::Ink, {.size = {104, 104}, .pivot = Vec2(0.4f, 0.88f)});
    return hint;
}

Ref<ScrollView> AddLanguageRow(Ref<Object> window) {
    constexpr Vec2 MIDDLE{0.5f, 0.5f};
    // The anchors reach out by as much as the scale shrinks, so the row fills the window: a scale
    // of 0.5 would give -0.5 to 1.5, twice the window, shown at half size.
    const Placement place{.anchors = {MIDDLE - MIDDLE / ROW_SCALE, MIDDLE + MIDDLE / ROW_SCALE}, .scale = ROW_SCALE};
    auto row = window->AddChild("Row", place);
    auto layout = row->Add<LanguageLayout>();
    layout->rect = row;
    // LanguageLayout copies this mark's position and scale onto the row when shown, so the two
    // start from the same placement.
    layout->SetMarks(window->AddChild("RowPlace", place));

    auto view = row->Add<ScrollView>();
    view->content = row->AddChild("Content", {.at = {0, ROW_Y / ROW_SCALE}});
    view->horizontal = true;
    view->vertical = false;
    view->movement = ScrollView::Movement::Unbounded;
    view->decelerationRate = 0.02f;
    view->wheelStep = 0;
    return view;
}

Ref<Object> AddWindow(Ref<Object> card) {
    auto window = card->AddChild("Languages", Filling({.top = 128, .bottom = 12}));
    window->Add<Clip>();
    AddShape(window, "Thread", Palette::Line, 0,
             {.at = {0, ROW_Y}, .size = {0, Measure::THREAD}, .anchors = Anchors::Across});
    return window;
}

}  // namespace

void AddLanguagePanel(Ref<Object> panel, Ref<Picture> applied) {
    auto window = AddWindow(AddSettingsCard(panel, "Settings_Language", -2 * Measure::MARGIN));
    auto view = AddLanguageRow(window);
    for (const Anchors& side : {Anchors::Left, Anchors::Right})
        AddFadingEnd(window, side, ROW_Y - 40, {96, 256}, Palette::White);
    auto script = view->content->Add<LanguageSettingScript>();
    script->LanguagePanel = view;
    script->center = view->object;
    // AddLanguage appends to the hint's lists, so the hint comes before the loop; the ring needs
    // the first button, so it comes after.
    script->hint = AddHint(window);
    script->LanguageMiddle = applied;
    for (int i = 0; i < LANGUAGE_COUNT; ++i) AddLanguage(script, i);
    script->LanguageBG = AddSelectionRing(script->buttons.front());

    view->moved += {script, &LanguageSettingScript::OnUpdate};
    view->dragBegan += {script, &LanguageSettingScript::StartDrag};
    view->dragged += {script, &LanguageSettingScript::OnDrag};
    view->dragEnded += {script, &LanguageSettingScript::EndDrag};
}
