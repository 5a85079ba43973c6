/*
 * Runs the rounds of Duck Pond: InitGame deals a flock onto the duck objects, and PlayRound takes
 * it through memorising, flight, question and verdict. The routines wait on objects' visibility,
 * so a handler moves the round on by hiding one: Clicked hides clickCollider, and CheckAllAnswer
 * hides confirmButton. CheckAllAnswer also judges the picks and adds them to results, which the
 * verdict, the next round's question and the session's scores read.
 */
#include "games/memory/pondivar/game_pondivar.h"

#include <algorithm>

#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/helpers/tally.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/floating_points.h"
#include "games/memory/pondivar/pond/game_pondivar_duck.h"
#include "games/memory/pondivar/pond/question_sign.h"
#include "games/memory/pondivar/pond/tap_sign.h"
#include "games/memory/pondivar/pondivar_row.h"
#include "shell/audio/audio_manager.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

/// Until the kinds to watch come up.
constexpr float ICONS_FROM = 1;
/// The hint can be tapped away from the first time on, and goes by itself at the second.
constexpr float HINT_TAP_FROM = 1.5f;
constexpr float HINT_SECONDS = 5;
/// After the hint: until the pond takes the tap that startles the ducks, and until they start without one.
constexpr float POND_TAP_FROM = 2;
constexpr float LONGEST_LOOK = 120;
// Seconds from the clap until the ducks take off.
constexpr float f_maxRifleTimer = 0.25f;
constexpr float VERDICT_SECONDS = 1;
constexpr int VERDICT_FONT_SIZE = 64;
constexpr float VERDICT_SCALE = 0.85f;

}  // namespace

Routine Game_Pondivar::PlayLevel() {
    for (; displayRound <= MAX_ROUND(); ++displayRound) {
        // PrepareLevel has dealt the first round, and dealing again would replace it.
        if (displayRound > 1) InitGame();
        QueueRoundStart();
        Run round = StartRoutine(PlayRound());
        co_await round;
    }
}

void Game_Pondivar::InitGame() {
    using enum PondivarRow::Column;
    const TableRow row = RoundRow(displayRound);
    f_maxFlyTimer = row[FLYING_SECONDS];
    // Round 1 sets these for the whole level. GetBehaviourScore multiplies one increment by the
    // answers of all rounds, so it must not change between rounds.
    if (displayRound == 1) {
        increment = row.Whole(POINTS);
        decrement = row.Whole(PENALTY);
        lvlUpScore = row.Whole(PASS_PERCENT);
    }

    // The very first two rounds show the two questions.
    if (level == 1 && displayRound <= 2) {
        flock = Flock::Demonstrate(row.Whole(DUCKS),
                                   displayRound == 1 ? Flock::Question::Turned : Flock::Question::NotTurned);
    } else {
        flock = Flock::Deal(row.Whole(DUCKS), row.Whole(KINDS), row.Whole(WATCHED_KINDS));
    }
    startRoundTime = Clock::Now();
    // Duck i of the flock sits in duckList[i], and JudgeDucks pairs them by the same index.
    // Objects past the flock's size aren't touched and stay hidden after ClearLevel, so a flock
    // may hold at most MOST_DUCKS.
    for (size_t i = 0; i < flock.ducks.size(); ++i) duckList[i]->Init(flock.ducks[i]);
    for (int kind = 0; kind < Flock::MAXDUCKTYPE; ++kind) {
        icon_focusDuck[kind]->object->SetActive(kind < flock.kinds);
        ShowWatched(icon_focusDuck[kind], flock.watched[kind]);
    }
}

Routine Game_Pondivar::PlayRound() {
    Run announcement = StartRoutine(AnnounceRound(displayRound));
    co_await announcement;
    Run memorising = StartRoutine(Memorise());
    co_await memorising;

    PlaySound("./sounds/clap.wav");
    co_await Seconds(f_maxRifleTimer);
    PlayWings();
    // Keeps the last duck's run only. The ducks start together and fly equally long, so when this
    // one has landed, the others have too.
    Run flight;
    for (const auto& duck : duckList) {
        if (duck->object->IsShown()) flight = duck->StartRoutine(duck->Fly(f_maxFlyTimer));
    }
    // Fly adds one second for the way home, so with a flight of 3 seconds the response time counts
    // from second 3, though the question comes up at about second 4.
    duckLandedTime = Clock::Now() + f_maxFlyTimer;
    co_await flight;

    AskQuestion();
    GameHeadband::MarkGraph(Localized("Begin"), GameHeadband::STEP_MARK);
    confirmButton->Show();
    co_await Until([&] { return !confirmButton->IsActive(); });

    co_await Seconds(0.5f);
    Run verdict = StartRoutine(AnnounceVerdictOfRound());
    co_await verdict;
    ClearLevel();
}

void Game_Pondivar::ClearLevel() {
    IgnoreTaps();
    for (const auto& part : {confirmButton, questionSign->object}) part->Hide();
    Tween::Fade(questionObj, 0, 0.1f);
    instruction->Clear();
    for (const auto& duck : duckList) duck->object->Hide();
}

// Both waits end when the collider is hidden, by a tap or by the clock. The hint's times count
// from timetoRemember: icons at 1 second, taps from 1.5, and the end at 5, so the first wait lasts
// 3.5 seconds at most. The longest look of 120 seconds counts from the second instruction and
// includes the 2 seconds before the pond takes a tap.
Routine Game_Pondivar::Memorise() {
    timetoRemember = Clock::Now();
    instruction->Ask("PV_Text");
    co_await Seconds(ICONS_FROM);
    Tween::Fade(questionObj, 1, 1);
    co_await Seconds(HINT_TAP_FROM - ICONS_FROM);
    InviteTap("next");
    co_await Until([&] { return !clickCollider->IsActive() || Clock::Now() >= timetoRemember + HINT_SECONDS; });
    IgnoreTaps();

    instruction->Ask("PV_Look");
    const float lastMoment = Clock::Now() + LONGEST_LOOK;
    Run announcement = StartRoutine(tapSign->Announce("hand", POND_TAP_FROM));
    co_await announcement;
    instruction->Ask("PV_TapWhenReady");
    InviteTap("hand");
    co_await Until([&] { return !clickCollider->IsActive() || Clock::Now() >= lastMoment; });
    // Without a tap, the time is still recorded and the collider hidden as if there had been one.
    if (clickCollider->IsActive()) Clicked();
    instruction->Clear();
}

void Game_Pondivar::InviteTap(const std::string& icon) {
    tapSign->Invite(icon);
    clickCollider->Show();
}

void Game_Pondivar::IgnoreTaps() {
    clickCollider->Hide();
    tapSign->object->Hide();
}

void Game_Pondivar::AskQuestion() {
    const bool turned = flock.question == Flock::Question::Turned;
    const std::string task = Localized(turned ? "PV_ChangeDir" : "PV_NotChangeDir", Localized("Common_Done"));
    // This round isn't in results until it is confirmed, so back() is the round before. In the
    // first round there is none, and the question isn't called new.
    const bool isNew = !results.empty() && results.back().question != flock.question;
    instruction->Say(isNew ? "<b>" + Localized("PV_NewQuestion") + "</b>\n" + task : task);
    questionSign->Show(flock.question, flock.watched);
}

// The banner takes the icons' place, where it leaves the ducks' marks in sight.
Routine Game_Pondivar::AnnounceVerdictOfRound() {
    Tween::Fade(questionObj, 0, 0.1f);
    banner->HangBandAt(questionObj->WorldPosition(), VERDICT_SCALE);
    const std::string text = Localized(results.back().IsExact() ? "Game_RoundCompleted" : "Game_RoundEnd");
    StartRoutine(banner->CustomBanner(text, VERDICT_SECONDS, VERDICT_FONT_SIZE));
    co_await Seconds(VERDICT_SECONDS);
    banner->TakeBandBack();
}

std::string Game_Pondivar::CountsOf(const DuckPicks& result) {
    std::string counts = Localized("PV_Found", OutOf(result.selectedAnswers, result.answers));
    // Counts wrong picks but not missed ducks, which the first line shows already. With 3 answers
    // and 4 picks, 2 of them right, it tells of 2 found out of 3 and 2 mistakes.
    const int wrongPicks = result.selected - result.selectedAnswers;
    if (wrongPicks > 0) counts += "\n" + Localized("PV_Mistakes", std::to_string(wrongPicks));
    return counts;
}

void Game_Pondivar::Clicked() {
    QueueEvent(TIMETAKENREMEMBER, MillisecondsSince(timetoRemember));
    IgnoreTaps();
}

void Game_Pondivar::OnTouch() {
    if (!clickCollider->IsActive() && !confirmButton->IsActive()) instruction->Nudge();
}

void Game_Pondivar::ClickDuck(int index) {
    if (!confirmButton->IsActive()) return;
    Ref<Game_Pondivar_Duck> duck = duckList[index];
    duck->i_selected->SetActive(!duck->IsSelected());
    PlaySound(duck->IsSelected() ? "./sounds/select.wav" : "./sounds/unselect.wav");
}

void Game_Pondivar::CheckAllAnswer() {
    confirmButton->Hide();
    questionSign->object->Hide();
    PlaySound("./sounds/confirm.wav");
    responseTime = Clock::Now() - duckLandedTime;
    const int scoreBefore = sessionScore;
    const DuckPicks result = results.emplace_back(JudgeDucks());
    // Points gained against the most the round could give: two of three answers found at 70 each,
    // with no wrong pick, make 140 of 210, about 0.67.
    AddRoundScore(Ratio(result.points, increment * result.answers));
    instruction->Say(CountsOf(result));
    if (result.IsExact()) {
        GameHeadband::MarkGraph(Localized("AllCorrect"), GameHeadband::RIGHT_MARK);
    } else {
        GameHeadband::MarkGraph(Localized("PV_Mistakes", std::to_string(result.Wrong())), GameHeadband::WRONG_MARK);
    }
    // Not the round's points, as the score stops at 0 after each duck.
    if (const int change = sessionScore - scoreBefore; change != 0)
        points->Show(change, confirmButton->WorldPosition());
    QueueRoundEnd(result);
    // JudgeDucks takes roundScore as the points of its own round, so it has to start the next one
    // at 0.
    roundScore = 0;
}

// A duck picked rightly earns points and flies away. One picked wrongly costs points, and a missed
// one costs nothing, but both dive and show why. One rightly left alone stays where it is.
DuckPicks Game_Pondivar::JudgeDucks() {
    DuckPicks result(flock);
    for (int i = 0; i < result.ducks; ++i) {
        const Flock::Duck& dealt = flock.ducks[i];
        // Read before the end animation, which hides the selection.
        const bool selected = duckList[i]->IsSelected();
        if (selected) {
            result.Pick(dealt);
            AddPoints(dealt.isAnswer ? increment : -decrement);
            if (!dealt.isAnswer) QueueEvent(CLICKDOWN_1, 0);
        }
        selected == dealt.isAnswer ? PlayWings() : PlaySound("./sounds/splash.wav");
        if (selected || dealt.isAnswer)
            duckList[i]->StartRoutine(duckList[i]->PlayEndAnimation(selected && dealt.isAnswer));
        if (selected != dealt.isAnswer) duckList[i]->Explain(MistakeWith(dealt));
    }
    result.points = roundScore;
    return result;
}

// Only for misjudged ducks: one that isn't an answer must have been picked. If its kind is
// watched, it did the opposite of what was asked, so b_turn alone tells the reason.
std::string Game_Pondivar::MistakeWith(const Flock::Duck& duck) const {
    if (duck.isAnswer) return "PV_Missed";
    if (!flock.watched[duck.i_duckType]) return "PV_WrongKind";
    return duck.b_turn ? "PV_Turned" : "PV_NotTurned";
}

// After a passed level, ducks of all kinds come back and fly about the verdict.
Routine Game_Pondivar::GameOverBanner() {
    constexpr int GUESTS = 9;
    constexpr float FLIGHT_SECONDS = 4;
    // The session's end may have left a round open.
    ClearLevel();
    if (b_pass) {
        const Flock guests = Flock::Deal(GUESTS, Flock::MAXDUCKTYPE, 1);
        for (int i = 0; i < GUESTS; ++i) {
            duckList[i]->Init(guests.ducks[i]);
            duckList[i]->StartRoutine(duckList[i]->Fly(FLIGHT_SECONDS));
        }
        PlayWings();
    }
    // There is no co_await in this method, so the ducks are already flying when the caller gets
    // the verdict's routine to wait for.
    return AnnounceVerdict();
}

void Game_Pondivar::PlayWings() {
    if (auto audio = AudioManager::instance()) audio->PlaySfx(audioSource2, "./sounds/wings.wav", false);
}
