/*
 * Plays presses, moves and releases on a canvas and compares the gestures that arrive, in order,
 * with an expected line of text. Areas made by AddArea write into one shared journal, so the order
 * across several objects is visible too. Taking the journal's text also empties it, and each check
 * therefore covers only what happened since the one before. Positions are canvas units from the
 * middle, and pauses between touches are run as frames, because several rules depend on the time
 * between two taps.
 */
#include "engine/canvas/clip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/canvas/screen.h"
#include "engine/controls/button.h"
#include "engine/controls/scroll_view.h"
#include "engine/controls/touch_area.h"
#include "engine/core/frame.h"
#include "engine/input/hit_test.h"
#include "engine/input/input.h"
#include "engine/input/quick_taps.h"
#include "tests/support/event_journal.h"
#include "tests/support/touch_fixture.h"

namespace {

class TouchRoutingTest : public TouchFixture {
protected:
    /// A square of 200 that notes the gestures whose words are in `wanted`.
    Ref<TouchArea> AddArea(Ref<Object> parent, const std::string& name, Vec2 at, std::string_view wanted) {
        auto area = parent->AddChild(name, {.at = at, .size = {200, 200}})->Add<TouchArea>();
        std::pair<const char*, Event<Pointer>*> events[] = {
            {"press", &area->pressed},   {"release", &area->released}, {"click", &area->clicked},
            {"begin", &area->dragBegan}, {"move", &area->dragged},     {"end", &area->dragEnded},
            {"drop", &area->dropped},    {"enter", &area->entered},    {"exit", &area->exited}};
        for (auto [word, event] : events) {
            // Only the wanted gestures get a binding. That matters beyond the notes, since an area
            // without a binding for a gesture lets it go up to its parents.
            if (wanted.find(word) != wanted.npos) *event += {journal, &EventJournal::Note, name + " " + word};
        }
        return area;
    }

    // Shared by the areas of a test, so that "a press, b press" proves an order and not just two
    // events.
    Ref<EventJournal> journal = scene->Add<EventJournal>();
};

TEST_F(TouchRoutingTest, EachGestureGoesUpToTheNearestThatWantsIt) {
    auto outer = AddArea(canvas, "outer", {}, "press click");
    auto inner = AddArea(outer->object, "inner", {}, "press");
    // The box fills the inner area and is what the finger hits. The press stops at the inner area,
    // and the click goes on to the outer one, as the inner has no use for it.
    AddBox(inner->object, "Face", Color::White, 0, Filling());
    Tap({});
    EXPECT_EQ(journal->Take(), "inner press, outer click");

    // A fully transparent box still takes touches. It is a sibling of the outer area and not its
    // child, so nothing gets from it to what lies behind.
    auto cover = AddBox(canvas, "Cover", Color::Clear, 0, Filling());
    Tap({});
    EXPECT_EQ(journal->Take(), "");
    cover->takesTouches = false;
    Tap({});
    EXPECT_EQ(journal->Take(), "inner press, outer click");
}

TEST_F(TouchRoutingTest, ReleaseGoesToThePressedObjectAndClickOnlyIfTheFingerIsStillThere) {
    AddArea(canvas, "a", {}, "release click");
    AddArea(canvas, "b", {400, 0}, "release click");
    Press({});
    // The finger lifts over b, which gets nothing: the release belongs to the pressed area, and
    // the click is lost.
    Release({400, 0});
    EXPECT_EQ(journal->Take(), "a release");
    Press({});
    // Areas reach 100 units from their centre, so this is another spot on the same area and still
    // a click.
    Release({60, 60});
    EXPECT_EQ(journal->Take(), "a release, a click");
}

TEST_F(TouchRoutingTest, ADropComesBeforeTheEndOfItsDragAndNoClickFollows) {
    AddArea(canvas, "card", {}, "click begin move end");
    AddArea(canvas, "slot", {400, 0}, "drop enter exit");
    Press({});
    // Five units are too few to start a drag.
    Move({5, 0});
    EXPECT_EQ(journal->Take(), "");
    Move({400, 0});
    Release({400, 0});
    // The drop comes before the end, so that its receiver can act while the drag is still on. The
    // exit follows last, when the lifted finger leaves the slot.
    EXPECT_EQ(journal->Take(), "slot enter, card begin, card move, slot drop, card end, slot exit");

    Press({});
    Move({50, 0});
    Release({50, 0});
    EXPECT_EQ(journal->Take(), "card begin, card move, card end");
}

TEST_F(TouchRoutingTest, AButtonLetsGoWhenTheListAroundItIsDragged) {
    auto list = AddArea(canvas, "list", {}, "begin");
    auto button = list->object->AddChild("Button", Filling())->Add<Button>();
    button->clicked += {journal, &EventJournal::Note, "click"};
    button->pressChanged += {journal, &EventJournal::NoteValue<bool>};
    Press({});
    Move({0, 30});
    Release({0, 30});
    // The button reports that it is no longer pressed before the list's drag begins, and no click
    // comes after it.
    EXPECT_EQ(journal->Take(), "true, false, list begin");
}

TEST_F(TouchRoutingTest, TwoFingersWorkTwoObjects) {
    AddArea(canvas, "a", {-300, 0}, "press click");
    AddArea(canvas, "b", {300, 0}, "press click");
    Press({-300, 0}, 1);
    Press({300, 0}, 2);
    // The fingers lift in the reverse order, so each click must be matched by finger and not by
    // sequence.
    Release({300, 0}, 2);
    Release({-300, 0}, 1);
    EXPECT_EQ(journal->Take(), "a press, b press, b click, a click");
}

// Two fingers that land close together in place and time on one control count as a single tap. The
// wheel is exempt, as it listens to moves and needs each finger.
TEST_F(TouchRoutingTest, TwoFingersThatAreHeldTogetherTapAControlOnce) {
    AddArea(canvas, "key", {}, "press click")->object->Add<QuickTaps>();
    AddArea(canvas, "next key", {200, 0}, "press");
    AddArea(canvas, "wheel", {-200, 0}, "press move");
    struct Case {
        Vec2 first;
        Vec2 second;
        float later;
        const char* heard;
    };
    // The second row's fingers are about 134 units and 0.1 s apart and still merge. In the third
    // they are about 170 units apart, and in the fourth 0.5 s, so both count. In the fifth the
    // second finger is 80 units away but on the next key, which gets its own press.
    for (const Case& hand : {Case{{0, 0}, {60, 0}, 0, "key press, key click"},
                             {{-60, 0}, {60, 60}, 0.1f, "key press, key click"},
                             {{-60, -60}, {60, 60}, 0, "key press, key press, key click, key click"},
                             {{0, 0}, {60, 0}, 0.5f, "key press, key press, key click, key click"},
                             {{60, 0}, {140, 0}, 0, "key press, next key press, key click"},
                             {{-160, 0}, {-240, 0}, 0, "wheel press, wheel press"}}) {
        // The result must not depend on which of the two fingers lifts first.
        for (const bool firstLiftsLast : {true, false}) {
            Press(hand.first, 1);
            RunSeconds(hand.later);
            Press(hand.second, 2);
            if (firstLiftsLast) Release(hand.second, 2);
            Release(hand.first, 1);
            if (!firstLiftsLast) Release(hand.second, 2);
            EXPECT_EQ(journal->Take(), hand.heard) << hand.second.x << (firstLiftsLast ? " lifts first" : "");
            // A long pause keeps the next round from being taken for a quick second tap.
            RunSeconds(1);
        }
    }
}

TEST_F(TouchRoutingTest, WhatTwoFingersHoldTogetherIsReleasedByTheLast) {
    AddArea(canvas, "pedal", {}, "press release");
    for (int first : {1, 2}) {
        Press({0, 0}, 1);
        Press({60, 0}, 2);
        Release({}, first);
        EXPECT_EQ(journal->Take(), "pedal press");
        // With fingers 1 and 2, 3 - first is the other one. Only its lifting releases the pedal.
        Release({}, 3 - first);
        EXPECT_EQ(journal->Take(), "pedal release");
        RunSeconds(1);
    }
}

TEST_F(TouchRoutingTest, WithOneFingerAtATimeATapOrADragIsNotInterrupted) {
    AddArea(canvas, "card", {-300, 0}, "click begin move drop end");
    AddArea(canvas, "other", {300, 0}, "press");
    Input::SetMultiTouch(false);
    Press({-300, 0}, 1);
    // The second finger lands while the first is busy with the card, so its press is dropped for
    // good and does not arrive later.
    Press({300, 0}, 2);
    Release({300, 0}, 2);
    Move({0, 0}, 1);
    RunSeconds(2);
    // The drag has rested for 2 s by now and still keeps its turn, unlike the scrolling and
    // rolling ones in the next test.
    Press({300, 0}, 2);
    Release({0, 0}, 1);
    EXPECT_EQ(journal->Take(), "card begin, card move, card end");

    Press({-300, 0}, 1);
    RunSeconds(2);
    // Here the first finger has only rested without dragging, so after 2 s the second one takes
    // over, and the card gets no click.
    Press({300, 0}, 2);
    RunFrames();
    EXPECT_EQ(journal->Take(), "other press");

    // Now the second finger has the turn, and a fresh tap of the first one goes unheard.
    Press({-300, 0}, 1);
    Release({-300, 0}, 1);
    Release({300, 0}, 2);
    EXPECT_EQ(journal->Take(), "");
}

TEST_F(TouchRoutingTest, WithOneFingerAtATimeAThumbThatHasScrolledOrRolledAndNowRestsGivesWay) {
    AddArea(canvas, "other", {300, 0}, "press");
    AddArea(canvas, "page", {-300, 0}, "begin");
    AddArea(canvas, "board", {-300, 300}, "move");
    auto list = canvas->AddChild("List", {.at = {0, 300}, .size = {200, 200}})->Add<ScrollView>();
    list->content = list->object->AddChild("Content", Filling());
    auto row = canvas->AddChild("Row", {.at = {0, -300}, .size = {200, 200}})->Add<ScrollView>();
    row->content = row->object->AddChild("Content", Filling());
    auto card = row->content->AddChild("Card", Filling())->Add<TouchArea>();
    // The card takes the touches in the row and hands its drag on to the view around it. Giving
    // way must end the drag along this path as well.
    card->dragBegan += {row, &ScrollView::BeginDrag};
    card->dragged += {row, &ScrollView::Drag};
    card->dragEnded += {row, &ScrollView::EndDrag};

    Input::SetMultiTouch(false);
    for (Vec2 place : {list->object->at, row->object->at, Vec2(-300, 0), Vec2(-300, 300)}) {
        Press(place, 1);
        Move(place + Vec2(0, 15), 1);
        RunSeconds(2);
        // Throws away whatever the first finger has caused, so that only the second one's effect
        // is compared.
        journal->Take();
        Press({300, 0}, 2);
        RunFrames();
        EXPECT_EQ(journal->Take(), "other press") << place.x << " " << place.y;
        // Neither view may be left in the middle of a drag whose finger has lost its turn.
        EXPECT_FALSE(list->IsDragging() || row->IsDragging());
        Release({300, 0}, 2);
        RunSeconds(1);
    }
    Input::SetMultiTouch(true);
}

TEST_F(TouchRoutingTest, TheSecondTapOfTwoReachesOnlyWhatFollowsTheFingerOrIsMadeForQuickTaps) {
    AddArea(canvas, "a", {-300, 0}, "press release click");
    AddArea(canvas, "keys", {0, 0}, "press click")->object->Add<QuickTaps>();
    AddArea(canvas, "card", {300, 0}, "press click begin end");
    struct Case {
        Vec2 first;
        float pause;
        Vec2 second;
        const char* heard;
    };
    // In turn: 20 units and 0.1 s apart, the second tap is swallowed. At 85 units, or after 0.3 s,
    // it counts. Keys marked for quick taps hear it in full. The card listens to drags, so it gets
    // the press, which may become a drag, but no click.
    for (const Case& taps : {Case{{-300, 0}, 0.1f, {-280, 0}, ""},
                             {{-300, 0}, 0.1f, {-215, 0}, "a press, a release, a click"},
                             {{-300, 0}, 0.3f, {-300, 0}, "a press, a release, a click"},
                             {{0, 0}, 0.1f, {0, 0}, "keys press, keys click"},
                             {{300, 0}, 0.1f, {300, 0}, "card press"}}) {
        Tap(taps.first);
        journal->Take();
        RunSeconds(taps.pause);
        Press(taps.second);
        Release(taps.second);
        EXPECT_EQ(journal->Take(), taps.heard) << taps.first.x << " and " << taps.second.x;
        RunSeconds(1);
    }

    Tap({300, 0});
    journal->Take();
    Press({300, 0});
    // The second press turns into a drag of 40 units, which is why the card had to get that press.
    Move({340, 0});
    Release({340, 0});
    EXPECT_EQ(journal->Take(), "card press, card begin, card end");

    // Of a quick row each second one counts.
    for (int tap = 0; tap < 4; ++tap) {
        Press({-300, 0});
        Release({-300, 0});
        // A swallowed tap does not restart the wait. The third comes only 0.2 s after the second
        // but 0.4 s after the first, so it counts again.
        RunSeconds(0.2f);
    }
    EXPECT_EQ(journal->Take(), "a press, a release, a click, a press, a release, a click");

    // While a frame hung it may have come at once.
    Tap({-300, 0});
    journal->Take();
    Input::FeedPress(0, PixelOf({-300, 0}));
    // The press is read in a frame of half a second. It could have come right after the first tap,
    // so the frame's length must not pass for a pause between them.
    Frame::Run(0.5f);
    Release({-300, 0});
    EXPECT_EQ(journal->Take(), "");
}

TEST_F(TouchRoutingTest, AfterAMonthATapStillCountsThatComesAThirdOfASecondAfterAnother) {
    AddArea(canvas, "a", {}, "click");
    // 31 days are 2,678,400 s, where neighbouring float values lie 0.25 s apart. A pause of 0.3 s
    // could not be measured with a clock kept in a float.
    Frame::Run(31 * 24 * 60 * 60.0f);
    for (int tap = 0; tap < 4; ++tap) {
        Press({});
        Release({});
        RunSeconds(0.3f);
    }
    EXPECT_EQ(journal->Take(), "a click, a click, a click, a click");
}

TEST_F(TouchRoutingTest, WhatATapHasUncoveredGetsNothingOfTheSecondOne) {
    // The board accepts quick taps and listens to drags, so only the panel's disappearance can be
    // what keeps the second tap from it.
    AddArea(canvas, "board", {}, "press begin")->object->Add<QuickTaps>();
    auto panel = AddArea(canvas, "panel", {}, "");
    // The panel lies on top and hides itself at the first click, so the next press lands on the
    // board.
    panel->clicked += {panel->object, &Object::Hide};
    Tap({});
    Press({});
    Move({50, 0});
    Release({50, 0});
    EXPECT_EQ(journal->Take(), "");
    // After this pause a press no longer counts as part of the double tap, and the board hears it.
    RunSeconds(0.3f);
    Press({});
    EXPECT_EQ(journal->Take(), "board press");
}

TEST_F(TouchRoutingTest, ATapThatTremblesIsNoDragAndCountsWhereItBegan) {
    AddArea(canvas, "card", {}, "click begin end");
    AddArea(canvas, "next card", {200, 0}, "click");
    Press({90, 0});
    // From 90 to 115 the finger crosses the card's edge at 100 and ends on its neighbour. 25 units
    // are still no drag, so the click goes to the card where the press began.
    Move({115, 0});
    Release({115, 0});
    EXPECT_EQ(journal->Take(), "card click");
    RunSeconds(1);
    Press({});
    // 30 units are enough for a drag, and the click is gone.
    Move({30, 0});
    Release({30, 0});
    EXPECT_EQ(journal->Take(), "card begin, card end");
}

TEST_F(TouchRoutingTest, TheMouseHoversAndClicksWithinOneFrame) {
    AddArea(canvas, "a", {}, "click enter exit");
    // All three inputs are fed before any frame runs, so neither the hover nor the click may be
    // lost by reading just the last state.
    Input::FeedMove(Touch::MOUSE, PixelOf({}));
    Input::FeedPress(Touch::MOUSE, PixelOf({}));
    Input::FeedRelease(Touch::MOUSE, PixelOf({}));
    RunFrames(4);
    EXPECT_EQ(journal->Take(), "a enter, a click");
    Move({500, 0}, Touch::MOUSE);
    EXPECT_EQ(journal->Take(), "a exit");
}

TEST_F(TouchRoutingTest, APauseEndsADragWithoutADropOrAClick) {
    AddArea(canvas, "a", {}, "release click end drop");
    Press({});
    Move({50, 0});
    Frame::SetPaused(true);
    // The pause itself closes the press and the drag. The finger's real release afterwards must
    // not report anything a second time.
    EXPECT_EQ(journal->Take(), "a release, a end");
    Frame::SetPaused(false);
    Release({50, 0});
    EXPECT_EQ(journal->Take(), "");
}

TEST_F(TouchRoutingTest, AnObjectThatGoesUnderTheFingerIsForgotten) {
    auto area = AddArea(canvas, "a", {}, "release click begin end exit");
    Press({});
    area->object->Destroy();
    RunFrames();
    // The finger's press belongs to an object that is gone, so neither the move nor the release
    // may reach anything.
    Move({50, 0});
    Release({50, 0});
    EXPECT_EQ(journal->Take(), "");
}

TEST_F(TouchRoutingTest, TheThreeSettingsOfAGroupAreIndependent) {
    AddArea(canvas, "behind", {}, "click");
    auto group = canvas->AddChild("Group")->Add<OpacityGroup>();
    AddArea(group->object, "front", {}, "click");
    // An invisible group still takes touches, as its opacity has no say in that.
    group->alpha = 0;
    Tap({});
    EXPECT_EQ(journal->Take(), "front click");
    // A group that is not interactable hears nothing but still shields what lies behind it. Only
    // blocksInput lets the touch through.
    group->interactable = false;
    Tap({});
    EXPECT_EQ(journal->Take(), "");
    group->blocksInput = false;
    Tap({});
    EXPECT_EQ(journal->Take(), "behind click");
}

TEST_F(TouchRoutingTest, TouchesFollowTransformsAndClipsOnAnyScreen) {
    Screen::Resize(960, 720);
    auto board = canvas->AddChild("Board", {.size = {100, 100}});
    auto tile = AddArea(board, "tile", {300, 0}, "click")->object;
    struct Case {
        Vec3 scale;
        float rotation;
        float yaw;
        Vec2 hit;
    };
    // The tile sits 300 units right of the board's middle. Mirroring or a half turn about the
    // upright axis takes it to -300, a quarter turn to the top, and half the scale to 150. In the
    // last case it spans 100 to 200, so its old place at 300 is free there too.
    for (Case turn : {Case{{-1, 1, 1}, 0, 0, {-300, 0}}, Case{{1, 1, 1}, 90, 0, {0, 300}},
                      Case{{1, 1, 1}, 0, 180, {-300, 0}}, Case{{0.5f, 0.5f, 1}, 0, 0, {150, 0}}}) {
        board->scale = turn.scale;
        board->rotation = turn.rotation;
        board->yaw = turn.yaw;
        EXPECT_TRUE(TouchableAt(PixelOf(turn.hit)) == tile);
        EXPECT_FALSE(TouchableAt(PixelOf({300, 0})));
    }
    board->Add<Clip>();
    // The board is still at half scale, so its clip reaches only 25 units from the middle, and the
    // tile at 150 lies outside.
    EXPECT_FALSE(TouchableAt(PixelOf({150, 0})));
    // A scale of zero cannot be inverted to find the touched point, and the query must then find
    // nothing.
    board->SetScale(0);
    EXPECT_FALSE(TouchableAt(PixelOf({})));
}

}  // namespace
