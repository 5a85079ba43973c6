/*
 * Builds a help page from cards in a row, each with a numbered picture and a line of text.
 * `AddHelpPage` sizes the row for the number of steps and lets it scale to the page, and
 * `AddHelpStep` fills one card.
 */
#include "gameframework/tutorial/help_page.h"

#include "gameframework/game_scene.h"
#include "gameframework/helpers/fit_to_parent.h"
#include "gameframework/helpers/place_in_row.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

constexpr Vec2 STEP_CARD{464, 616};
constexpr float STEP_PITCH = STEP_CARD.x + Measure::GAP;

void AddHelpStep(Ref<Object> row, const HelpStep& step, int number, float x) {
    Panel card = AddPanel(row, "Step", {.at = {x, 0}, .size = STEP_CARD}, {.padding = Measure::GAP});
    // The cards come in one after the other, at 0, 0.15 and 0.3 seconds for three steps.
    card.object->Get<Entrance>()->delay = 0.15f * static_cast<float>(number - 1);
    auto picture = AddPicture(card.page, "Picture", step.image, {.size = {416, 312}, .anchors = Anchors::Top});
    picture->radius = Measure::INNER_RADIUS;
    auto bead = AddShape(picture->object, "Bead", Palette::Deep, Picture::ROUND,
                         {.size = {64, 64}, .anchors = Anchors::Bottom, .pivot = Vec2(0.5f)});
    AddValue(bead->object, "Number", std::to_string(number), TypeStyle::Strong.In(Palette::White), Filling());
    // The picture is 312 high and the lower half of the bead hangs 32 below it, down to 344, so
    // the text starts clear of both.
    AddText(card.page, "Line", step.key, TypeStyle::Body.Spaced(1.3f), Filling({.top = 352}));
}

}  // namespace

void AddHelpPage(const GameScene& kit, const std::vector<HelpStep>& steps) {
    // With the gap added below, three steps take 3 × 464 and four gaps: two between the cards and
    // one for the ends.
    const float width = STEP_PITCH * static_cast<float>(steps.size());
    auto row = kit.tutorialArea->AddChild("Steps", {.size = {width + Measure::GAP, STEP_CARD.y + 2 * Measure::MARGIN}});
    auto fit = row->Add<FitToParent>();
    fit->content = row->Bounds();
    fit->largestScale = 1.2f;
    for (int i = 0; i < std::ssize(steps); ++i)
        AddHelpStep(row, steps[i], i + 1, PlaceInRow(i, steps.size(), STEP_PITCH));
}
