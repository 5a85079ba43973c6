/*
 * Checks how anchors, pivots, turns and mirrored scales make world bounds out of a placement, how
 * a world position is carried back into a parent's terms, and how siblings are ordered and found.
 * The expected values can be worked out by hand from simple parents.
 */
#include "engine/core/object.h"
#include "tests/support/engine_fixture.h"

namespace {

using Places = EngineFixture;

void ExpectNear(Vec2 actual, Vec2 expected) {
    EXPECT_NEAR(actual.x, expected.x, 0.01f);
    EXPECT_NEAR(actual.y, expected.y, 0.01f);
}

}  // namespace

TEST_F(Places, AnchorsPlaceAndStretchAChild) {
    struct Case {
        Placement placement;
        Rect expected;
    };
    auto parent = scene->AddChild("Parent", {.size = {400, 200}});
    // The parent spans -200 to 200 by -100 to 100. In the second case the child's top left corner
    // is (-200, 100) + (10, -10) = (-190, 90), so the pivot follows the anchor unless one is
    // given. Along a stretched side the size is added to the parent's: 400 - 20 = 380.
    for (const Case& c : {
             Case{{.at = {10, 0}, .size = {40, 20}}, {{-10, -10}, {30, 10}}},
             Case{{.at = {10, -10}, .size = {40, 20}, .anchors = Anchors::TopLeft}, {{-190, 70}, {-150, 90}}},
             Case{{.size = {-20, 30}, .anchors = Anchors::BottomEdge}, {{-190, -100}, {190, -70}}},
             Case{Filling({.left = 1, .top = 2, .right = 3, .bottom = 4}), {{-199, -96}, {197, 98}}},
             Case{{.size = {40, 20}, .pivot = Vec2{0, 0}, .rotation = 90}, {{-20, 0}, {0, 40}}},
         }) {
        Rect bounds = parent->AddChild("Child", c.placement)->WorldBounds();
        ExpectNear(bounds.min, c.expected.min);
        ExpectNear(bounds.max, c.expected.max);
    }
}

TEST_F(Places, WorldPositionsGoThroughTurnedAndMirroredParents) {
    auto parent = scene->AddChild("Parent", {.at = {5, 0}, .size = {100, 100}, .rotation = 90});
    parent->scale = {-2, 2, 1};
    auto child = parent->AddChild("Child", {.at = {-10, 3}, .anchors = Anchors::Right});
    // The right anchor (50, 0) plus (-10, 3) is (40, 3); scaled (-80, 6), turned (-6, -80), moved
    // by 5 (-1, -80).
    ExpectNear(Vec2(child->WorldPosition()), {-1, -80});

    child->SetWorldPosition({5, 20, 0});
    // The same steps backwards: (0, 20) from the parent, turned back (20, 0), unscaled (-10, 0),
    // less the anchor's 50.
    ExpectNear(child->at, {-60, 0});
}

TEST_F(Places, ANewParentCanKeepThePlaceWhereTheObjectIsSeen) {
    auto from = scene->AddChild("From", {.at = {100, 0}, .size = {200, 100}, .scale = 2});
    auto to = scene->AddChild("To", {.at = {0, 50}, .size = {30, 30}, .scale = 0.5f, .rotation = 90});
    auto child = from->AddChild("Child", Filling(Margins::All(10)));
    Rect before = child->WorldBounds();

    child->SetParent(to, Object::Keep::WorldPlace);
    ExpectNear(child->WorldBounds().min, before.min);
    ExpectNear(child->WorldBounds().max, before.max);
    // An object cannot go under its own child, as that would close the tree into a ring.
    EXPECT_THROW(to->SetParent(child), std::logic_error);
}

TEST_F(Places, SiblingsCanBeReorderedAndFoundByPath) {
    auto first = scene->AddChild("Row");
    auto second = scene->AddChild("Row");
    auto text = second->AddChild("Text", {.active = false});
    // The first Row has no Text, so the search must go on to the second one; being inactive does
    // not hide an object from it.
    EXPECT_TRUE(scene->Find("Row/Text") == text);
    EXPECT_FALSE(scene->Find("Text"));

    first->BringToFront();
    EXPECT_EQ(first->SiblingIndex(), 1);
    first->SendToBack();
    EXPECT_EQ(second->SiblingIndex(), 1);
}
