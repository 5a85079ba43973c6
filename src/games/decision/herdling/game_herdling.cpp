/*
 * Runs a level round by round, from reading its rules to the verdict. PlayLevel picks one routine
 * by the game type; that routine changes the herd while it is out of sight and hands the indices
 * of the animals to be tapped to Search. Search then waits frame by frame until a tap or the clock
 * sets roundIsDecided, or the game is over. The indices stay in sought just for that time, which
 * is how the tap handlers and the hint button know that a search is on.
 */
#include "games/decision/herdling/game_herdling.h"

#include <algorithm>
#include <array>
#include <numeric>

#include "engine/animation/tween.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/hud/timer.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tables/level_system.h"
#include "games/decision/herdling/field/game_herdling_button_index.h"
#include "games/decision/herdling/field/game_herdling_pool_manager.h"
#include "games/decision/herdling/field/rosettes.h"
#include "shell/kit/palette.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

/// The rounds' news hangs over the fence: this is the time to learn the herd.
constexpr Vec3 OVER_THE_FENCE{0, 54, 0};
constexpr float BANNER_SCALE = 0.65f;
constexpr int SENTENCE_SIZE = 80;
constexpr float ROUND_LEAD_SECONDS = 1;
constexpr float KIND_NEWS_SECONDS = 2.5f;
constexpr float GLANCE_SECONDS = 0.2f;
constexpr float COVER_SECONDS = 0.15f;
constexpr float UNCOVER_SECONDS = 0.35f;
constexpr Color TICKED_ICON = Color::Hex(0x6E9620);

}  // namespace

// The order matters: on a changing field the number of rounds is the length of the pasture's
// spawnNumberPerRound, so InitPool comes first, and the records are sized when MAX_ROUND() is
// final.
void Game_Herdling::PrepareLevel() {
    rules = HerdlingLevel::Read(LevelRow(), GameTable::RowAt(GameTable::ReadTexts(levelSys->levelObj), level - 1));
    field->InitPool(rules);
    if (rules.GameType == HerdlingLevel::CHANGING_FIELD)
        rules.numberOfRounds = static_cast<int>(field->pasture.spawnNumberPerRound.size());
    rounds.resize(MAX_ROUND());
    lvlUpScore = rules.unlockScore;
    topUI->UpdateRound(1, MAX_ROUND());
    ShowHints();
}

Routine Game_Herdling::PlayLevel() {
    using Self = Game_Herdling;
    // Indexed by rules.GameType, so the order here must match the values of the level's game
    // types.
    static constexpr std::array ROUND_BY_TYPE = {&Self::ChangeTheField, &Self::SwapInANewHerd,
                                                 &Self::FindTheOneOfItsKind};
    QueueEvent(STARTFADE);
    QueueEvent(STARTGAME);
    banner->HangBandAt(rosettes->object->ToWorld(OVER_THE_FENCE), BANNER_SCALE);
    co_await Seconds(0.5f);

    for (; uS_RoundNo < MAX_ROUND() && !b_isGameOver; ++uS_RoundNo) {
        if (uS_RoundNo > 0) {
            Run announcement = StartRoutine(ShowRound());
            co_await announcement;
        }
        QueueRoundStart();
        Run round = StartRoutine((this->*ROUND_BY_TYPE[rules.GameType])());
        co_await round;
    }
    co_await Seconds(0.7f);
    banner->TakeBandBack();
    QueueEvent(GAMEOVER);
}

// Frolic repeats itself, so it is started on the field and not awaited; the verdict runs beside
// it.
Routine Game_Herdling::GameOverBanner() {
    if (b_pass) field->StartRoutine(field->Frolic());
    return AnnounceVerdict(2.5f, 2.5f);
}

Routine Game_Herdling::ShowRound() {
    Run announcement = StartRoutine(AnnounceRound(uS_RoundNo + 1));
    co_await announcement;
    if (rules.GameType != HerdlingLevel::ONE_OF_A_KIND) GameTypeInfoText->Ask("InGameWarning");
    co_await Seconds(ROUND_LEAD_SECONDS);
}

void Game_Herdling::TellNews(const std::string& key, int fontSize, float seconds) {
    GameTypeInfoText->Clear();
    StartRoutine(banner->CustomBanner(Localized(key), seconds, fontSize));
}

void Game_Herdling::QueueRoundStart() {
    QueueEvent(ROUNDSTART);
    QueueEvent(ROUNDNUM, uS_RoundNo + 1);
    if (uS_RoundNo > 0) GameHeadband::MarkGraph(Localized("BrainEvent_RoundStart"), GameHeadband::STEP_MARK);
    // The response time of the first round counts from here, so it includes the news, the look at
    // the herd and the time it is away.
    displayTime = Clock::Now();
}

// One round: the kind is announced if it is the first or has changed, the herd is shown, faded
// out, changed, faded in and searched. The kind of the next round is chosen at the end, so that
// the next call can compare it with the last one.
Routine Game_Herdling::ChangeTheField() {
    if (uS_RoundNo == 0 || currentSubState != prevSubState) {
        TellNews("GameIntro_" + std::to_string(currentSubState + 1), SENTENCE_SIZE, KIND_NEWS_SECONDS);
        co_await Seconds(KIND_NEWS_SECONDS);
    }
    if (currentSubState != SpawnPerRound) GameTypeInfoText->Ask("InGameWarning");
    co_await Seconds(currentSubState == SpawnPerRound ? GLANCE_SECONDS : rules.memorizeTime);
    // The fade comes before the change, or the player would see which animals come, go or move.
    field->FadeHerd(0);
    co_await Seconds(rules.distractionTime);

    const std::vector<int> answers = currentSubState == SpawnPerRound  ? AddNewAnimals()
                                     : currentSubState == SwapPerRound ? SwapAnimalInCurrentGameplay()
                                                                       : HideAnimalInCurrentGameplay();
    field->FadeHerd(1);
    Run search = StartRoutine(Search(answers));
    co_await search;

    if (uS_RoundNo + 1 == MAX_ROUND()) co_return;
    ChooseNextKind();
    co_await Seconds(rules.distractionTime);
}

// Animals are shown in the order of their indices and targetButtonIndex is the last one shown,
// from -1 at the start. With counts of 3 and 2, round 0 shows animals 0, 1 and 2, and round 1
// shows 3 and 4. If one leaves, it is the oldest, and disappearIndex moves on past it.
std::vector<int> Game_Herdling::AddNewAnimals() {
    std::vector<int> added(field->pasture.spawnNumberPerRound[uS_RoundNo]);
    for (int& index : added) field->DisplayShapes_List[index = ++targetButtonIndex]->object->Show();
    if (OneLeaves()) field->DisplayShapes_List[disappearIndex++]->object->Hide();
    return added;
}

bool Game_Herdling::OneLeaves() const {
    // The threshold counts rounds from 1: with 3, the first draw is made at uS_RoundNo 2. Before
    // that, or with a probability of 0, no draw is made.
    return uS_RoundNo >= rules.roundSpawnThreshold - 1 && rules.disappearProbability > 0 &&
           Chance::Below(100) <= rules.disappearProbability;
}

std::vector<int> Game_Herdling::SwapAnimalInCurrentGameplay() {
    // Both ends of the range are included. value() throws if there is no pair, so on a changing
    // field ChooseNextKind picks this kind only after PickSwap has found one in the same range.
    const std::array<int, 2> animalToSwap = field->pasture.PickSwap(disappearIndex, targetButtonIndex).value();
    field->Swap(animalToSwap);
    return {animalToSwap.begin(), animalToSwap.end()};
}

std::vector<int> Game_Herdling::HideAnimalInCurrentGameplay() {
    std::vector<int> candidates(targetButtonIndex + 1 - disappearIndex);
    std::iota(candidates.begin(), candidates.end(), disappearIndex);
    // The same animal does not hide twice running. With animals 2 to 5 on the field and 4 hidden
    // last, the choice is among 2, 3 and 5.
    std::erase(candidates, hidingAnimalIndex);
    hidingAnimalIndex = Chance::OneOf(candidates);
    // The hidden animal keeps its place and still takes the tap that finds it.
    field->DisplayShapes_List[hidingAnimalIndex]->SetInvisible(true);
    return {hidingAnimalIndex};
}

void Game_Herdling::ChooseNextKind() {
    const int next = uS_RoundNo + 1;
    // A plain round with new animals is the fallback, kept unless one of the tests below finds
    // that the listed kind can be played.
    prevSubState = std::exchange(currentSubState, SpawnPerRound);
    if (targetButtonIndex < 2) return;

    if (std::ranges::count(rules.roundsWithSwapping, next) > 0) {
        if (field->pasture.PickSwap(disappearIndex, targetButtonIndex)) {
            currentSubState = SwapPerRound;
        } else {
            // The round becomes one with new animals. It must leave the list too, because
            // ExpectedTaps reads the list and would still ask for two taps.
            std::erase(rules.roundsWithSwapping, next);
        }
    } else if (std::ranges::count(rules.roundsWithDisappearing, next) > 0) {
        // If a single animal is left and it was the last to hide, HideAnimalInCurrentGameplay
        // would have no candidate.
        if (disappearIndex < targetButtonIndex || hidingAnimalIndex != targetButtonIndex)
            currentSubState = HidePerRound;
    }
}

Routine Game_Herdling::SwapInANewHerd() {
    currentSubState = SwapPerRound;
    GameTypeInfoText->Ask("InGameWarning");
    co_await Seconds(rules.memorizeTime);
    GameTypeInfoText->Clear();
    Tween::Fade(Distraction, 1, COVER_SECONDS);
    co_await Seconds(rules.distractionTime);

    // The whole herd is on the field at once here, so the range for the swap runs to its last
    // animal.
    targetButtonIndex = static_cast<int>(field->DisplayShapes_List.size()) - 1;
    Tween::Fade(Distraction, 0, UNCOVER_SECONDS);
    // The fade above has just begun and is not awaited, so the two animals change places while the
    // cover is still up.
    Run search = StartRoutine(Search(SwapAnimalInCurrentGameplay()));
    co_await search;
    if (uS_RoundNo + 1 < MAX_ROUND()) field->RespawnNewAnimalsOnly(rules);
}

Routine Game_Herdling::FindTheOneOfItsKind() {
    const Ref<Picture> icon = Copy(iconTemplate)->Get<Picture>();
    // The first animal in the list is the one to be found, which is why the search below is for
    // index 0.
    icon->image = Game_Herdling_ButtonIndex::HeadOf(field->DisplayShapes_List[0]->animalType);
    Tween::Fade(Distraction, 0, UNCOVER_SECONDS);
    Run search = StartRoutine(Search({0}));
    co_await search;
    if (b_isGameOver) co_return;

    icon->color = TICKED_ICON;
    if (uS_RoundNo + 1 == MAX_ROUND()) co_return;
    Tween::Fade(Distraction, 1, COVER_SECONDS);
    co_await Seconds(rules.distractionTime);
    // The new herd is put out under the cover, which the next round lifts.
    field->RespawnNewAnimalsOnly(rules);
}

std::string Game_Herdling::SearchInstruction() const {
    if (rules.GameType == HerdlingLevel::ONE_OF_A_KIND) return Localized("Herdling_OneOfAKind");
    if (currentSubState == SwapPerRound) return Localized("InGameIns_GameType_2");
    if (currentSubState == HidePerRound) {
        // A hint makes the hidden animal's picture visible again, so an active picture means that
        // the text may point to it.
        const bool hinted = field->DisplayShapes_List[sought[0]]->picture->object->IsActive();
        return Localized(hinted ? "Herdling_Circled" : "InGameIns_GameType_3");
    }
    // With 3 new animals the text starts as the one for several, with 3; after one right tap it
    // says that 2 are still new. A single new animal has its own text.
    const auto left = std::ranges::count_if(sought, [&](int i) { return !field->DisplayShapes_List[i]->Clicked; });
    if (left < std::ssize(sought)) return Localized("Herdling_StillNew", std::to_string(left));
    if (left > 1) return Localized("InGameIns_GameType_1b", std::to_string(left));
    return Localized("InGameIns_GameType_1a");
}

// Sets up the clocks and the hint button, waits for the decision, then shows the outcome and
// tidies the field. The answers must hold at least one index, as the instruction and the prize
// read the first.
Routine Game_Herdling::Search(std::vector<int> answers) {
    sought = std::move(answers);
    GameTypeInfoText->Say(SearchInstruction());
    roundIsDecided = false;
    roundTimeLimit = rules.roundTime;
    currentNoInputTime = NoInputTimeLimit;
    topUITimer->object->SetActive(rules.IsTimed());
    ShowHints();

    while (!roundIsDecided && !b_isGameOver) {
        // Below 0 the clock stops, so TimeOut comes once a search. The negative value stays, and
        // tells the tap handlers that a right tap is late.
        if (rules.IsTimed() && roundTimeLimit >= 0) {
            roundTimeLimit -= Clock::FrameTime();
            topUITimer->updateTimer(std::max(roundTimeLimit, 0.0f), Clamp01(roundTimeLimit / rules.roundTime));
            if (roundTimeLimit < 0) TimeOut();
        }
        // Each tap on an animal sets this count back to 15 seconds. A game over set by a tap is
        // not overwritten here, since the loop's condition is tested first after each frame.
        if (rules.GameType == HerdlingLevel::ONE_OF_A_KIND)
            b_isGameOver = (currentNoInputTime -= Clock::FrameTime()) <= 0;
        co_await NextFrame();
    }
    // Emptied before the pause below, so that taps and hints during it do nothing; the copy is
    // still needed for the prize and the tidying.
    const std::vector<int> asked = std::exchange(sought, {});
    ShowHints();
    if (b_isGameOver) co_return;

    QueueEvent(ROUNDEND);
    if (const RoundRecord& round = rounds[uS_RoundNo]; !round.lost) {
        field->HopInTurn();
        rosettes->Award(uS_RoundNo, MAX_ROUND(), field->DisplayShapes_List[asked[0]]->object->WorldPosition(),
                        round.wrongTaps + round.misses == 0);
    }
    co_await Seconds(rules.afterTime);
    if (rounds[uS_RoundNo].lost && rules.IsTimed())
        GameHeadband::MarkGraph(Localized("BrainEvent_TimeOut"), GameHeadband::WRONG_MARK);
    GameTypeInfoText->Clear();
    topUITimer->object->Hide();
    field->ResetPreviousAnimalButtons();
    // After too many misses the hidden animal has not been shown yet, and would stay unseen in the
    // next round.
    if (Animal hidden = field->DisplayShapes_List[asked[0]]; !hidden->picture->object->IsActive()) hidden->Reveal();
}

// Where every round has a new herd, the answer is shown and the search goes on.
void Game_Herdling::TimeOut() {
    ShowAnswer();
    if (rules.GameType != HerdlingLevel::CHANGING_FIELD) return;

    TellNews("InGame_TimesUp", SENTENCE_SIZE);
    PlaySound("./sounds/knock.wav");
    // Taken off directly and not through Score, so no cross is shown and mistakes does not grow.
    AddPoints(-rules.DeductScore);
    Ref<Object> place = field->object;
    if (currentSubState != SwapPerRound) {
        // One is sure to be left: had all been tapped, the round would be decided and the loop
        // over.
        const int missed = *std::ranges::find_if(sought, [&](int i) { return !field->DisplayShapes_List[i]->Clicked; });
        place = field->DisplayShapes_List[missed]->object;
    }
    points->Show(-rules.DeductScore, place->WorldPosition());
    rounds[uS_RoundNo].lost = roundIsDecided = true;
}

void Game_Herdling::ShowHints() {
    hintButton->interactable = !sought.empty() && rules.numberOfHintsPerLevel > 0;
    hintCountText->text = Localized("Herdling_Hint", std::to_string(rules.numberOfHintsPerLevel));
    hintCountText->color = hintButton->interactable ? Palette::BaseDark : Palette::Soft;
}
