/*
 * Teaches the game on a small mock machine with one reel, three option cards and sample buttons.
 * Tutorial runs four lessons in turn: the tokens, a spin whose symbols fade, one symbol placed by
 * the mascot, and two by the player. Each lesson builds on the state the one before it left, and
 * ReInit puts everything back for a new start. In the last lesson the touch handlers and the
 * routine take turns through playersTurn, picked and tappedRow.
 */
#include "games/memory/spinvora/tutorial/game_spinvora_tutorial_game.h"

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "engine/core/clock.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/sounds/game_sounds.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/memory/spinvora/machine/machine_scene.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"
#include "shell/mascot/speech_bubble.h"

namespace {

using enum MascotAction;

constexpr float MOCK_SPIN_SECONDS = 3;
// Counted in frames, so the sound starts at frames 0, 24, 48 and so on of the mock spin.
constexpr int SPIN_SOUND_FRAMES = 24;
constexpr float SYMBOL_FADE_SECONDS = 2.5f;
/// The reel stops so that its rows show the symbols 0, 1 and 2.
constexpr int MOCK_STOP = SlotBoard::SYMBOLS - 1;
// The centre of the mock cabinet. PlaceOne also measures the mascot's walk to the reel from here.
constexpr Vec2 MOCK_REEL{-380, 64};

// Needs script->sceneObj, which AddSpinvoraTutorial sets first. The options lie over the place of
// the spin button, so the two groups are shown one after the other.
void AddMockDeck(Ref<Game_Spinvora_TutorialGame> script) {
    using Script = Game_Spinvora_TutorialGame;
    auto deck =
        AddShape(script->sceneObj->object, "Deck", Palette::Deep, 36, {.at = {0, -262}, .size = {1040, 148}})->object;
    AddPicture(deck, "Coin", "./art/coin.svg", {.at = {-460, 0}, .size = {72, 72}});
    const TypeStyle style = TypeStyle::Strong.In(Palette::White).Left();
    script->TokenText = AddValue(deck, "Tokens", "", style, {.at = {-284, 26}, .size = {250, 56}});
    script->CostText = AddValue(deck, "Cost", "", style, {.at = {-284, -26}, .size = {250, 56}});

    script->buttons = deck->AddChild("Buttons")->Add<OpacityGroup>();
    // The beads and the spin button are samples: no handler is tied to them.
    script->buttons->blocksInput = false;
    for (int frames : {3, 4}) {
        // The beads come to x = 20 and x = 136. The first is right below FlyTo[0], where the
        // mascot mimes its tap.
        auto bead = AddBead(script->buttons->object, "Bead", "", {.at = {116 * frames - 328, 4}},
                            frames == 3 ? ButtonColors::Selected : ButtonColors::Deck);
        bead->Get<ButtonLook>()->caption->text = std::to_string(frames);
    }
    AddButton(script->buttons->object, "SpinSample", "Spinvora_Spin", {.at = {364, 4}, .size = {260, 96}});

    script->AnswerCanvas = deck->AddChild("Answers")->Add<OpacityGroup>();
    for (int i = 0; i < SlotBoard::ROWS; ++i) {
        auto card = script->answers[i] =
            AddPlayCard(script->AnswerCanvas->object, "Choice" + std::to_string(i),
                        {.at = {200 + 124 * i, 4}, .size = {108, 108}}, Palette::TextLight);
        // A row's number serves as its symbol's number here. The strip holds 0 to 15 in order, and
        // with the stop at 15 row r shows strip[(15 + r + 1) % 16], which is r.
        card->Show(SlotReel::ImageOf(Script::ROW_OF_OPTION[i]));
        auto touch = card->object->Add<TouchArea>();
        touch->clicked += {script, &Script::ClickOption, i};
        // The start of a drag picks the card just as a tap does. With the frames taking both taps
        // and drops, the player may tap twice or drag.
        touch->dragBegan += {script, &Script::ClickOption, i};
    }
}

}  // namespace

void Game_Spinvora_TutorialGame::ReInit() {
    ResetMascot();
    playersTurn = false;
    for (const auto& group : {sceneObj, FrameCanvas, AnswerCanvas}) group->object->Hide();
    buttons->alpha = 1;
    TokenText->text = Localized("Token", "15");
    CostText->text = Localized("Cost", "3");
    TokenText->color = CostText->color = Palette::White;
    // The rows show symbols 3, 4 and 5, none of which the lesson asks for. This also undoes the
    // fade of an earlier run, since StopAt restores the opacity.
    reel->StopAt(2);
    for (int i = 0; i < SlotBoard::ROWS; ++i) {
        frames[i].question->Hide();
        frames[i].mark->object->Hide();
        answers[i]->object->Show();
    }
    Pick(-1);
}

Routine Game_Spinvora_TutorialGame::Tutorial() {
    co_await PauseFor(1);
    co_await Enter(2);
    co_await Say("Spinvora_Hello", 2);
    co_await Say("Spinvora_ThisIs", 4);
    co_await Say("Spinvora_ForASpin", 4);
    // The order matters: the first lesson brings in the machine, the second leaves the question
    // marks, the third fills one row, and the fourth counts on from there.
    Run lesson = StartInTurn(ExplainTokens(), ChooseAndSpin(), PlaceOne(), Practise());
    co_await lesson;

    UseMainBubble();
    co_await FadeOut(sceneObj);
    MascotLookOppositeDir();
    co_await ReturnToPost(2.5f);
    co_await Say("Spinvora_Jackpot", 3);
    co_await Say("Spinvora_PressDone", 3);
    ChangeExitText(true);
}

Routine Game_Spinvora_TutorialGame::ExplainTokens() {
    UseSubBubble();
    co_await FadeIn(sceneObj);
    co_await StepAside(FlyTo[2], 2);
    MascotLookOppositeDir();
    co_await PauseFor(0.5f);
    // Not awaited, so the amounts blink while the mascot speaks.
    StartRoutine(BlinkAmounts(12));
    co_await Say("Spinvora_StartTokens", 4);
    co_await Say("Spinvora_NeedThem", 4);
    co_await Say("Spinvora_Amounts", 6);
    MascotLookOppositeDir();
}

// Even seconds fade to the warning colour and odd ones back to white. An even number of seconds
// therefore ends on white: of 12, the last is second 11.
Routine Game_Spinvora_TutorialGame::BlinkAmounts(int seconds) {
    for (int second = 0; second < seconds; ++second) {
        for (const Ref<Label>& text : {TokenText, CostText})
            Tween::CrossFade(text->object, second % 2 == 0 ? Palette::WrongLight : Palette::White, 1,
                             {.unscaled = true});
        co_await PauseFor(1);
    }
}

Routine Game_Spinvora_TutorialGame::ChooseAndSpin() {
    Walk(FlyTo[0], 0.5f, 0);
    for (const char* line : {"Spinvora_ThisButton", "Spinvora_TheMore", "Spinvora_Three"}) co_await Say(line, 3);
    Hush();
    co_await MimeTap(1);
    co_await FadeIn(FrameCanvas);

    co_await Walk(FlyTo[1], 1, 1.5f);
    UseSubBubble2();
    co_await Say("Spinvora_AfterSelecting", 1.5f);
    co_await Say("Spinvora_ComeOver", 2);
    Hush();
    co_await Express(R_UP, 2);
    co_await Express(R_DOWN, 0.5f);
    Express(R_UP, 0);
    MascotLookOppositeDir();
    // The 15 tokens from ReInit less the cost of 3. These are fixed texts, so the three numbers
    // have to be changed together.
    TokenText->text = Localized("Token", "12");
    for (int frame = 0; frame < MOCK_SPIN_SECONDS * Clock::FRAMES_PER_SECOND; ++frame) {
        if (frame % SPIN_SOUND_FRAMES == 0) PlaySound("./sounds/spin.wav");
        reel->Spin();
        co_await NextFrame();
    }
    reel->StopAt(MOCK_STOP);
    PlaySound("./sounds/stop.wav");
    co_await PauseFor(3);

    co_await Say("Spinvora_DoneSpinning", 2);
    co_await Say("Spinvora_TryToRemember", 1.5f);
    Say("Spinvora_BeforeTheyFade", 0);
    for (const auto& slot : reel->reelSlot)
        Tween::Fade(slot->object, 0, SYMBOL_FADE_SECONDS, {.ease = Ease::Linear, .unscaled = true});
    // As long as the fade, so that the question marks come when the symbols are gone.
    co_await PauseFor(SYMBOL_FADE_SECONDS);
    for (const SlotFrame& frame : frames) frame.question->Show();
    co_await PauseFor(3);
}

Routine Game_Spinvora_TutorialGame::PlaceOne() {
    // Not awaited, so the buttons fade out while the options come in.
    FadeOut(buttons);
    co_await FadeIn(AnswerCanvas);
    co_await Say("Spinvora_Place", 4);
    co_await Say("Spinvora_Help", 3);
    Hush();
    MascotLookOppositeDir();
    co_await Walk({70, -262}, 0.5f, 2.5f);
    Pick(0);
    co_await Express(R_UP, 0.5f);
    Express(R_DOWN, 0);
    MascotLookOppositeDir();
    // The cabinet is at half scale, so the top row, 260 above the reel's centre, is 130 above it
    // here. The 190 puts the mascot to the right of the reel.
    co_await Walk(MOCK_REEL + Vec2(190, 130), 2, 2.5f);
    co_await Express(R_UP, 0.5f);
    Place(0);
    co_await Express(R_DOWN, 0.5f);
    Express(R_UP, 0);
    co_await Walk(FlyTo[1], 2, 2.5f);
}

Routine Game_Spinvora_TutorialGame::Practise() {
    co_await Say("Spinvora_OtherTwo", 3);
    Hush();
    // Starts at 1 because PlaceOne has already filled the first row. The count rises only after a
    // right answer.
    for (int placed = 1; placed < SlotBoard::ROWS;) {
        playersTurn = true;
        // ClickFrame ends the wait, and only with a card picked and an open row tapped, so picked
        // and tappedRow are valid below.
        co_await Until([&] { return !playersTurn; });
        // Card 1 belongs to row 2. Dropped on row 1 it is wrong: the pick is cleared, the cross
        // flashes, and the player gets another turn.
        if (tappedRow != ROW_OF_OPTION[picked]) {
            Pick(-1);
            frames[tappedRow].mark->Flash(false);
            PlaySound(GameSounds::WRONG);
            co_await Say("Spinvora_Properly", 2);
            // It stays: in that time it has hardly been said.
            co_await Say("Tutorial_LetsTryAgain", 0.5f);
            continue;
        }
        Place(picked);
        // Leaves before the praise, which speaks of one symbol still to come. With three rows it
        // is heard once, when two are filled.
        if (++placed == SlotBoard::ROWS) break;
        co_await Say("Spinvora_Nicely", 1);
        co_await Say("Spinvora_LastOne", 3);
        Hush();
    }
}

void Game_Spinvora_TutorialGame::ClickOption(int option) {
    if (playersTurn) Pick(option);
}

// Ignores touches out of turn, without a picked card, or on a row that is already filled, which
// shows by its hidden question mark.
void Game_Spinvora_TutorialGame::ClickFrame(int row) {
    if (!playersTurn || picked < 0 || !frames[row].question->IsActive()) return;
    tappedRow = row;
    playersTurn = false;
}

// With −1 no index matches, so every card is deselected.
void Game_Spinvora_TutorialGame::Pick(int option) {
    picked = option;
    for (int i = 0; i < SlotBoard::ROWS; ++i) answers[i]->SetSelected(i == option);
}

// Practise passes picked itself, and Pick(-1) clears it at once. This works because option is a
// copy; as a reference it would be −1 when the card is hidden.
void Game_Spinvora_TutorialGame::Place(int option) {
    const int row = ROW_OF_OPTION[option];
    Pick(-1);
    answers[option]->object->Hide();
    reel->Reveal(row);
    frames[row].question->Hide();
    frames[row].mark->Show(true);
    PlaySound(GameSounds::RIGHT);
}

void AddSpinvoraTutorial(const TutorialStage& stage) {
    using Script = Game_Spinvora_TutorialGame;
    auto script = stage.AddTutorial<Script>({20, Script::FlyTo[0].y}, 540);
    script->SetSubBubble2(stage.AddBubble("SpinBubble", Script::FlyTo[1] + Vec2(0, 88), 510));

    script->sceneObj = stage.AddProps("Mock");
    auto cabinet = script->sceneObj->object->AddChild("Cabinet", {.at = MOCK_REEL, .scale = 0.5f});
    AddCabinetBody(cabinet->AddChild("Housing", {.at = {0, -16}, .size = {408, 1000}}));
    script->reel = AddSlotReel(cabinet);
    // Symbols in plain order, on which MOCK_STOP and the pictures on the cards rely.
    for (int symbol = 0; symbol < SlotBoard::SYMBOLS; ++symbol) script->reel->strip[symbol] = symbol;
    script->FrameCanvas = cabinet->AddChild("Frames")->Add<OpacityGroup>();
    for (int row = 0; row < SlotBoard::ROWS; ++row) {
        const SlotFrame frame = script->frames[row] =
            AddSlotFrame(script->FrameCanvas->object, "Row" + std::to_string(row));
        // Rows 0, 1 and 2 lie at 260, 0 and −260, over the reel's pictures 1, 2 and 3.
        frame.object->at.y = SlotReel::CELL.y * static_cast<float>(1 - row);
        // AddSlotFrame makes frames inactive. Here they stay active, and FrameCanvas shows or
        // hides them together.
        frame.object->Show();
        frame.mark->unscaled = true;
        auto touch = frame.object->Add<TouchArea>();
        touch->clicked += {script, &Script::ClickFrame, row};
        touch->dropped += {script, &Script::ClickFrame, row};
    }
    AddMockDeck(script);
}
