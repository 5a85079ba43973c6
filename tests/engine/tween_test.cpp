/*
 * Runs tweens frame by frame and checks where they end, when they end and which ones displace each
 * other. A small routine that awaits a flight counts its arrivals, which shows that waiting code
 * is resumed in each outcome. The last test samples a named path through three points.
 */
#include "engine/animation/tween.h"

#include "engine/animation/named_path.h"
#include "engine/canvas/graphic.h"
#include "engine/core/clock.h"
#include "tests/support/engine_fixture.h"

namespace {

class Swatch : public Graphic {
public:
    void Paint(Painter&, const Rect&) const override {}
};

class Mover : public Component {
public:
    Routine Send(Ref<Object> tile) {
        // The target 0.1 has no exact float value, so the later comparison holds only if the end
        // value is set as given and not summed up.
        Tween flight = Tween::Move(tile, {0.1f, 300}, 0.5f, {.ease = Ease::Overshoot});
        co_await flight;
        ++arrivals;
    }

    int arrivals = 0;
};

class Tweens : public EngineFixture {
protected:
    Ref<Object> tile = scene->AddChild("Tile", {.at = {700, 0}});
    Ref<Mover> mover = scene->AddChild("Mover")->Add<Mover>();
};

using Paths = EngineFixture;

}  // namespace

TEST_F(Tweens, ArrivesExactlyAndOnTime) {
    mover->StartRoutine(mover->Send(tile));
    // Half a second takes 15 frames. One frame before the end the overshoot is still past 300 and
    // the routine still waits.
    RunFrames(14);
    EXPECT_GT(tile->at.y, 300);
    EXPECT_EQ(mover->arrivals, 0);
    RunFrames();
    EXPECT_EQ(tile->at, Vec2(0.1f, 300));
    EXPECT_EQ(mover->arrivals, 1);
}

TEST_F(Tweens, ANewOneReplacesTheRunningOneOfTheSamePropertyOnly) {
    auto swatch = tile->Add<Swatch>();
    Tween toBlack = Tween::CrossFade(tile, Color::Black, 1, {.ease = Ease::Linear});
    // Runs beside the colour tween and must survive its replacement, as it changes another
    // property.
    Tween::Scale(tile, 2, 1);
    RunSeconds(0.5f);
    Tween::CrossFade(tile, Color::White, 0.2f, {.ease = Ease::Linear});
    // A replaced tween counts as done, so code that awaits it is not left hanging.
    EXPECT_TRUE(toBlack.IsDone());
    RunFrames(3);
    // The first fade stops halfway at 0.5. Three frames are half of the new 0.2 s, and half the
    // way from 0.5 to 1 is 0.75.
    EXPECT_NEAR(swatch->color.r, 0.75f, 0.001f);
    RunSeconds(1);
    EXPECT_EQ(swatch->color, Color::White);
    EXPECT_EQ(tile->scale.x, 2);
}

TEST_F(Tweens, OnlyUnscaledOnesMoveWhileTimeStands) {
    auto swatch = tile->Add<Swatch>();
    Clock::SetTimeScale(0);
    Tween::Fade(tile, 0, 0.2f, {.unscaled = true});
    Tween::Rotate(tile, 90, 0.2f);
    RunSeconds(1);
    EXPECT_EQ(swatch->color.a, 0);
    EXPECT_EQ(tile->rotation, 0);
}

TEST_F(Tweens, NobodyWaitsForEverOnAHiddenOrDestroyedObject) {
    mover->StartRoutine(mover->Send(tile));
    tile->Hide();
    // Hiding finishes the flight at once, without a frame in between.
    EXPECT_EQ(tile->at.y, 300);
    mover->StartRoutine(mover->Send(tile));

    tile->Show();
    mover->StartRoutine(mover->Send(tile));
    tile->Destroy();
    RunFrames(2);
    // One arrival each for the object hidden in flight, the one already hidden at the start and
    // the one destroyed.
    EXPECT_EQ(mover->arrivals, 3);
}

TEST_F(Paths, RunThroughTheirPointsWithoutCorners) {
    // The first object of this name has no path, so the search must pass over it.
    scene->AddChild("Belt");
    scene->AddChild("Belt")->Add<NamedPath>()->points = {{-100, 0}, {0, 100}, {100, 0}};
    auto path = NamedPath::Find("Belt");
    // Positions outside 0 to 1 are held at the ends.
    EXPECT_EQ(path->PointAt(-1), Vec2(-100, 0));
    EXPECT_EQ(path->PointAt(0.5f), Vec2(0, 100));
    EXPECT_EQ(path->PointAt(1), Vec2(100, 0));
    for (float beside : {0.49f, 0.51f}) {
        // A hundredth of the way is 2 units across. With straight lines the height would be 98
        // here, so staying within 0.2 of 100 proves a rounded top.
        EXPECT_NEAR(std::abs(path->PointAt(beside).x), 2, 0.01f);
        EXPECT_NEAR(path->PointAt(beside).y, 100, 0.2f);
    }
}
