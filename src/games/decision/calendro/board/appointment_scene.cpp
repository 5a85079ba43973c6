/*
 * Builds the small stage and plays one answer on it, from fade-in to fade-out. The caller runs
 * Arrive, then either Meet or WaitInVain, then Leave, and does the waiting in between itself,
 * since Meet and WaitInVain merely start things. The stage is built once and reused, so Arrive
 * sets again what an earlier answer has changed. Whether the other person is active records that
 * the answer was right, and Leave reads it to choose the way out.
 */
#include "games/decision/calendro/board/appointment_scene.h"

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/clip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/chance.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/people/distinct_looks.h"
#include "gameframework/people/face_resources.h"
#include "gameframework/people/game_nmra_character.h"
#include "games/decision/calendro/board/waving_arm.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

constexpr float FIGURE_HEIGHT = 10;
// Where the player's figure comes from, stops and goes to; where the other waits and goes to.
constexpr Vec2 t_start{-720, FIGURE_HEIGHT};
constexpr Vec2 t_stop{-170, FIGURE_HEIGHT};
// The stage is 1200 wide, so 720 from its middle is 120 past the edge, where Clip cuts the figure
// off.
constexpr Vec2 t_end{720, FIGURE_HEIGHT};
constexpr Vec2 t_start2{170, FIGURE_HEIGHT};
// From 170 to 1060 is 890, just as from -170 to 720. With equal time and linear easing the two
// stay 340 apart and walk in step.
constexpr Vec2 t_end2{1060, FIGURE_HEIGHT};
constexpr TweenOptions WALKING{.ease = Ease::Linear};

/// What the other person wears: never the same as the player's figure.
std::string ClothesFor(const TaskData& task, const std::string& taken) {
    if (task.IsAtADoctors()) return Face_resources::DOCTORS_COAT;
    const Face_resources& faces = Face_resources::Packaged();
    Face_resources::Pictures wardrobe = task.b_otherMale ? faces.m_clothes : faces.f_clothes;
    // Erased from a copy, so the packaged list keeps the picture.
    std::erase(wardrobe, taken);
    return Chance::OneOf(wardrobe);
}

/// Whatever the player's figure wears, its scarf tells who it is.
void AddScarf(Ref<Game_NMRA_Character> person) {
    auto scarf = AddPicture(person->pos, "Scarf", "./art/scarf.svg", Filling())->object;
    // Directly after the clothes, so that it is drawn over them but under whatever follows.
    scarf->SetSiblingIndex(person->clothes->object->SiblingIndex() + 1);
}

void AddJoy(Ref<Game_NMRA_Character> person) {
    auto animator = person->pos->Add<Animator>();
    animator->AddState("Stand");
    animator->AddState("Jump", {.tracks = {Track::Offset({{0.6f, {}},
                                                          {0.75f, {0, 44}, Ease::Out},
                                                          {0.9f, {}, Ease::In},
                                                          {1.05f, {0, 30}, Ease::Out},
                                                          {1.2f, {}, Ease::In}})}});
}

/// In the hand between the two, from which it is passed over in an arc.
Ref<Picture> AddGift(Ref<Game_NMRA_Character> giver) {
    auto gift =
        AddPicture(giver->object, "Gift", "",
                   {.at = {128, 0}, .size = {150, 250}, .anchors = Anchors::Bottom, .pivot = Vec2(0.5f, 0.25f)});
    auto animator = gift->object->Add<Animator>();
    animator->AddState("Held");
    // These offsets are in the giver's scale of 0.72, in which the 340 between the two are about
    // 472. From 128 beside the giver the gift comes to 344, which is 128 short of the other.
    animator->AddState("Passed", {.tracks = {Track::Offset({{0.1f, {}}, {0.35f, {108, 70}}, {0.6f, {216, 0}}})}});
    return gift;
}

}  // namespace

Routine AppointmentScene::Arrive(TaskData task) {
    background->image = task.BackgroundImage();
    occasion->image = task.OccasionImage();
    occasion->object->SetActive(!occasion->image.empty());
    met->image = task.MetImage();
    // Clear again for each answer, because Meet fades it in.
    met->color.a = 0;
    gift->image = task.GiftImage();
    DressUnlike(mSelf, Chance::Hits(0.5f), {});
    // Must come after mSelf has been dressed, as it is told to differ from that figure.
    DressUnlike(mOther, task.b_otherMale, std::span(&mSelf, 1));
    mOther->clothes->image = ClothesFor(task, mSelf->clothes->image);
    mSelf->object->at = t_start;
    mOther->object->at = t_start2;
    // A wrong answer leaves the player's figure alone on the stage.
    mOther->object->SetActive(task.b_correct);
    caption->Say(task.Text());
    object->Show();

    Tween fade = Tween::Fade(object, 1, 0.5f);
    co_await fade;
    Tween walk = Tween::Move(mSelf->object, t_stop, 1, WALKING);
    co_await walk;
}

// Waits for nothing. The longest part is the wave with 1.95 seconds, which fits into the two
// seconds that the caller lets pass before Leave.
void AppointmentScene::Meet() {
    for (const auto& arm : arms) arm->Wave();
    for (const auto& person : {mSelf, mOther}) person->pos->Get<Animator>()->Play("Jump");
    gift->Get<Animator>()->Play("Passed");
    Tween::Fade(met->object, 1, 0.4f);
}

void AppointmentScene::WaitInVain() { waiting->Show(); }

Routine AppointmentScene::Leave() {
    waiting->Hide();
    Tween::Move(mOther->object, t_end2, 1, WALKING);
    // On to the right with the other one, or back to where it came from if nobody was there.
    Tween walk = Tween::Move(mSelf->object, mOther->object->IsActive() ? t_end : t_start, 1, WALKING);
    co_await walk;
    Tween fade = Tween::Fade(object, 0, 0.5f);
    co_await fade;
    object->Hide();
}

Ref<AppointmentScene> AddAppointmentScene(Ref<Object> playArea) {
    auto panel = AddWash(playArea, "AnswerScene", Palette::Veil.WithAlpha(0.25f))->object;
    panel->Hide();
    // The state in which Leave ends as well, so Arrive can fade in from it each time.
    panel->Add<OpacityGroup>()->alpha = 0;
    auto frame = AddShape(panel, "Frame", Palette::White, Measure::PANEL_RADIUS + 12,
                          {.at = {0, -90}, .size = {1224, 744}, .scale = 0.88f})
                     ->object;
    auto stage = frame->AddChild("Stage", Filling(Margins::All(12)));
    stage->Add<Clip>()->radius = Measure::PANEL_RADIUS;

    auto scene = panel->Add<AppointmentScene>();
    scene->background = AddShape(stage, "Place", Color::White, 0, Filling());
    scene->occasion = AddShape(stage, "Occasion", Color::White, 0, Filling());
    scene->met = AddShape(stage, "Met", Color::White, 0, Filling());
    scene->mOther = AddStandingPerson(stage, "Other", {.scale = 0.72f});
    // Added after the other person, so the player's figure is drawn in front.
    scene->mSelf = AddStandingPerson(stage, "Self", {.scale = 0.72f});
    AddScarf(scene->mSelf);
    scene->arms = {AddWavingArm(scene->mSelf, -1), AddWavingArm(scene->mOther, 1)};
    for (const auto& person : {scene->mSelf, scene->mOther}) AddJoy(person);
    scene->gift = AddGift(scene->mSelf);
    scene->waiting =
        AddPicture(stage, "Waiting", "./art/waiting.svg", {.at = {16, 76}, .size = {200, 180}, .active = false})
            ->object;
    AddEntrance(scene->waiting, 0.3f)->fromScale = 0.5f;
    scene->i_answer = AddAnswerMark(stage, {.at = {0, 256}, .size = {150, 150}});
    // A child of the frame and not of the stage, as it sits below the lower edge, where Clip would
    // cut it off.
    scene->caption = AddInstruction(frame, {.at = {0, -56}, .anchors = Anchors::Bottom});
    return scene;
}
