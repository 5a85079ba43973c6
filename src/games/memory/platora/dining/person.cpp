/*
 * Puts a person together from pictures of one size laid over each other, and gives the movements
 * as named animator states. All three faces are there from the start; a state changes the face by
 * alpha, so no picture is swapped. AddCook() builds on AddPerson(), adds two arms, and gives "Nod"
 * and "Jump" tracks that lift them as well.
 */
#include "games/memory/platora/dining/person.h"

#include "engine/animation/animator.h"
#include "engine/canvas/picture.h"

namespace {

constexpr Vec2 SIZE{160, 222};
constexpr Vec2 BOWED{0, -10};
constexpr Vec2 LEAPT{0, 16};

/// With that face for so long.
std::vector<Track> Wearing(const char* face, float seconds, std::vector<Track> tracks) {
    // Equal keys hold the alpha for all of `seconds`, so the face outlasts a shorter movement: a
    // nod is over at 0.6 s, its glad face at 1 s.
    tracks.push_back(Track::Alpha({{0, 0}, {seconds, 0}}).On("Calm"));
    tracks.push_back(Track::Alpha({{0, 1}, {seconds, 1}}).On(face));
    return tracks;
}

// It ends at the angle it began with, so the loop has no jerk. "Content" holds its face for the
// same 3.6 s.
Track Swaying() { return Track::Rotation({{0, -1.5f}, {1.8f, 1.5f}, {3.6f, -1.5f}}); }

Track Nodding() { return Track::Offset({{0, {}}, {0.15f, BOWED}, {0.3f, {}}, {0.45f, BOWED}, {0.6f, {}}}); }

Track Jumping() {
    return Track::Offset({{0, {}},
                          {0.1f, BOWED},
                          {0.3f, LEAPT},
                          {0.5f, BOWED},
                          {0.7f, LEAPT},
                          {0.9f, BOWED},
                          {1.1f, LEAPT},
                          {1.3f, {}}});
}

void AddFace(Ref<Object> person, const std::string& name, const std::string& image, float alpha) {
    AddPicture(person, name, image, {.size = SIZE})->color.a = alpha;
}

/// It hangs down behind the body until it is lifted by so many degrees.
void AddArm(Ref<Object> cook, const std::string& name, float side) {
    // The pivot near the lower end of the picture is the shoulder. `side` is -1 or 1 and mirrors
    // both the place and the turn.
    AddPicture(cook, name, "./art/people/arm.svg",
               {.at = {side * 48, -58}, .size = {56, 144}, .pivot = Vec2(0.5f, 0.14f), .rotation = side * 175})
        ->object->SendToBack();
}

Track Lifting(const char* arm, float degrees, float seconds) {
    // `seconds` must be above 0.45 to keep the keys in order; with 1 the arm stays up from 0.2 to
    // 0.75.
    return Track::Rotation({{0, 0}, {0.2f, degrees}, {seconds - 0.25f, degrees}, {seconds, 0}}).On(arm);
}

}  // namespace

// The size and pivot in `where` are replaced, so a caller sets the place and the scale.
Ref<Animator> AddPerson(Ref<Object> parent, std::string name, std::string image, Placement where) {
    where.size = SIZE;
    where.pivot = Vec2(0.5f, 0);
    auto person = parent->AddChild(std::move(name), where);
    AddPicture(person, "Body", std::move(image), {.size = SIZE});
    AddFace(person, "Calm", "./art/people/calm.svg", 1);
    AddFace(person, "Glad", "./art/people/glad.svg", 0);
    AddFace(person, "Sorry", "./art/people/sorry.svg", 0);

    auto animator = person->Add<Animator>();
    animator->AddState("Sway", {.loop = true, .tracks = {Swaying()}});
    animator->AddState("Content", {.loop = true, .tracks = Wearing("Glad", 3.6f, {Swaying()})});
    animator->AddState("Nod", {.next = "Sway", .tracks = Wearing("Glad", 1, {Nodding()})});
    animator->AddState("Jump", {.next = "Content", .tracks = Wearing("Glad", 1.3f, {Jumping()})});
    return animator;
}

Ref<Animator> AddCook(Ref<Object> parent, Placement where) {
    auto cook = AddPerson(parent, "Cook", "./art/people/cook.svg", where);
    AddArm(cook->object, "LeftArm", -1);
    AddArm(cook->object, "RightArm", 1);
    cook->AddState("Nod", {.next = "Sway", .tracks = Wearing("Glad", 1, {Nodding(), Lifting("RightArm", 165, 1)})});
    cook->AddState(
        "Jump",
        {.next = "Sway",
         .tracks = Wearing("Glad", 1.5f, {Jumping(), Lifting("RightArm", 155, 1.5f), Lifting("LeftArm", -155, 1.5f)})});
    cook->AddState(
        "Shake",
        {.next = "Sway",
         .tracks = Wearing("Sorry", 2, {Track::Rotation({{0, 0}, {0.15f, 6}, {0.4f, -6}, {0.65f, 6}, {0.8f, 0}})})});
    return cook;
}
