/*
 * Runs a level of the word game, round by round. `PrepareLevel` reads the values that hold for the
 * whole level, and `PlayLevel` then deals a word, waits for an answer, reveals the whole word and
 * reports the score. `canAnswer` links the parts: `LevelInit` sets it, a click or the timer clears
 * it through `MarkOption`, and `PlayLevel` goes on once it is false. The round's record is the
 * last of `rounds`, which `LevelInit` adds and `Reward` completes.
 */
#include "games/attention/verbolin/game_wrbx.h"

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/text/strings.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/sounds/game_sounds.h"
#include "games/attention/verbolin/classroom/chalk_word.h"
#include "games/attention/verbolin/classroom/game_wrbx_student_controller.h"
#include "games/attention/verbolin/classroom/game_wrbx_timer.h"
#include "games/attention/verbolin/classroom/pupils.h"
#include "games/attention/verbolin/classroom/star_row.h"
#include "games/attention/verbolin/verbolin_row.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"
#include "shell/localization/text_handler.h"

using enum TrackEventType;
using enum VerbolinRow::Column;

void Game_WRBX::PrepareLevel() {
    // The row of the round at which the level starts. Word lengths, twists and aids are read again
    // for every round instead.
    const TableRow row = RoundRow(gameRound);
    increment = row.Whole(POINTS);
    decrement = row.Whole(PENALTY);
    lvlUpScore = row.Whole(PASS_PERCENT);
    timeLimit = row[SECONDS];
    bonusTimeLimit = row[BONUS_SECONDS];
    bonusIncrement = row.Whole(BONUS);
    timeOutPenalty = row.Whole(BROKEN_AID);
    dealer = WordDealer::Packaged(TextHandler::GetLanguage() == Language::ES);

    ShowDate();
    teacherController->SetTeacher(Chance::Below(Game_WRBX_StudentController::TEACHERS));
    // A limit of 0 means no limit: the bar is hidden, and `PlayLevel` doesn't start the timer.
    circleTimer->object->SetActive(timeLimit > 0);
}

// Each level is a lesson four years after the one before, and the last is today's.
void Game_WRBX::ShowDate() {
    // Three levels before the last gives 12 years, and the last gives 0, which has a text of its
    // own.
    const int yearsAgo = 4 * (MAX_LEVEL - level);
    const DateTime date = DateTime::Today().AddYears(-yearsAgo);
    lessonText->text =
        yearsAgo > 0 ? Localized("Verbolin_LessonAgo", std::to_string(yearsAgo)) : Localized("Verbolin_LessonToday");
    dayText->text = date.Format("dddd");
    dateText->text = date.Format("dd MMM yyyy");
}

Routine Game_WRBX::PlayLevel() {
    QueueEvent(STARTFADE);
    // Goes on from the current `gameRound` without resetting it.
    for (; gameRound <= MAX_ROUND(); ++gameRound) {
        if (gameRound > 1) MarkRound(gameRound);
        roundScore = 0;
        QueueEvent(CURRENTLVL, level);
        Run announcement = StartRoutine(AnnounceRound(gameRound));
        co_await announcement;

        LevelInit();
        QueueEvent(ROUNDNUM, gameRound);
        QueueEvent(ROUNDSTART);
        // Must follow `LevelInit`, since the timer ends at once while `canAnswer` is false and
        // measures from `startRoundTime`.
        if (timeLimit > 0) StartRoutine(Timer());
        co_await Until([&] { return !canAnswer; });

        Run reveal = StartRoutine(chalkWord->ShowCorrectWords());
        // The options stay on the screen with their marks until the whole word has been shown and
        // wiped off.
        co_await reveal;
        instruction->Clear();
        Tween::Fade(answerCanvasGroup, 0, 0.2f);
        stars->Add(rounds.back().correct);

        QueueEvent(ROUNDSCORE, roundScore);
        QueueEvent(ROUNDEND);
        QueueEvent(TIMETAKEN, MillisecondsSince(startRoundTime));
        StoreRoundBehaviourScore();
        Run verdict = StartRoutine(AnnounceRoundEnd(rounds.back().correct));
        co_await verdict;
    }
}

WordDealer::Request Game_WRBX::RoundRequest() const {
    const TableRow row = RoundRow(gameRound);
    WordDealer::Request request{row.Whole(CHOICES), row.Whole(SHORTEST), row.Whole(LONGEST), row.Whole(MADE_UP) != 0};
    if (!dealer.IsSpanish() || level < MAX_LEVEL) return request;

    // Spanish has no made-up words, so its last level has longer ones.
    if (gameRound <= 2 || gameRound >= 9) {
        // Both limits are equal, so the words have exactly 11 letters in the first two rounds and
        // 14 from the ninth on.
        request.minWordLength = request.maxWordLength = gameRound <= 2 ? 11 : 14;
    } else {
        // Raises the shortest length by one, and the longest only where it would fall below that:
        // 6 to 6 becomes 7 to 7, but 6 to 8 becomes 7 to 8.
        request.maxWordLength = std::max(request.maxWordLength, ++request.minWordLength);
    }
    return request;
}

void Game_WRBX::LevelInit() {
    const TableRow row = RoundRow(gameRound);
    question = dealer.Deal(RoundRequest());
    const int letters = static_cast<int>(question.questionWord().size());
    // A word can't have more broken or flipped letters than it has letters: 8 asked of a word of 5
    // become 5.
    const TwistedWord::Counts asked = {std::min(row.Whole(BROKEN), letters), std::min(row.Whole(FLIPPED), letters),
                                       row.Whole(BOTH)};
    const TwistedWord word = TwistedWord::Deal(question.questionWord(), asked);
    // Keeps what was asked beside what the word really shows, as the two can differ. It must be
    // added before answers are let in, because `Reward` writes to the last record.
    rounds.push_back({.letters = letters, .choices = row.Whole(CHOICES), .asked = asked, .shown = word.counts});

    const auto help = [&](int tint, int aid) { return ChalkWord::Help{row.Whole(tint) != 0, row.Whole(aid) != 0}; };
    chalkWord->GenerateLetters(
        word, {help(BROKEN_TINT, BROKEN_AID), help(FLIPPED_TINT, FLIPPED_AID), help(BOTH_TINT, BOTH_AID)});
    Tween::Fade(stars->object, 0, 0.15f);
    ShowOptions();
    teacherController->PlayIdle();
    instruction->Ask(question.madeUp ? "Verbolin_AskLetters" : "Verbolin_Ask");
    // The clock starts only when everything is set up, and `canAnswer` comes last because clicks
    // count from then on.
    startRoundTime = Clock::Now();
    canAnswer = true;
}

void Game_WRBX::ShowOptions() {
    ArrangeOptions(options, static_cast<int>(question.options.size()));
    // Clears the marks and colours of the last round from every tile, even those that are hidden
    // now, as a later round may show them again.
    for (size_t i = 0; i < options.size(); ++i) {
        options[i].mark->object->Hide();
        options[i].text->color = Palette::Ink;
        if (i < question.options.size()) options[i].text->text = Strings::FromCodePoints(question.options[i]);
    }
    // Lets the tiles take clicks again after `MarkOption` has shut them off.
    answerCanvasGroup->Get<OpacityGroup>()->blocksInput = true;
    Tween::Fade(answerCanvasGroup, 1, 0.15f);
}

Routine Game_WRBX::Timer() {
    while (canAnswer) {
        // The share of time left: 6 seconds into a limit of 8 it is 0.25. A late frame can take it
        // below 0, which would mirror the bar, so it is clamped for display.
        const float left = 1 - (Clock::Now() - startRoundTime) / timeLimit;
        circleTimer->SetTimer(std::max(left, 0.0f));
        // Clears `canAnswer`, so the loop ends after the next frame and the penalty is taken once.
        if (left <= 0) TimedOut();
        co_await NextFrame();
    }
}

void Game_WRBX::ClickAnswer(int index) {
    // Ignores clicks after the first answer or after the time has run out.
    if (!canAnswer) return;
    instruction->Clear();
    MarkOption(index);
    if (index == question.correctAnswerIndex) return Reward();

    // After a wrong choice the right option is marked as well, so that the player sees both.
    MarkOption(question.correctAnswerIndex);
    AddPoints(-decrement);
    mScoreText->Show(-decrement, incrementTextPos->WorldPosition(), {Localized("Wrong")});
    teacherController->WrongAnim();
    GameHeadband::MarkGraph(Localized("BrainEvent_WrongGuess"), GameHeadband::WRONG_MARK);
    PlaySound(GameSounds::WRONG);
}

void Game_WRBX::Reward() {
    Round& round = rounds.back();
    round.correct = true;
    round.answerTime = Clock::Now() - startRoundTime;

    // The bonus needs a time limit, and an answer at exactly `bonusTimeLimit` is too late for it.
    const bool quick = timeLimit > 0 && round.answerTime < bonusTimeLimit;
    std::vector<std::string> lines = {Localized("Correct")};
    if (quick) lines.push_back(Localized("TimeBonus", std::to_string(bonusIncrement)));
    // With 100 points and a bonus of 50, 150 are added, while the floating number shows 100 and
    // the bonus has a line of its own.
    AddPoints(increment + (quick ? bonusIncrement : 0));
    mScoreText->Show(increment, incrementTextPos->WorldPosition(), lines);
    teacherController->CorrectAnim();
    pupils->Cheer();
    GameHeadband::MarkGraph(Localized("BrainEvent_RightGuess"), GameHeadband::RIGHT_MARK);
    PlaySound(GameSounds::RIGHT);
}

// Marks just the right option, as none was chosen. The record isn't set to correct, since only
// `Reward` does that.
void Game_WRBX::TimedOut() {
    MarkOption(question.correctAnswerIndex);
    instruction->Ask("TimedOut");
    AddPoints(-timeOutPenalty);
    // Without a penalty no floating number appears.
    if (timeOutPenalty > 0) mScoreText->Show(-timeOutPenalty, incrementTextPos->WorldPosition());
    PlaySound(GameSounds::WRONG);
}

// The first mark ends the answering.
void Game_WRBX::MarkOption(int index) {
    // Ends the wait in `PlayLevel` and the loop in `Timer`. A second mark in the same round
    // changes nothing here.
    canAnswer = false;
    answerCanvasGroup->Get<OpacityGroup>()->blocksInput = false;
    const bool right = index == question.correctAnswerIndex;
    options[index].mark->Show(right);
    options[index].text->color = right ? Palette::Right : Palette::Wrong;
}
