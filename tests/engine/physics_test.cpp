/*
 * Drives bodies, shapes and triggers through simulated frames and checks where they end up and
 * what their contact events report. A diary component subscribes to those events and turns each
 * beginning and end into a line of text, so that a test compares the order as well as the content.
 * It has to be subscribed before the frames run, or it misses what they tell.
 */
#include <gmock/gmock.h>

#include "engine/core/clock.h"
#include "engine/physics/body.h"
#include "engine/physics/body_shape.h"
#include "engine/world/world_view.h"
#include "tests/support/engine_fixture.h"

namespace {

/// Writes down the beginnings and ends of contacts.
class ContactDiary : public Component {
public:
    std::vector<std::string> lines;
    int stays = 0;
    Vec2 point;

    void Follow(ContactEvents& events, const std::string& who) {
        // The text bound here reaches Note as its first argument, ahead of the contact that the
        // event supplies.
        events.began += {this, &ContactDiary::Note, who + " meets "};
        events.ended += {this, &ContactDiary::Note, who + " leaves "};
        events.stayed += {this, &ContactDiary::Stay};
    }

private:
    void Note(const std::string& what, Contact contact) {
        // The reference may be empty when the contact is told, so the name is read only if it
        // still holds.
        lines.push_back(what + (contact.other ? contact.other->name : "what has gone"));
        point = contact.point;
    }
    void Stay() { ++stays; }
};

class PhysicsTest : public EngineFixture {
protected:
    Ref<Body> AddBall(Vec2 at, Ref<Object> parent = {}) {
        // A size of 2 by 2 gives the circle a radius of 1.
        auto ball = AddSolid(parent ? parent : world, "Ball", {.at = at, .size = {2, 2}}, BodyShape::Form::Circle);
        return ball->object->Add<Body>();
    }

    const Ref<Object> world = AddWorldView(scene, "View", 30, {.size = {600, 600}})->world;
    const Ref<ContactDiary> diary = scene->Add<ContactDiary>();
};

TEST_F(PhysicsTest, AForceLastsForOneWholeStepAndNothingMovesWhileTimeStands) {
    auto ball = AddBall({});
    ball->gravity = 0;
    ball->mass = 2;
    ball->AddForce({60, 0});
    RunFrames(2);
    // 60 / 2 = 30 per second squared, over one frame of 1/30 second, makes 1. A force that lasted
    // into the second frame would make 2.
    EXPECT_NEAR(ball->velocity.x, 1, 1e-4);

    const Vec2 place = ball->object->at;
    Clock::SetTimeScale(0);
    for (int frame = 0; frame < 5; ++frame) {
        ball->AddForce({60, 0});
        RunFrames();
    }
    EXPECT_EQ(ball->object->at, place);
    Clock::SetTimeScale(1);
    RunSeconds(1);
    // The forces added while time stood are not saved up: the ball covers only the 1 unit that its
    // earlier speed gives.
    EXPECT_NEAR(ball->object->at.x, place.x + 1, 1e-3);
}

TEST_F(PhysicsTest, OnlyADynamicBodyFallsAndOneThatIsOffStands) {
    for (auto [kind, place] : {std::pair(Body::Kind::Dynamic, Vec2(1, -4.95f)),
                               std::pair(Body::Kind::Kinematic, Vec2(1, 0)), std::pair(Body::Kind::Off, Vec2())}) {
        auto ball = AddBall({});
        ball->kind = kind;
        ball->velocity.x = 1;
        RunSeconds(1);
        EXPECT_LT(glm::distance(ball->object->at, place), 0.01f);
        ball->object->Destroy();
    }
}

TEST_F(PhysicsTest, ABallComesToRestOnAChainAndBothItsShapeAndItsBodyAreTold) {
    auto shifted = world->AddChild("Shifted", {.at = {0, -11}});
    AddSolid(shifted, "Floor", {}, BodyShape::Form::Chain)->points = {{-5, 0}, {0, 0}, {5, 0}};
    auto ball = AddBall({2, 3}, shifted);
    diary->Follow(ball->Get<BodyShape>()->contacts, "shape");
    diary->Follow(ball->contacts, "body");
    RunSeconds(2);
    // The floor lies at 0 within the shifted parent, so a ball of radius 1 rests at 1. The contact
    // point is in world units, hence -11.
    EXPECT_NEAR(ball->object->at.y, 1, 0.03);
    EXPECT_LT(glm::distance(diary->point, {2, -11}), 0.05f);
    EXPECT_GT(diary->stays, 60);
    EXPECT_EQ(ball->Get<BodyShape>()->Touching().size(), 1u);

    shifted->Find("Floor")->Hide();
    RunFrames();
    EXPECT_THAT(diary->lines, testing::ElementsAre("shape meets Floor", "body meets Floor", "shape leaves Floor",
                                                   "body leaves Floor"));
}

TEST_F(PhysicsTest, AChildsTriggerFollowsAMirroredBodyIntoAnotherTrigger) {
    auto ball = AddBall({});
    ball->gravity = 0;
    // The tail sits at -4; a scale of -1 mirrors it to 4, into the zone, and 1 takes it out again.
    diary->Follow(AddTrigger(ball->object, "Tail", {.at = {-4, 0}, .size = {2, 1}})->contacts, "tail");
    AddTrigger(world, "Zone", {.at = {4, 0}, .size = {1, 1}});
    RunFrames(2);
    EXPECT_THAT(diary->lines, testing::IsEmpty());
    for (float facing : {-1.0f, 1.0f}) {
        ball->object->scale.x = facing;
        RunFrames(2);
    }
    EXPECT_THAT(diary->lines, testing::ElementsAre("tail meets Zone", "tail leaves Zone"));
}

TEST_F(PhysicsTest, WhatAHandlerHidesIsMetOnlyOnce) {
    auto ball = AddBall({});
    AddTrigger(ball->object, "Halo", {.size = {2, 2}});
    auto coin = AddTrigger(world, "Coin", {.size = {1, 1}});
    // The ball's circle and its halo both overlap the coin, yet the body must report one beginning
    // and one end.
    coin->contacts.began += {coin->object, &Object::Hide};
    diary->Follow(ball->contacts, "body");
    RunFrames(3);
    EXPECT_THAT(diary->lines, testing::ElementsAre("body meets Coin", "body leaves Coin"));
}

}  // namespace
