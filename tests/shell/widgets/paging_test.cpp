/*
 * Turns a strip of three pages by buttons, by drags and by swipes, and checks where the strip
 * stops and which dot is lit. Page n is in view when the strip stands at minus that page's x, so
 * page 2 means -800. MakeScroller connects the scroll view's drag events to the scroller, while
 * the swipe test leaves that out and lets a SwipeDetector move the same strip.
 */
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/controls/scroll_view.h"
#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "shell/widgets/paging/swipe_detector.h"
#include "shell/widgets/paging/tutorial_scroller.h"
#include "tests/shell/widgets/widget_fixture.h"

/// Three pages, 400 apart.
class PagingTest : public WidgetFixture {
protected:
    PagingTest() {
        for (float x : {0.0f, 400.0f, 800.0f}) {
            pages.push_back(strip->AddChild("Page", {.at = {x, 0}, .size = {360, 300}}));
            dots.push_back(Make<Picture>());
        }
    }

    Ref<Tutorial_Scroller> MakeScroller() {
        auto scroller = window->Add<Tutorial_Scroller>();
        scroller->pre_pageBtn = Part();
        scroller->nxt_pageBtn = Part();
        scroller->panel = strip;
        scroller->instructionObj = pages;
        scroller->button = dots;
        auto view = window->Add<ScrollView>();
        view->content = strip;
        view->horizontal = true;
        // Without inertia or bounds the view adds no movement of its own after a release, so the
        // strip's resting place comes from the scroller.
        view->inertia = false;
        view->movement = ScrollView::Movement::Unbounded;
        view->dragBegan += {scroller, &Tutorial_Scroller::CheckInitialDirection};
        view->dragged += {scroller, &Tutorial_Scroller::CheckDirection};
        view->dragEnded += {scroller, &Tutorial_Scroller::SnapToNearestPage};
        Begin();
        RunFrames(5);
        return scroller;
    }

    // Places are measured from the press at the origin, not from one another. The list must not be
    // empty, because the release uses its last entry.
    static void DragThrough(std::vector<float> places) {
        Press({});
        for (float x : places) Move({x, 0});
        Release({places.back(), 0});
    }

    // Gives the first white dot, or 3 when none is lit, which matches no page.
    int LitDot() const {
        return static_cast<int>(std::ranges::find(dots, Color::White, [](auto dot) { return dot->color; }) -
                                dots.begin());
    }

    Ref<Object> window = Part(Filling());
    // Must stay below the window, since members are initialised in the order of their declaration.
    Ref<Object> strip = window->AddChild("Strip");
    std::vector<Ref<Object>> pages;
    std::vector<Ref<Picture>> dots;
};

TEST_F(PagingTest, TheButtonsSlideByOnePageInATenthOfASecondEvenInAPause) {
    auto scroller = MakeScroller();
    Clock::SetTimeScale(0);
    // The first step back and the second step to page 2 run against the ends and must change
    // nothing.
    for (const auto& [forward, page] : {std::pair{false, 0}, {true, 1}, {true, 2}, {true, 2}, {false, 1}}) {
        forward ? scroller->NextPage() : scroller->PrePage();
        RunFrames(3);
        EXPECT_EQ(strip->at.x, -pages[page]->at.x);
        RunFrames();
        EXPECT_EQ(LitDot(), page);
        EXPECT_EQ(scroller->pre_pageBtn->IsActive(), page > 0);
        EXPECT_EQ(scroller->nxt_pageBtn->IsActive(), page < 2);
    }
    // Showing the strip again starts it at the first page, although page 1 was open.
    stage->Hide();
    stage->Show();
    RunFrames(5);
    EXPECT_EQ(strip->at.x, 0);
}

TEST_F(PagingTest, WithoutANumberItGoesToThePageOfItsPlaceAmongItsSiblings) {
    auto scroller = MakeScroller();
    window->SetSiblingIndex(2);
    scroller->ClickButton();
    RunFrames(5);
    EXPECT_EQ(LitDot(), 2);
}

TEST_F(PagingTest, ADragTurnsOnePageHoweverLongItIsUnlessItTurnsRound) {
    MakeScroller();
    // Each drag starts from the page the last one left. The third goes to -160 and returns to
    // -100, so it stays on page 1, and the last covers 300 but turns back just one page.
    const std::pair<std::vector<float>, int> drags[] = {{{80}, 0},       {{-300}, 1},      {{-40, -160, -100}, 1},
                                                        {{-40, -80}, 2}, {{-40, -300}, 2}, {{40, 300}, 1}};
    for (const auto& [places, page] : drags) {
        DragThrough(places);
        RunFrames(5);
        EXPECT_EQ(strip->at.x, -pages[page]->at.x);
        EXPECT_EQ(LitDot(), page);
    }
}

TEST_F(PagingTest, ASwipedStripBringsItsDoneButtonOnTheLastPage) {
    auto detector = Make<SwipeDetector>();
    detector->theSlidingObject = strip;
    detector->theObjects = pages;
    // The gap between pages: 360 wide plus 40 makes the 400 from one page to the next.
    detector->WidthBetweenObjects = 40;
    detector->dots = dots;
    detector->theBlocker = Part();
    auto done = detector->DoneButton = Make<OpacityGroup>({.active = false});
    Begin();
    RunSeconds(0.6f);
    DragThrough({-50});
    EXPECT_EQ(strip->at.x, 0) << "behind the blocker";

    detector->theBlocker->Hide();
    // Two units to the left are enough to turn a page, and 900, more than two pages' width, still
    // turns just one.
    for (const auto& [x, page] : {std::pair{50.0f, 0}, {-2.0f, 1}, {-900.0f, 2}}) {
        EXPECT_FALSE(done->object->IsActive());
        DragThrough({x});
        RunSeconds(0.5f);
        EXPECT_NEAR(strip->at.x, -pages[page]->at.x, 0.01f);
        EXPECT_EQ(LitDot(), page);
    }
    RunSeconds(0.5f);
    EXPECT_TRUE(done->object->IsActive());
    // The button starts to appear once the last page has settled, and is half visible half a
    // second later.
    EXPECT_NEAR(done->alpha, 0.5f, 0.05f);

    DragThrough({-10});
    EXPECT_FALSE(done->object->IsActive());
    detector->Reset();
    // Long enough for the interrupted fade to finish, had Reset left it running.
    RunSeconds(1);
    EXPECT_EQ(strip->at.x, 0);
    EXPECT_EQ(LitDot(), 0);
    EXPECT_FALSE(done->object->IsActive());

    Press({});
    Move({-60, 0});
    // Pausing and resuming while the finger is down cuts the swipe off. Its 60 units would
    // otherwise have been enough to turn the page.
    for (bool paused : {true, false}) Frame::SetPaused(paused);
    RunSeconds(0.5f);
    EXPECT_EQ(strip->at.x, 0) << "after a swipe that was cut short";
}
