/*
 * Shows one person's place in the row: a figure or its silhouette, with tags, a hint, a mood and
 * an answer mark. AddPersonSlot builds it invisible; Seat gives it a look, resets what the last
 * person left and fades it in. After that the game switches modes and texts, until MakeRoom sinks
 * the figure or Leave fades the whole slot. The animators are driven by the flags "speaking" and
 * "beckoning".
 */
#include "games/memory/namora/stage/game_nmra_answer_character.h"

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/clip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/people/face_resources.h"
#include "shell/kit/kit.h"

namespace {

/// By mood, from −2 to 2.
constexpr const char* MOOD_IMAGES[] = {"./art/mood_sad.svg", "./art/mood_unsure.svg", "", "./art/mood_glad.svg",
                                       "./art/mood_delighted.svg"};
constexpr Vec2 BESIDE_THE_CHIN{116, -36};
// Shared by the sinking, the wait for it and the fades, so that they end together.
constexpr float STEP_SECONDS = 0.3f;
/// How far up a figure stands whose tag has two lines, so that its shoulders are seen.
constexpr float ABOVE_TWO_LINES = 52;

/// Comes up from below with a small bounce, and nods with the head alone while it speaks.
void AddMoves(Ref<Object> avatar) {
    // Each part of the head gets the same track: down 9 and back within half a second, then rest
    // until 1.4. Parts not listed stay still.
    std::vector<Track> nod;
    for (const char* part :
         {"HairBack", "Face", "Eyes", "Beard", "Mouth", "Nose", "LongHair", "ShortHair", "Glasses"}) {
        nod.push_back(Track::Offset({{0, {0, 0}}, {0.2f, {0, -9}}, {0.5f, {0, 0}}, {1.4f, {0, 0}}})
                          .On(std::string("Pos/") + part));
    }
    auto moves = avatar->Add<Animator>();
    moves->AddState("Still");
    // Overshoots by 14 and settles at 0.42 seconds. Nodding starts from "Still", so a figure that
    // is told to speak while rising finishes its rise first.
    moves->AddState("Rise", {.next = "Still",
                             .tracks = {Track::Offset({{0, {0, -300}}, {0.3f, {0, 14}, Ease::Out}, {0.42f, {0, 0}}})}});
    // Has no next state, so the figure stays down until Seat plays "Rise".
    moves->AddState("Sink", {.tracks = {Track::Offset({{0, {0, 0}}, {STEP_SECONDS, {0, -360}, Ease::In}})}});
    moves->AddState("Nod", {.loop = true, .tracks = nod});
    moves->AddTransition("Still", "Nod", When::Bool("speaking"));
    moves->AddTransition("Nod", "Still", When::Bool("speaking", false));
}

void AddBeckoning(Ref<Object> question) {
    auto moves = question->Add<Animator>();
    // Sets the size back to 1, in case the beckoning stops halfway through a swell.
    moves->AddState("Still", {.tracks = {Track::Scale({{0, 1}})}});
    moves->AddState("Beckon", {.loop = true, .tracks = {Track::Scale({{0, 1}, {0.5f, 1.12f}, {1, 1}})}});
    moves->AddTransition("Still", "Beckon", When::Bool("beckoning"));
    moves->AddTransition("Beckon", "Still", When::Bool("beckoning", false));
}

/// A white tag that is as high as its text.
Ref<Label> AddTag(Ref<Object> slot, std::string name, const TextStyle& style, Placement placement) {
    placement.size.x = Game_NMRA_AnswerCharacter::PITCH - Measure::GAP;
    placement.anchors = Anchors::Bottom;
    // Hidden until WriteTag gives it a text.
    placement.active = false;
    auto tag = AddColumn(slot, std::move(name), placement, {.stretch = true, .padding = {12, 14, 12, 14}});
    auto ground = tag->Add<Picture>();
    ground->radius = Measure::INNER_RADIUS;
    ground->takesTouches = false;
    return AddValue(tag, "Text", "", style);
}

void WriteTag(Ref<Label> label, const std::string& text) {
    label->text = text;
    // The label's parent is the tag itself, so an empty text hides the white ground too.
    label->object->Parent()->SetActive(!text.empty());
}

}  // namespace

void Game_NMRA_AnswerCharacter::Seat(Ref<Game_NMRA_Character> look) {
    Face_resources::CloneCharacter(look, avatar, true);
    // Read after the cloning, as it has to be the new person's own mouth; SetEmo puts it back when
    // the mood is not bad.
    smile = avatar->mouth->image;
    // Both marks stay by their own person, wherever in the slot that one stands. The mood is seen once the other fades.
    const float middle = avatar->pos->at.x * avatar->object->scale.x;
    emoticon->object->at = mark->object->at = {middle + BESIDE_THE_CHIN.x, BESIDE_THE_CHIN.y};
    nameWanted->at.x = middle;
    // A silhouette may have left the figure inactive, so it is switched on before its animator
    // plays.
    SetMode(FACE);
    avatar->Get<Animator>()->Play("Rise");
    SetEmo(0);
    SetProfile("");
    hintTextAlpha->alpha = 0;
    // Starts from nothing even if the slot is still in view, as it is when the faces follow the
    // names.
    Tween::Fade(object, 0, 0);
    Tween::Fade(object, 1, STEP_SECONDS);
}

Routine Game_NMRA_AnswerCharacter::MakeRoom() {
    SetProfile("");
    avatar->Get<Animator>()->Play("Sink");
    // Lasts as long as "Sink", so the caller may seat the next person as soon as this returns.
    co_await Seconds(STEP_SECONDS);
}

void Game_NMRA_AnswerCharacter::Leave() { Tween::Fade(object, 0, STEP_SECONDS); }

void Game_NMRA_AnswerCharacter::SetMode(Mode mode) {
    // Exactly one of the figure and the silhouette is active.
    avatar->object->SetActive(mode == FACE);
    question->SetActive(mode == QUESTION);
}

void Game_NMRA_AnswerCharacter::Beckon(bool on) {
    // Both signs get the flag, whichever of them the current phase shows.
    for (const Ref<Object>& sign : {nameWanted, question}) sign->Get<Animator>()->SetBool("beckoning", on);
}

void Game_NMRA_AnswerCharacter::SetSpeaking(bool speaking) { avatar->Get<Animator>()->SetBool("speaking", speaking); }

void Game_NMRA_AnswerCharacter::SetMemoryText(const std::string& text) {
    WriteTag(memoryText, text);
    question->at.y = text.find('\n') != std::string::npos ? ABOVE_TWO_LINES : 0;
}

void Game_NMRA_AnswerCharacter::SetProfile(const std::string& text) { WriteTag(profile, text); }

// Takes −2 to 2, which + 2 turns into places 0 to 4 of MOOD_IMAGES. It also clears the memory tag,
// so a face that is answered rightly loses its job and country until the profile comes.
void Game_NMRA_AnswerCharacter::SetEmo(int state) {
    SetMemoryText("");
    avatar->mouth->image = state < 0 ? "./art/mouth_let_down.svg" : smile;
    emoticon->image = MOOD_IMAGES[state + 2];
    // Mood 0 has no picture, so the object is hidden.
    emoticon->object->SetActive(state != 0);
}

void Game_NMRA_AnswerCharacter::EveryFrame() {
    // Moves by the frame's time, so the hint takes a second to appear or vanish in full.
    hintTextAlpha->alpha = MoveTowards(hintTextAlpha->alpha, showHint ? 1 : 0, Clock::FrameTime());
}

Ref<Game_NMRA_AnswerCharacter> AddPersonSlot(Ref<Object> row, std::string name) {
    constexpr Vec2 FIGURE = Game_NMRA_Character::SIZE;
    auto place = AddBox(row, std::move(name), Color::Clear, 0,
                        {.size = {Game_NMRA_AnswerCharacter::PITCH - Measure::GAP, FIGURE.y}, .pivot = Vec2(0.5f, 0)})
                     ->object;
    // The slot is invisible until Seat fades it in.
    place->Add<OpacityGroup>()->alpha = 0;
    place->Add<TouchArea>();

    auto slot = place->Add<Game_NMRA_AnswerCharacter>();
    // The counter hides whoever comes up.
    auto room = place->AddChild("Room", Filling({.top = -40}));
    room->Add<Clip>();
    slot->avatar = AddPerson(room, "Avatar", {.at = {0, -20}});
    AddMoves(slot->avatar->object);
    // Sits in the clipped room at the figure's own size, so that it can stand in for it.
    auto silhouette =
        AddShape(room, "Question", Color::White, 0, {.size = FIGURE, .anchors = Anchors::Bottom, .active = false});
    silhouette->image = "./art/silhouette.svg";
    slot->question = silhouette->object;
    const TypeStyle tagStyle = TypeStyle::Strong.Sized(42).Spaced(1.2f);
    slot->memoryText = AddTag(place, "Memory", tagStyle, {.at = {0, -6}});
    // The white edge sets it off from dark clothes.
    slot->nameWanted = AddShape(place, "NameWanted", Palette::White, Measure::INNER_RADIUS + 6,
                                {.at = {0, 2}, .size = {132, 72}, .anchors = Anchors::Bottom, .active = false})
                           ->object;
    AddShape(slot->nameWanted, "Ground", Palette::Deep, Measure::INNER_RADIUS,
             Filling({.left = 6, .top = 6, .right = 6, .bottom = 6}));
    AddValue(slot->nameWanted, "Text", "?", tagStyle.In(Palette::White), Filling());
    for (const Ref<Object>& sign : {slot->nameWanted, slot->question}) AddBeckoning(sign);
    slot->profile = AddTag(place, "Profile", tagStyle.Sized(48), {.at = {0, -20}, .pivot = Vec2(0.5f, 1)});

    auto hint = AddShape(place, "Hint", Palette::White, Picture::ROUND, {.at = {0, 200}, .size = {300, 68}})->object;
    slot->hintTextAlpha = hint->Add<OpacityGroup>();
    slot->hintTextAlpha->alpha = 0;
    slot->hintText = AddValue(hint, "Text", "", tagStyle.In(Palette::BaseDark), Filling());
    slot->emoticon = AddShape(place, "Mood", Color::White, 0, {.size = {76, 76}, .active = false});
    // Larger than the mood, whose place it shares in Seat.
    slot->mark = AddAnswerMark(place, {.size = {88, 88}});
    return slot;
}
