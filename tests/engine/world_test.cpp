/*
 * Checks what a world view shows, when things come into sight and when overlap shapes hear of each
 * other. Handlers write into the Logbook on the scene, and NextLines runs frames and hands those
 * lines over. In them "A+B" means that A was told of B coming in, "A-B" of B leaving.
 */
#include <gmock/gmock.h>

#include "engine/world/overlap_shape.h"
#include "engine/world/overlaps.h"
#include "engine/world/visibility.h"
#include "engine/world/world_view.h"
#include "tests/support/engine_fixture.h"

namespace {

using testing::ElementsAre;

class Logbook : public Component {
public:
    std::vector<std::string> lines;

    void Note(std::string what) { lines.push_back(std::move(what)); }
    // Reads the other shape's name, so that shape must still be readable when its leaving is told,
    // even after Destroy.
    void NoteShape(std::string what, Ref<OverlapShape> other) { Note(what + other->object->name); }
};

class WorldTest : public EngineFixture {
protected:
    using enum OverlapShape::Form;

    Ref<OverlapShape> AddThing(const std::string& name, OverlapShape::Form form, const Placement& placement) {
        auto shape = view->world->AddChild(name, placement)->Add<OverlapShape>();
        shape->form = form;
        shape->entered += {log, &Logbook::NoteShape, name + "+"};
        shape->left += {log, &Logbook::NoteShape, name + "-"};
        return shape;
    }

    std::vector<std::string> NextLines() {
        RunFrames();
        // Emptying the log here makes each call return only what came since the last one.
        return std::exchange(log->lines, {});
    }

    Ref<WorldView> view = AddWorldView(scene, "View", 50, {.size = {400, 200}});
    Ref<Logbook> log = scene->Add<Logbook>();
};

TEST_F(WorldTest, TheViewShowsItsPointOfViewInTheMiddleAndTellsWhatComesIntoSight) {
    auto thing = view->world->AddChild("Thing", {.at = {13, 5}, .size = {1, 1}});
    auto visibility = thing->Add<Visibility>();
    visibility->becameVisible += {log, &Logbook::Note, std::string("in")};
    visibility->becameInvisible += {log, &Logbook::Note, std::string("out")};
    EXPECT_THAT(NextLines(), ElementsAre());

    view->LookAt({10, 5});
    // At 50 to a unit, 400 by 200 shows 8 by 4 units, so 4 and 2 lie on either side of (10, 5).
    EXPECT_EQ(view->Seen(), (Rect{{6, 3}, {14, 7}}));
    EXPECT_THAT(NextLines(), ElementsAre("in"));
    EXPECT_THAT(NextLines(), ElementsAre());

    // A quarter turn swaps the extents: x now ends at 12, short of the thing's edge at 12.5, and y
    // at 5 + 4 = 9.
    view->SetRoll(90);
    EXPECT_NEAR(view->object->FromWorld(thing->WorldPosition()).y, -150, 0.01f);
    EXPECT_NEAR(view->Seen().max.y, 9, 0.01f);
    EXPECT_THAT(NextLines(), ElementsAre("out"));
}

TEST_F(WorldTest, ShapesMeetByTheirFormHoweverTheViewIsTurned) {
    struct Case {
        OverlapShape::Form first, second;
        Placement place;
        bool meets;
    };
    // A box corner at (1, 1) is 1.27 from a circle's centre at (1.9, 1.9), beyond its radius of 1,
    // but 0.99 from one at (1.7, 1.7). Scale 2 makes the radii 1 + 2 = 3, more than 2.9.
    const Case cases[] = {{Box, Box, {.at = {1.9f, 1.9f}, .size = {2, 2}}, true},
                          {Box, Box, {.at = {2.1f, 0}, .size = {2, 2}}, false},
                          {Box, Circle, {.at = {1.9f, 1.9f}, .size = {2, 2}}, false},
                          {Box, Circle, {.at = {1.7f, 1.7f}, .size = {2, 2}}, true},
                          {Circle, Circle, {.at = {1.5f, 1.5f}, .size = {2, 2}}, false},
                          {Circle, Circle, {.at = {2.9f, 0}, .size = {2, 2}, .scale = 2}, true},
                          {Box, Box, {.at = {0, 2.9f}, .size = {4, 1}, .rotation = 90}, true}};
    view->SetRoll(30);
    for (const Case& one : cases) {
        auto first = AddThing("A", one.first, {.size = {2, 2}});
        AddThing("B", one.second, one.place);
        RunFrames();
        EXPECT_EQ(!first->Touching().empty(), one.meets) << &one - cases;
        view->world->DestroyChildren();
        RunFrames();
    }
}

TEST_F(WorldTest, AMeetingIsToldOnceAndEndsByMovingHidingOrDestroying) {
    auto car = AddThing("A", Box, {.size = {2, 2}});
    auto other = AddThing("B", Box, {.at = {1, 0}, .size = {2, 2}})->object;
    // The bumper overlaps the car between -1 and -0.5, but no line is expected for a shape and its
    // owner.
    AddThing("Bumper", Box, {.at = {-1.5f, 0}, .size = {2, 2}})->owner = car->object;
    EXPECT_THAT(NextLines(), ElementsAre("A+B", "B+A"));
    EXPECT_THAT(NextLines(), ElementsAre());
    EXPECT_THAT(Overlaps::In(view->world, {{1.5f, 0}, {9, 1}}), ElementsAre(other->Get<OverlapShape>()));

    other->at.x = 3;
    EXPECT_THAT(NextLines(), ElementsAre("A-B", "B-A"));
    other->at.x = 1;
    NextLines();
    other->Hide();
    // Hiding tells both sides without waiting for a frame. The log is not emptied here, so the
    // next NextLines returns these two lines again, ahead of the new ones.
    EXPECT_THAT(log->lines, ElementsAre("B-A", "A-B"));
    other->Show();
    EXPECT_THAT(NextLines(), ElementsAre("B-A", "A-B", "A+B", "B+A"));
    other->Destroy();
    EXPECT_THAT(NextLines(), ElementsAre("B-A", "A-B"));
}

TEST_F(WorldTest, AShotThatHidesItselfHitsOneTargetWhichHearsOfItInOrder) {
    auto shot = AddThing("S", Circle, {.size = {2, 2}});
    shot->entered += {shot->object, &Object::Hide};
    AddThing("A", Box, {.at = {1, 0}, .size = {1, 1}});
    AddThing("B", Box, {.at = {-1, 0}, .size = {1, 1}});
    // B overlaps the shot too but is never told, as the shot hides on meeting A. A still hears of
    // the coming before either side hears of the leaving.
    EXPECT_THAT(NextLines(), ElementsAre("S+A", "A+S", "S-A", "A-S"));
}

}  // namespace
