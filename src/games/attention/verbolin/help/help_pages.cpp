/*
 * Builds the help book: three pages side by side on a strip, of which a clipped window shows one.
 * Tutorial_Scroller moves the strip by arrows or dragging, and the controller then plays the
 * animator state that belongs to the page. The order in which the pages are added decides their
 * places, and the state names have to agree with it.
 */
#include "games/attention/verbolin/help/help_pages.h"

#include "engine/animation/animator.h"
#include "engine/canvas/clip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/scroll_view.h"
#include "gameframework/helpers/fit_to_parent.h"
#include "games/attention/verbolin/classroom/chalk_word.h"
#include "games/attention/verbolin/classroom/classroom.h"
#include "games/attention/verbolin/classroom/game_wrbx_timer.h"
#include "games/attention/verbolin/help/game_wrbx_instruction_anim_controller.h"
#include "shell/kit/kit.h"
#include "shell/widgets/paging/tutorial_scroller.h"

namespace {

// Serves as the size of the window and also as the step from one page to the next, so that exactly
// one page fills the window.
constexpr Vec2 HELP_PAGE{1040, 660};
// Only the dots are counted by this; it has to match the number of sheets that AddVerbolinHelp
// adds.
constexpr int HELP_PAGES = 3;
constexpr float HELP_LOOP_SECONDS = 4;

using SampleWord = std::array<TwistedWord::Letter, 4>;

// The place comes from the number of pages already there, so it is worked out before the new one
// is added: the third lies at 2 * 1040 = 2080.
Ref<Object> AddHelpSheet(Ref<Object> strip, const std::string& key) {
    const float x = HELP_PAGE.x * static_cast<float>(strip->ChildCount());
    auto page = strip->AddChild("Page", {.at = {x, 0}, .size = HELP_PAGE});
    AddText(page, "Line", key, TypeStyle::Body.Sized(38).Spaced(1.25f), {.at = {0, -236}, .size = {960, 164}});
    return page;
}

/// Gives the row of its letters.
Ref<Object> AddSampleWord(Ref<Object> slate, const SampleWord& word) {
    auto row = slate->AddChild("Letters");
    // The exchange hands over the old x and moves on by 130, which puts four letters at -195, -65,
    // 65 and 195, evenly about the middle.
    for (float x = -195; const TwistedWord::Letter& letter : word)
        AddChalkLetter(row, letter, {std::exchange(x, x + 130), 0});
    return row;
}

Ref<Object> AddSampleBoard(Ref<Object> page, float y) {
    return AddBlackboard(page, {.at = {0, y}, .size = {800, 280}});
}

void AddTaskPage(Ref<Object> page) {
    AddSampleWord(AddSampleBoard(page, 150),
                  {{{U'B'}, {.character = U'E', .scale = {-1, 1}}, {U'A'}, {.character = U'R', .form = 1}}});
    for (auto [x, word] : {std::pair(-208, "BELL"), {208, "BEAR"}}) {
        OptionTile tile = AddOptionTile(page, "SampleOption", {x, -84}, 384);
        // The tiles are only a picture of the task and must not react to a press.
        tile.button->SetEnabled(false);
        tile.text->text = word;
    }
    // Lies on the right-hand tile, which reaches from 16 to 400, and so marks BEAR as the answer.
    AddSign(page, "Tick", Sign::Right, {.at = {356, -84}});
}

Animator::State AddFlippedPage(Ref<Object> page) {
    auto letters = AddSampleWord(AddSampleBoard(page, 90), {{{.character = U'C', .scale = {-1, 1}},
                                                             {.character = U'A', .scale = {1, -1}},
                                                             {.character = U'K', .scale = {-1, 1}},
                                                             {U'E'}}});
    Animator::State turning{.length = HELP_LOOP_SECONDS, .loop = true};
    // The letters are built already flipped, so each one's scale tells how far its track has to
    // turn it. The E has a scale of 1 and stays as it is, without the tint.
    for (const Ref<Object>& letter : letters->Children()) {
        const Vec2 back(letter->scale);
        if (back != Vec2(1)) letter->Get<Picture>()->color = Palette::WrongLight;
        // Upright until 0.3 s, flipped from 1 s to 2.5 s, upright again at 3.2 s; the rest of the
        // 4 s is a pause before the loop starts over.
        turning.tracks.push_back(Track::Stretch({{0.3f, {1, 1}}, {1, back}, {2.5f, back}, {3.2f, {1, 1}}}).On(letter));
    }
    return turning;
}

// Two rows of the same word lie on one spot, and the whole letters fade in and out over the broken
// forms' place. The whole row has to be built before the loop changes the forms in word.
Animator::State AddBrokenPage(Ref<Object> page) {
    auto slate = AddSampleBoard(page, 120);
    SampleWord word = {{{U'S'}, {U'T'}, {U'A'}, {U'R'}}};
    auto whole = AddSampleWord(slate, word);
    whole->Add<OpacityGroup>()->alpha = 0;
    for (TwistedWord::Letter& letter : word) letter.form = 2;
    AddSampleWord(slate, word);
    auto timer = AddAnswerTimer(page, {0, -76}, 800);
    // The timer's bar narrows evenly to nothing in 4 s, while the whole letters are fully visible
    // from 1 s to 2.5 s.
    return {.loop = true,
            .tracks = {Track::Alpha({{0.3f, 0}, {1, 1}, {2.5f, 1}, {3.2f, 0}}).On(whole),
                       Track::Stretch({{0, {1, 1}}, {HELP_LOOP_SECONDS, {0, 1}, Ease::Linear}}).On(timer->image)}};
}

}  // namespace

void AddVerbolinHelp(Ref<Object> area) {
    // Larger than a page by 320 and 128, which leaves room for the arrows at the sides and the
    // dots below.
    auto book = area->AddChild("Book", {.size = HELP_PAGE + Vec2(320, 128)});
    auto fit = book->Add<FitToParent>();
    fit->content = book->Bounds();
    fit->largestScale = 1.2f;

    auto window =
        AddBox(book, "Window", Palette::Sky, Measure::PANEL_RADIUS, {.at = {0, 24}, .size = HELP_PAGE})->object;
    window->Add<Clip>()->radius = Measure::PANEL_RADIUS;
    auto view = window->Add<ScrollView>();
    auto strip = view->content = window->AddChild("Strip", {.size = HELP_PAGE});
    view->horizontal = true;
    // With no inertia, bounds or wheel step the view only follows the finger; where the strip
    // comes to rest is left to the scroller.
    view->vertical = view->inertia = false;
    view->movement = ScrollView::Movement::Unbounded;
    view->wheelStep = 0;

    auto controller = book->Add<Game_WRBX_InstructionAnimController>();
    auto animator = controller->animator = book->Add<Animator>();
    animator->unscaled = true;
    // The controller builds these names from the page number plus one. The first page has nothing
    // that moves, hence the empty state.
    animator->AddState("Idle");
    AddTaskPage(AddHelpSheet(strip, "Verbolin_HelpTask"));
    animator->AddState("Instruction_2Anim", AddFlippedPage(AddHelpSheet(strip, "Verbolin_HelpFlipped")));
    animator->AddState("Instruction_3Anim", AddBrokenPage(AddHelpSheet(strip, "Verbolin_HelpBroken")));

    auto scroller = controller->tutorialScroller = book->Add<Tutorial_Scroller>();
    scroller->panel = strip;
    // Has to come after the last page is added, or the scroller would miss pages.
    scroller->instructionObj = strip->Children();
    auto dots = AddShape(book, "Dots", Palette::Deep, Picture::ROUND, {.at = {0, -348}, .size = {152, 44}})->object;
    // The middle dot is at 0 and its neighbours are 44 to either side.
    for (int page = 0; page < HELP_PAGES; ++page)
        scroller->button.push_back(
            AddShape(dots, "Dot", Palette::White, Picture::ROUND, {.at = {44 * (page - 1), 0}, .size = {20, 20}}));

    auto previous = AddBead(book, "PreviousButton", "chevron_left", {.at = {-596, 24}});
    auto next = AddBead(book, "NextButton", "chevron_right", {.at = {596, 24}});
    scroller->pre_pageBtn = previous->object;
    scroller->nxt_pageBtn = next->object;
    previous->clicked += {scroller, &Tutorial_Scroller::PrePage};
    next->clicked += {scroller, &Tutorial_Scroller::NextPage};
    view->dragBegan += {scroller, &Tutorial_Scroller::CheckInitialDirection};
    view->dragged += {scroller, &Tutorial_Scroller::CheckDirection};
    view->dragEnded += {scroller, &Tutorial_Scroller::SnapToNearestPage};

    using Controller = Game_WRBX_InstructionAnimController;
    // The controller listens to the same clicks and drag ends as the scroller. It waits before it
    // reads the page, which gives the scroller time to settle on one.
    for (const auto& button : {previous, next}) button->clicked += {controller, &Controller::CheckPageIndex};
    view->dragEnded += {controller, &Controller::CheckPageIndex};
}
