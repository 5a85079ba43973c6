/*
 * Builds people as stacked pictures on one holder and animates them. AddPerson makes the empty
 * layers, and AddStandingPerson adds hands and legs behind them along with a component that swings
 * the legs when the figure moves. Blinking runs as a routine started at each showing, and it
 * switches between the two eye pictures set by SetEyes.
 */
#include "gameframework/people/game_nmra_character.h"

#include <cmath>
#include <utility>

#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"

namespace {

/// Swings two legs for as long as its object moves.
class Stride : public Component {
public:
    Ref<Object> leftLeg, rightLeg;

    // Without this, a figure that starts away from 0 would seem to have moved in its first frame.
    void WhenStarted() override { lastX = object->WorldPosition().x; }

    void AfterFrame() override {
        // While time stands still, the legs keep their pose instead of dropping to rest.
        if (Clock::FrameTime() == 0) return;
        const float x = object->WorldPosition().x;
        // The exchange stores the new position and yields the old one. If they are equal, the time
        // returns to 0, and since sin(0) is 0 the legs hang straight.
        time = std::exchange(lastX, x) != x ? time + Clock::FrameTime() : 0;
        // Swings up to 16 degrees either way; a full cycle takes 2π/12, about 0.52 seconds.
        leftLeg->rotation = 16 * std::sin(12 * time);
        rightLeg->rotation = -leftLeg->rotation;
    }

private:
    float lastX = 0;
    float time = 0;
};

Ref<Picture> AddLimb(Ref<Object> pos, std::string name, const std::string& picture, const Placement& placement) {
    auto limb = AddPicture(pos, std::move(name), "gameframework/people/art/" + picture + ".svg", placement);
    limb->takesTouches = false;
    // Each new limb goes behind all that came before, so the legs end up behind the hands, and the
    // hands behind the body.
    limb->object->SendToBack();
    return limb;
}

}  // namespace

void Game_NMRA_Character::SetSkinColor(Color color) {
    for (const Ref<Picture>& part : {body, face, nose, hands}) {
        if (part) part->color = color;
    }
}

void Game_NMRA_Character::SetEyes(std::string open, std::string closed) {
    eyes->image = eyes_open = std::move(open);
    eyes_blink = std::move(closed);
}

void Game_NMRA_Character::RandomizeBody(bool isMale) {
    pos->SetScale(isMale ? Chance::Between(0.95f, 1.0f) : Chance::Between(0.9f, 0.95f));
    // Up to 50 to either side. Size and place are set afresh, so repeated calls do not add up.
    pos->at = {Chance::Between(-50, 50), 0};
}

void Game_NMRA_Character::WhenShown() {
    // A figure hidden during the tenth of a second of a blink could otherwise return with closed
    // eyes.
    eyes->image = eyes_open;
    StartRoutine(BlinkEyes());
}

Routine Game_NMRA_Character::BlinkEyes() {
    while (true) {
        co_await Seconds(Chance::Between(3.0f, 5.0f));
        eyes->image = eyes_blink;
        co_await Seconds(0.1f);
        eyes->image = eyes_open;
    }
}

Ref<Game_NMRA_Character> AddPerson(Ref<Object> parent, std::string name, Placement placement) {
    placement.size = Game_NMRA_Character::SIZE;
    auto figure = parent->AddChild(std::move(name), placement);
    auto person = figure->Add<Game_NMRA_Character>();
    person->pos = figure->AddChild("Pos", {.size = placement.size, .anchors = Anchors::Bottom});
    const auto layer = [&](std::string part) {
        auto picture = AddPicture(person->pos, std::move(part), "", Filling());
        picture->takesTouches = false;
        return picture;
    };
    // The order of these calls is the drawing order, from back to front: the beard lies under the
    // mouth, and the glasses lie over everything. Layers() lists the same order.
    person->hair_back = layer("HairBack");
    person->body = layer("Body");
    person->clothes = layer("Clothes");
    person->face = layer("Face");
    person->eyes = layer("Eyes");
    person->facehair = layer("Beard");
    person->mouth = layer("Mouth");
    person->nose = layer("Nose");
    person->hair_front_F = layer("LongHair");
    person->hair_front_M = layer("ShortHair");
    person->glasses = layer("Glasses");
    return person;
}

Ref<Game_NMRA_Character> AddStandingPerson(Ref<Object> parent, std::string name, const Placement& placement) {
    auto person = AddPerson(parent, std::move(name), placement);
    // Hangs a limb by its top edge, 10 above the figure's lower edge, so a leg of 210 reaches 200
    // below it.
    const auto hanging = [](float x, Vec2 size) {
        return Placement{.at = {x, 10}, .size = size, .anchors = Anchors::Bottom, .pivot = Vec2(0.5f, 1)};
    };
    person->hands = AddLimb(person->pos, "Hands", "hands", hanging(0, {320, 56}));
    auto stride = person->object->Add<Stride>();
    stride->leftLeg = AddLimb(person->pos, "LeftLeg", "leg", hanging(-37, {80, 210}))->object;
    // Both legs use one picture, mirrored for the left.
    stride->leftLeg->scale.x = -1;
    stride->rightLeg = AddLimb(person->pos, "RightLeg", "leg", hanging(37, {80, 210}))->object;
    return person;
}
