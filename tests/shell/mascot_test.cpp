/*
 * Checks the mascot from the parsing of a line up to speech, movement, gestures and blinking. A
 * line with brace marks is turned into markup, with untyped characters made transparent, and the
 * mascot shows one more character of it per frame. Speech, gestures and simple moves go on while
 * game time stands still, whereas the greeting and a move along a path wait for it, so the mascot
 * tests begin with a time scale of 0.
 */
#include "shell/mascot/mascot.h"

#include "engine/animation/animator.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "gameframework/spare/mascot/mascot_intro.h"
#include "shell/mascot/mascot_figure.h"
#include "shell/mascot/speech_bubble.h"
#include "shell/mascot/speech_line.h"
#include "tests/support/engine_fixture.h"

namespace {

TEST(SpeechLineTest, MarksBecomeEmphasis) {
    // A digit after the brace picks the colour: 1 gives #5588ff, 2 gives #888888, and 0 or none
    // gives #ff5588. The character after the digit is taken even if it is a closing brace, so
    // "{2}a" emphasises "}a" up to the end of the line. A brace that ends the line is shown
    // itself, and after one emphasis a further brace is plain text.
    const std::pair<const char*, const char*> cases[] = {
        {"Press {1here} now", "Press <b><color=#5588ff>here</color></b> now"},
        {"a{xb}c", "a<b><color=#ff5588>b</color></b>c"},
        {"a{", "a<b><color=#ff5588>{</color></b>"},
        {"a{2", "a"},
        {"{2}a", "<b><color=#888888>}a</color></b>"},
        {"{0a}{b", "<b><color=#ff5588>a</color></b>{b"},
        {"{1ที่}", "<b><color=#5588ff>ที่</color></b>"},
    };
    for (const auto& [source, markup] : cases) EXPECT_EQ(SpeechLine(source).Whole(), markup) << source;
}

TEST(SpeechLineTest, WhatIsStillToBeTypedTakesItsRoomUnseen) {
    // The marks do not count as typed: 5 characters of "Tap {1it}" are the four of "Tap " and the
    // i. A Thai letter and the signs above it count as one, so they are never typed apart.
    const std::tuple<const char*, int, const char*> cases[] = {
        {"Tap {1it}", 1, "T<color=#00000000>ap </color><b><color=#00000000>it</color></b>"},
        {"Tap {1it}", 5, "Tap <b><color=#5588ff>i</color><color=#00000000>t</color></b>"},
        {"ที่นี่", 1, "ที่<color=#00000000>นี่</color>"},
    };
    for (const auto& [source, typed, markup] : cases) EXPECT_EQ(SpeechLine(source).First(typed), markup) << source;
}

class MascotTest : public EngineFixture {
protected:
    // Runs before each mascot test; those that need game time set the scale back to 1 themselves.
    MascotTest() { Clock::SetTimeScale(0); }

    std::string Seen() const { return mascot->speechText->ShownLines().at(0); }
    float BubbleAlpha() const { return mascot->speech1->Get<OpacityGroup>()->alpha; }

    Ref<Mascot> mascot = AddSpeakingMascot(scene, "Mascot");
};

TEST_F(MascotTest, TypesOneCharacterAFrameWhileTimeStands) {
    const std::string line = "Press here now";
    mascot->Say("Press {1here} now");
    for (size_t typed = 1; typed <= line.size(); ++typed) {
        RunFrames();
        EXPECT_EQ(mascot->speechText->text, SpeechLine("Press {1here} now").First(static_cast<int>(typed)));
        // Still true after the last character; one more frame is needed to end the typing.
        EXPECT_TRUE(mascot->waitingToType);
    }
    RunFrames();
    EXPECT_EQ(Seen(), line);
    EXPECT_FALSE(mascot->waitingToType);
}

TEST_F(MascotTest, TheGreetingSaysBothLinesInGameTimeAndFallsSilent) {
    scene->AddChild("Greeting")->Add<MascotIntro>()->mascot = mascot;
    // Five seconds at scale 0 must not start the greeting.
    RunSeconds(5);
    EXPECT_EQ(BubbleAlpha(), 0);

    Clock::SetTimeScale(1);
    // From here on game time counts: the first line is up after 5 seconds, the second after 8, and
    // the bubble is gone after 10.
    RunSeconds(5);
    EXPECT_EQ(Seen(), "Mascot_Hello");
    RunSeconds(3);
    EXPECT_EQ(Seen(), "Mascot_GetReady");
    RunSeconds(2);
    EXPECT_EQ(BubbleAlpha(), 0);
}

TEST_F(MascotTest, ANewLineReplacesOneThatIsBeingTyped) {
    mascot->Say("A line that takes a while");
    RunFrames(3);
    mascot->ResetMascotSpeech();
    EXPECT_EQ(BubbleAlpha(), 0);
    mascot->Say("Another long one, cut short");
    RunFrames(3);
    // The earlier line is still being typed. If its routine were not stopped, it would go on
    // writing over "Hi" during the next two seconds.
    mascot->Say("Hi");
    RunSeconds(2);
    EXPECT_EQ(Seen(), "Hi");
    EXPECT_EQ(BubbleAlpha(), 1);
}

TEST_F(MascotTest, TheBubbleHoldsALongLineWhoseWordsStayInPlaceWhileItIsTyped) {
    const char* const lines[] = {
        "Tippe auf zwei {1gleiche Steine}, um sie vom Brett zu nehmen, und merk dir gut, was darunter liegt!",
        "แตะ{1กองจั่ว}สามครั้งเพื่อเปิดไพ่สามใบครับ แล้วจำรูปที่อยู่ข้างใต้ให้ดีก่อนที่มันจะหายไปครับ",
    };
    for (const char* line : lines) {
        mascot->Say(line);
        // Taken before any frame runs, when the words still to come already take their room. Lines
        // and size must therefore stay the same until the typing ends.
        const std::vector<std::string> shown = mascot->speechText->ShownLines();
        const Vec2 size = mascot->speech1->size;
        EXPECT_GT(shown.size(), 1U);
        EXPECT_GT(size.y, mascot->speechText->object->size.y);
        while (mascot->waitingToType) {
            RunFrames();
            EXPECT_EQ(mascot->speechText->ShownLines(), shown);
            EXPECT_FALSE(mascot->speechText->Overflows());
        }
        EXPECT_EQ(mascot->speech1->size, size);
    }
}

TEST_F(MascotTest, AWordThatIsLongerThanTheBubbleWidensIt) {
    // The long word does not fit into 390, so the bubble has to exceed its own limit to avoid an
    // overflow.
    mascot->speech1->Get<SpeechBubble>()->widest = 390;
    mascot->Say("Zähle die Donaudampfschiffe.");
    EXPECT_FALSE(mascot->speechText->Overflows());
}

TEST_F(MascotTest, OnlyAPathWaitsForGameTime) {
    // A move to a single point takes its 2 seconds even at scale 0.
    mascot->StartRoutine(mascot->MovePosition(Vec3(0), Vec3(100, 50, 0), 2, true));
    RunSeconds(2.1f);
    EXPECT_EQ(mascot->object->at, Vec2(100, 50));

    // The first point is there twice, so one stretch of the path has no length.
    const std::vector<Vec3> path = {{300, 0, 0}, {300, 0, 0}, {300, 400, 0}};
    const ::Run walk = mascot->StartRoutine(mascot->MovePosition(Vec3(0), path, 2, true));
    RunSeconds(3);
    // After 3 seconds at scale 0 the walk has not left its start.
    EXPECT_EQ(mascot->object->at, Vec2(0, 0));
    Clock::SetTimeScale(1);
    RunSeconds(2.1f);
    EXPECT_FALSE(walk.IsRunning());
    // The end of a path is reached only roughly, so a distance below 5 is enough.
    EXPECT_LT(glm::length(mascot->object->at - Vec2(300, 400)), 5);
}

TEST_F(MascotTest, AGestureMovesItsOwnPartAndTakesAFrame) {
    using enum MascotAction;
    const std::tuple<MascotAction, MascotAction, Ref<Animator>, const char*> CASES[] = {
        {L_DOWN, L_UP, mascot->mascotLeftCtrl, "moveD"},
        {R_DOWN, R_UP, mascot->mascotRightCtrl, "moveD"},
        {B_WAVE_R, B_WAVE_L, mascot->mascotBottomCtrl, "waveR"},
        {T_WAVE_L, T_WAVE_R, mascot->mascotTopCtrl, "waveL"}};
    for (const auto& [there, back, part, parameter] : CASES) {
        for (MascotAction action : {there, back}) {
            const ::Run gesture = mascot->StartRoutine(mascot->DoExpression(action));
            // The parameter is set as soon as the routine starts: the first action of a pair turns
            // it on and the second turns it off. The routine itself ends one frame later.
            EXPECT_EQ(part->GetBool(parameter), action == there) << static_cast<int>(action);
            EXPECT_TRUE(gesture.IsRunning());
            RunFrames();
            EXPECT_FALSE(gesture.IsRunning());
        }
    }
}

TEST_F(MascotTest, BlinksAgainAfterBeingHidden) {
    // Hiding the object stops its blinking, so showing it has to start the blinking again.
    mascot->object->Hide();
    mascot->object->Show();
    int closedFrames = 0;
    for (int frame = 0; frame < 165; ++frame) {
        RunFrames();
        // Adds 1 for each frame with closed eyes. The total of 3 over 165 frames is one blink.
        closedFrames += mascot->object->FindBelow("Eyes")->Get<Picture>()->image == MascotLayer("eyes_closed");
    }
    EXPECT_EQ(closedFrames, 3);
}

}  // namespace
