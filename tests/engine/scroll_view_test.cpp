/*
 * Checks how a scroll view follows a finger, glides, treats its ends, takes the wheel and tells of
 * movement. Touches and wheel steps are fed in, frames are run, and the content's place, the
 * velocity and a journal of events are compared. The content's offset grows as it scrolls down,
 * while the vertical scroll position runs the other way, from 1 at the top to 0 at the bottom. A
 * move is told after a frame, not at the moment it is made.
 */
#include "engine/controls/scroll_view.h"

#include "engine/controls/touch_area.h"
#include "engine/input/input.h"
#include "engine/layout/line_layout.h"
#include "tests/support/event_journal.h"
#include "tests/support/touch_fixture.h"

namespace {

/// A window 400 high on content 2000 high, which is at the top at 0 and at the bottom at 1600.
class ScrollViewTest : public TouchFixture {
protected:
    ScrollViewTest() {
        view->content = content;
        // Lets the view see its content once before a test touches it.
        RunFrames();
    }

    /// Presses in the middle and moves up by `step` in each of ten frames.
    static void Pull(float step) {
        Press({});
        // The finger also drifts sideways by 1 a frame, which a view that scrolls only vertically
        // must ignore.
        for (float frame = 1; frame <= 10; ++frame) Move({frame, frame * step});
    }

    Ref<TouchArea> AddRowThatPassesDragsOn() {
        auto row = content->AddChild("Row", Filling())->Add<TouchArea>();
        // The row takes the drag itself, so without these handlers the view would not learn of it.
        row->dragBegan += {view, &ScrollView::BeginDrag};
        row->dragged += {view, &ScrollView::Drag};
        row->dragEnded += {view, &ScrollView::EndDrag};
        return row;
    }

    Ref<EventJournal> journal = scene->Add<EventJournal>();
    Ref<ScrollView> view = canvas->AddChild("View", {.size = {400, 400}})->Add<ScrollView>();
    Ref<Object> content = view->object->AddChild("Content", {.size = {0, 2000}, .anchors = Anchors::TopEdge});
};

TEST_F(ScrollViewTest, ContentSticksToTheFingerGlidesOnAndStopsUnderTheNextOne) {
    Pull(20);
    EXPECT_NEAR(content->at.y, 200, 0.1);
    EXPECT_EQ(content->at.x, 0);
    // 20 in each frame at 30 frames a second makes 600.
    EXPECT_NEAR(view->velocity.y, 600, 20);

    Release({10, 200});
    RunSeconds(1);
    // The speed falls from 600 to 75, an eighth, within the second. An exponential fall covers
    // (600 - 75) / ln 8, about 252, on top of the 200 pulled.
    EXPECT_NEAR(content->at.y, 450, 20);
    EXPECT_NEAR(view->velocity.y, 75, 10);
    Press({});
    EXPECT_EQ(view->velocity.y, 0);
}

TEST_F(ScrollViewTest, EachMovementTreatsTheEndInItsOwnWay) {
    struct Case {
        ScrollView::Movement movement;
        float pulledTo;
        float restsAt;
    };
    using enum ScrollView::Movement;
    view->inertia = false;
    // Each case starts where the last one rests, so Unbounded, which does not return to 0, has to
    // come last.
    for (Case end : {Case{Clamped, 0, 0}, Case{Elastic, -117, 0}, Case{Unbounded, -300, -300}}) {
        view->movement = end.movement;
        Pull(-30);
        EXPECT_NEAR(content->at.y, end.pulledTo, 1);
        Release({10, -300});
        RunSeconds(1);
        EXPECT_NEAR(content->at.y, end.restsAt, 0.01);
    }
}

TEST_F(ScrollViewTest, AFlingComesToRestAtTheFarEndAndThenTellsNoMore) {
    view->moved += {journal, &EventJournal::Note, "moved"};
    for (auto movement : {ScrollView::Movement::Clamped, ScrollView::Movement::Elastic}) {
        view->movement = movement;
        view->SetScrollPosition({0, 1});
        view->velocity = {0, 6000};
        RunSeconds(2);
        EXPECT_NEAR(content->at.y, 1600, 0.01);
        EXPECT_NEAR(view->ScrollPosition().y, 0, 0.001);
        // Empties the journal of the fling's own events; once at rest, five more frames must add
        // none.
        journal->Take();
        RunFrames(5);
        EXPECT_EQ(journal->Take(), "");
    }
}

TEST_F(ScrollViewTest, MovesByCodeAreToldOnceAfterTheFrameAndMayBeMadeByTheHandler) {
    view->moved += {journal, &EventJournal::Note, "moved"};
    // The handler moves the content itself. The first frame tells of the two moves above as one,
    // the second of the handler's move to 0.5 * 1600 = 800. Setting the same place again is no
    // move, so the third is silent.
    view->moved += {view, &ScrollView::SetScrollPosition, Vec2(0, 0.5f)};
    content->at.y = 50;
    view->SetScrollPosition({0, 0.9f});
    EXPECT_EQ(journal->Take(), "");
    for (const char* told : {"moved", "moved", ""}) {
        RunFrames();
        EXPECT_EQ(journal->Take(), told);
    }
    EXPECT_NEAR(content->at.y, 800, 0.01);
}

TEST_F(ScrollViewTest, ARowThatTakesTheDragCanPassItOn) {
    auto row = AddRowThatPassesDragsOn();
    view->dragEnded += {journal, &EventJournal::Note, "ended"};
    Pull(20);
    EXPECT_NEAR(content->at.y, 200, 0.1);
    Release({10, 200});
    EXPECT_EQ(journal->Take(), "ended");

    Pull(20);
    // The row goes away in mid-drag, yet the view still has to get the end of the drag.
    row->object->Hide();
    Release({10, 200});
    EXPECT_EQ(journal->Take(), "ended") << "although the row went away under the finger";
    EXPECT_FALSE(view->IsDragging());
}

TEST_F(ScrollViewTest, ATapThatOnlyStopsTheGlidingContentReachesNothingOnIt) {
    auto row = AddRowThatPassesDragsOn();
    row->clicked += {journal, &EventJournal::Note, "click"};
    Pull(20);
    Release({10, 200});
    RunSeconds(0.5f);
    // The content is still gliding, so this tap only stops it; the later one finds it at rest and
    // reaches the row.
    Tap({});
    EXPECT_EQ(journal->Take(), "");
    EXPECT_EQ(view->velocity.y, 0);
    RunSeconds(0.3f);
    Tap({});
    EXPECT_EQ(journal->Take(), "click");
}

TEST_F(ScrollViewTest, ARowScrollsSidewaysOnlyAndTakesTheUsualWheel) {
    view->horizontal = true;
    view->vertical = false;
    view->inertia = false;
    content->Place({.size = {2000, 0}, .anchors = Anchors::LeftEdge});
    Press({});
    Move({-150, 40});
    Release({-150, 40});
    // The 40 upwards is dropped, as vertical scrolling is off.
    EXPECT_NEAR(glm::distance(content->at, Vec2(-150, 0)), 0, 0.1);

    Move({}, Touch::MOUSE);
    // A turn of the ordinary vertical wheel moves the row sideways, and far too large a turn stops
    // at the end, 2000 - 400 = 1600.
    Input::FeedWheel({0, -100});
    RunFrames();
    EXPECT_NEAR(content->at.x, -1600, 0.1);
    EXPECT_NEAR(view->ScrollPosition().x, 1, 0.001);
}

TEST_F(ScrollViewTest, TheWheelStaysWithinTheEnds) {
    Move({}, Touch::MOUSE);
    // Two notches make 180, so 90 each; five back would lead to 180 - 450 = -270 and stop at 0.
    for (auto [notches, y] : {std::pair(-2.0f, 180), std::pair(5.0f, 0)}) {
        Input::FeedWheel({0, notches});
        RunFrames();
        EXPECT_NEAR(content->at.y, y, 0.01);
    }
}

TEST_F(ScrollViewTest, ShortContentRestsAtItsPivotAndContentThatHasJustGrownCanBeScrolled) {
    view->movement = ScrollView::Movement::Clamped;
    // The layout fits the content to its rows: 100 high at first, which is less than the window,
    // so there is nothing to scroll.
    content->Add<ColumnLayout>()->fitHeight = true;
    content->AddChild("Row", {.size = {100, 100}});
    content->at.y = 70;
    RunFrames(2);
    EXPECT_NEAR(content->at.y, 0, 0.01);

    content->AddChild("Row", {.size = {100, 900}});
    content->at.y = 500;
    RunFrames();
    // The second row makes the content at least 1000 high, so 500 is within range. Judged by the
    // old height it would be sent back to 0, so the new height has to count in the same frame.
    EXPECT_NEAR(content->at.y, 500, 0.01);
}

}  // namespace
