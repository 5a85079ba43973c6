/*
 * Plays a scripted lesson: three people tell their names, then three questions follow, of which
 * the player answers the first and the last and the mascot the second. `Tutorial` runs the four
 * parts in turn, and they rely on that order, as people and mascot stay where the part before has
 * left them. Cards hand over their column through `tapped`, which a waiting routine watches; −1
 * means no answer yet. `ReInit` puts the scene back for another run. `AddNamoraTutorial` builds
 * it, with the faces on the cards copied from the people.
 */
#include "games/memory/namora/tutorial/game_namora_tutorial.h"

#include "engine/animation/tween.h"
#include "engine/canvas/clip.h"
#include "engine/canvas/opacity_group.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/people/distinct_looks.h"
#include "gameframework/people/face_resources.h"
#include "gameframework/sounds/game_sounds.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/memory/namora/stage/game_nmra_answer_item.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"
#include "shell/mascot/speech_bubble.h"

namespace {

constexpr int LEAVER = 1;
/// Who is on the cards of the second and of the third question, from the left. Both ask for the last card.
constexpr std::array<int, 3> FACE_ORDER = {2, 0, LEAVER};
constexpr std::array<int, 3> PORTRAIT_ORDER = {1, 2, 0};
// Counts cards, not people: it finds person 1 in `FACE_ORDER` and person 0 in `PORTRAIT_ORDER`.
constexpr int ASKED_CARD = 2;
/// Where the mascot points at that card, and covers nobody.
constexpr Vec2 BY_THE_CARD{210, -210};
constexpr float CARD_HEIGHT = -210;
/// Where the mascot stands in for the one who has left.
constexpr Vec2 IN_THE_GAP{Game_Namora_Tutorial::COLUMNS[LEAVER], 20};

constexpr float COUNTER = -75;
/// Above the counter, for the people.
constexpr float HEADROOM = 300;
// Movement goes by real time, in step with the pauses, even while game time is slowed or halted.
constexpr TweenOptions REAL_TIME{.unscaled = true};

// Just inside the upper right corner of a card, for the mark: column 2 gives {20 + 76, −210 + 64}
// = {96, −146}.
Vec2 CardCorner(int column) { return {Game_Namora_Tutorial::COLUMNS[column] + 76, CARD_HEIGHT + 64}; }

std::string NameKey(int person) { return "Namora_Name" + std::to_string(person + 1); }

Ref<PlayCard> AddChoice(Ref<OpacityGroup> group, const std::string& name, int column) {
    return AddPlayCard(group->object, name + std::to_string(column),
                       {.at = {Game_Namora_Tutorial::COLUMNS[column], CARD_HEIGHT}, .size = {196, 150}},
                       Game_NMRA_AnswerItem::EDGE);
}

}  // namespace

// A run may have been cut off midway, so moves are stopped before the figures go back to zero. The
// name bubble is cleared too, since `Speak` leaves it visible if it does not reach its end.
void Game_Namora_Tutorial::ReInit() {
    ResetMascot();
    for (const auto& panel : {sceneObj, nameChoices, faceChoices, portraits, askedName}) panel->object->Hide();
    for (const auto& figures : {people, leaver}) {
        Tween::StopAll(figures);
        figures->at = {};
        figures->Show();
    }
    NameBubble->Get<OpacityGroup>()->alpha = 0;
    mark->object->Hide();
}

Routine Game_Namora_Tutorial::Tutorial() {
    co_await PauseFor(2);
    co_await Enter(3);
    co_await Welcome(3);
    co_await Say("Tutorial_TrainAttentionAndMemory", 5);
    co_await Say("Namora_Show", 4);
    Run lesson = StartInTurn(Explain(), AskForTheName(), ShowTheFace(), AskForThePortrait());
    co_await lesson;
    UseMainBubble();
    FadeOut(sceneObj);
    FadeOut(portraits);
    co_await ReturnToPost(2);
    Say("Tutorial_ThatsIt", 0);
    ChangeExitText(true);
}

Routine Game_Namora_Tutorial::Explain() {
    UseSubBubble();
    StepAside(POST, 0);
    co_await FadeIn(sceneObj);
    MascotLookOppositeDir();
    co_await PauseFor(1);
    co_await Say("Namora_EachRound", 3);
    StartRoutine(Blink(people, 0.5f, 6));
    co_await Say("Namora_Remember", 6);
    co_await Say("Namora_Questions", 5);
    co_await Say("Namora_ToTest", 3);
    co_await Say("Namora_ThreeWays", 4);
}

Routine Game_Namora_Tutorial::AskForTheName() {
    co_await Say("Namora_FirstWay", 6);
    co_await Say("Namora_RecallName", 4);
    co_await Say("Namora_GiveNames", 5);
    co_await Say("Namora_Memorise", 4);
    Run names = StartRoutine(TellNames());
    co_await names;
    co_await Sink(leaver, 2);
    // From here the mascot speaks from the bubble above the gap, until `UseSubBubble` further
    // down.
    ChangeSpeech(gapBubble->object, gapBubble->text);
    co_await Walk(IN_THE_GAP, 0.5f, 1.5f);
    co_await Say("Namora_WhoWasHere", 4);
    Say("Namora_SelectName", 0);
    // Cleared before the cards come in, so that a tap during the fade counts but one left from
    // earlier does not.
    tapped = -1;
    co_await FadeIn(nameChoices);
    co_await Until([&] { return tapped >= 0; });

    nameChoices->object->Hide();
    // Name cards lie in the order of the people, so the column tapped is the person meant, with no
    // table between.
    const bool wasRight = tapped == LEAVER;
    // The cards are gone by now, so the mark goes to the leaver's column whichever of them was
    // tapped.
    Judge({IN_THE_GAP.x, CARD_HEIGHT}, wasRight);
    if (wasRight) {
        co_await Say("Tutorial_GoodJob", 2);
    } else {
        co_await Say("Namora_Close", 4);
        co_await Say("Namora_Refresh", 4);
    }
    UseSubBubble();
    // Not awaited, so that the mascot makes way while she comes up.
    Walk(POST, wasRight ? 0.5f : 1, 0);
    co_await Rise(leaver);
    // After a wrong answer the names are told once more, now that the three are together again.
    if (wasRight) co_return;
    Run again = StartRoutine(TellNames());
    co_await again;
    co_await PauseFor(1);
}

// The mascot answers here: nothing waits for `tapped`, and the face cards have no button. It
// passes columns 0 and 1, stops by the last card, and its tap is judged right.
Routine Game_Namora_Tutorial::ShowTheFace() {
    co_await Say("Namora_NextQuestion", 4);
    co_await Say("Namora_MissingFace", 3);
    co_await Say("Namora_LetMeShow", 4);
    co_await Sink(leaver);
    co_await Say("Namora_Disappear", 3);
    FadeIn(faceChoices);
    co_await Say("Namora_WhichFace", 4);

    UseSubBubble2();
    for (int column : {0, 1}) co_await Walk({COLUMNS[column] + 130, -100}, 0.5f, 1.5f);
    co_await Walk(BY_THE_CARD, 0.5f, 1.5f);
    co_await Say("Namora_Hmm", 2);
    co_await Say("Namora_ItWasYou", 3);
    co_await MimeTap(0.5f);
    Judge(CardCorner(ASKED_CARD), true);
    UseSubBubble();
    co_await Rise(leaver);
    co_await FadeOut(faceChoices);
    co_await Walk(POST, 0.5f, 0.5f);
    co_await Say("Namora_SecondDone", 2);
}

Routine Game_Namora_Tutorial::AskForThePortrait() {
    co_await Say("Namora_LastTest", 6);
    // `leaver` is a child of `people` and goes along. She must have risen before, or she would
    // stay down when the others come up.
    Sink(people);
    FadeIn(askedName);
    co_await FadeIn(portraits);
    co_await Say("Namora_MatchName", 3);
    co_await Say("Namora_ToPerson", 3);
    co_await Say("Namora_WhoHasName", 4);
    co_await Say("Namora_TapPortrait", 2);
    // Taps made while the instructions were being said do not count.
    tapped = -1;
    co_await Until([&] { return tapped >= 0; });

    // The mark goes to the card that was tapped, and `tapped` is compared with a card here, not
    // with a person.
    Judge(CardCorner(tapped), tapped == ASKED_CARD);
    FadeOut(askedName);
    Rise(people);
    if (tapped == ASKED_CARD) {
        co_await Say("Namora_GoodAtThis", 3);
        co_return;
    }
    co_await Say("Namora_SoClose", 3);
    // On a miss the one whose name was asked for, person 0, speaks up from her own column.
    Run answer = StartRoutine(Speak(PORTRAIT_ORDER[ASKED_CARD], "Namora_Me"));
    co_await answer;
    co_await PauseFor(2);
}

// A figure that fades would show what lies beneath its hair.
RealSeconds Game_Namora_Tutorial::Sink(Ref<Object> figures, float wait) {
    // The way down equals the height of the clipped box `OverCounter`, so a figure up to 300 high
    // ends wholly out of sight. The move takes 0.6 seconds, so with the default wait of 1 a caller
    // that awaits it goes on 0.4 seconds after the end; one that does not goes on at once.
    Tween::Move(figures, {0, -HEADROOM}, 0.6f, REAL_TIME);
    return PauseFor(wait);
}

RealSeconds Game_Namora_Tutorial::Rise(Ref<Object> figures, float wait) {
    Tween::Move(figures, {}, 0.6f, REAL_TIME);
    return PauseFor(wait);
}

Routine Game_Namora_Tutorial::TellNames() {
    for (int person = 0; person < std::ssize(COLUMNS); ++person) {
        Run name = StartRoutine(Speak(person, NameKey(person)));
        co_await name;
    }
}

Routine Game_Namora_Tutorial::Speak(int person, std::string key) {
    Hush();
    NameBubble->FitTo("<b>" + Localized(key) + "</b>");
    NameBubble->object->at.x = COLUMNS[person];
    NameBubble->Get<OpacityGroup>()->alpha = 1;
    co_await PauseFor(3);
    NameBubble->Get<OpacityGroup>()->alpha = 0;
}

void Game_Namora_Tutorial::Judge(Vec2 place, bool right) {
    mark->object->at = place;
    mark->Flash(right, 2);
    PlaySound(GameSounds::Answer(right));
}

void AddNamoraTutorial(const TutorialStage& stage) {
    using Script = Game_Namora_Tutorial;
    auto script = stage.AddTutorial<Script>(Script::POST, 390);
    script->SetSubBubble2(stage.AddBubble("CardBubble", BY_THE_CARD + Vec2(40, 88), 340));
    script->gapBubble = stage.AddBubble("GapBubble", IN_THE_GAP + Vec2(0, 104), 660);
    script->NameBubble = stage.AddBubble("NameBubble", {0, 160}, 400);

    script->sceneObj = stage.AddProps("Room");
    auto frame = AddShape(script->sceneObj->object, "Frame", Palette::White, Measure::PANEL_RADIUS + 8,
                          {.at = {Script::COLUMNS[1], -20}, .size = {696, 616}});
    auto room = frame->object->AddChild("Walls", Filling(Margins::All(8)));
    room->Add<Clip>()->radius = Measure::PANEL_RADIUS;
    AddShape(room, "Cafe", Color::White, 0, {.at = {0, 62}, .size = {1875, 750}})->image = "./art/cafe.svg";
    auto overCounter = script->sceneObj->object->AddChild(
        "OverCounter", {.at = {Script::COLUMNS[1], COUNTER}, .size = {680, HEADROOM}, .pivot = Vec2(0.5f, 0)});
    overCounter->Add<Clip>();
    const Placement onCounter{.size = overCounter->size, .anchors = Anchors::Bottom, .pivot = Vec2(0.5f, 0)};
    script->people = overCounter->AddChild("People", onCounter);
    std::vector<Ref<Game_NMRA_Character>> women;
    for (float x : Script::COLUMNS) {
        // The parent is centred on the middle column, so −420, −200 and 20 become −220, 0 and 220.
        auto woman = AddPerson(
            script->people->AddChild("Place", onCounter), "Woman",
            {.at = {x - Script::COLUMNS[1], 0}, .anchors = Anchors::Bottom, .pivot = Vec2(0.5f, 0), .scale = 0.6f});
        DressUnlike(woman, false, women);
        women.push_back(woman);
    }
    // The `Place` and not the woman herself: `Sink` and `Rise` set the whole position, and zero is
    // home for the `Place`, while her offset in the row stays untouched inside it.
    script->leaver = women[LEAVER]->object->Parent();

    script->nameChoices = stage.AddProps("NameChoices");
    script->faceChoices = stage.AddProps("FaceChoices");
    script->portraits = stage.AddProps("Portraits");
    for (int column = 0; column < std::ssize(PORTRAIT_ORDER); ++column) {
        auto name = AddChoice(script->nameChoices, "NameChoice", column);
        name->label->SetStyle(TypeStyle::Strong.In(Palette::BaseDark));
        Localize(name->label, NameKey(column));
        auto face = AddChoice(script->faceChoices, "FaceChoice", column);
        auto portrait = AddChoice(script->portraits, "PortraitChoice", column);
        // The women have to be dressed by now, as the cards copy their looks.
        Face_resources::CloneCharacter(women[FACE_ORDER[column]], AddPortrait(face), false);
        Face_resources::CloneCharacter(women[PORTRAIT_ORDER[column]], AddPortrait(portrait), false);
        for (const auto& card : {name, portrait})
            card->object->Add<Button>()->clicked += {script, &Script::Clicks, column};
    }
    script->askedName = stage.AddProps("AskedName");
    auto tag = AddShape(script->askedName->object, "Tag", Palette::Deep, Picture::ROUND,
                        {.at = {Script::COLUMNS[1], 90}, .size = {380, 112}});
    AddText(tag->object, "Text", NameKey(PORTRAIT_ORDER[ASKED_CARD]), TypeStyle::Heading.In(Palette::White), Filling());
    script->mark = AddAnswerMark(stage.object, {.size = {64, 64}});
    script->mark->unscaled = true;
}
