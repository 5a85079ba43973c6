/*
 * Runs one flight of the game. PrepareLevel reads the level's row and dresses the field, PlayLevel
 * starts Fly and waits for it, and Fly loops frame by frame until gameOver is set. Fly launches
 * rows and turns the field, while the ship and the drifting things report back through the public
 * methods, which change the score, the counts and the displays. The last gem or the end of the
 * ship sets gameOver, and PlayLevel then plays the ending and queues the closing events.
 */
#include "games/attention/gemdrift/game_gemdrift.h"

#include <fmt/core.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/animation/animator.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "gameframework/events/tracking_data_class.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/helpers/extension_methods.h"
#include "gameframework/pool/pool_manager.h"
#include "gameframework/score/floating_points.h"
#include "games/attention/gemdrift/gemdrift_row.h"
#include "games/attention/gemdrift/space/game_gemdrift_asteroid.h"
#include "games/attention/gemdrift/space/game_gemdrift_bg.h"
#include "games/attention/gemdrift/space/game_gemdrift_ship.h"
#include "shell/audio/audio_manager.h"
#include "shell/kit/palette.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

/// Field units for each `Clock::STEP`.
constexpr float shipSpeed = 0.05f;
// A turn lasts its angle divided by this: 45 degrees take 0.25 seconds and 180 take 1, well under
// the 2 seconds that GemdriftRow::Check keeps as the least gap.
constexpr float TURN_DEGREES_A_SECOND = 180;
/// At this scale the rim lies outside the screen.
constexpr float RIM_AWAY = 2.7f;
// By band.
constexpr std::array pickupColors = {Color::Hex(0x62F0D8), Color::Hex(0xFFDB4D), Color::Hex(0x8ADCFF),
                                     Color::Hex(0xB8F55F)};
// Band() is the index here and above, so four entries serve levels 1 to 12. A level 13 would give
// band 4 and read past the end.
constexpr std::array asteroidColors = {Color::Hex(0xD9CECA), Color::Hex(0xC8CBD7), Color::Hex(0xDFD2C9),
                                       Color::Hex(0xC4BFD1)};

}  // namespace

void Game_Gemdrift::PrepareLevel() {
    using enum GemdriftRow::Column;
    const TableRow row = LevelRow();
    course.numLanes = row.Whole(LANES);
    course.numPickups = row.Whole(GEMS);
    course.maxSegmentAsteroid = row.Whole(MOST_ASTEROIDS);
    minSegmentIntervalTime = row[LAST_ROW_GAP];
    // The gap starts at its longest, and PickupItem shortens it with each caught gem.
    segmentIntervalTime = maxSegmentIntervalTime = row[FIRST_ROW_GAP];
    minTurnIntervalTime = row[LEAST_TURN_GAP];
    maxTurnIntervalTime = row[MOST_TURN_GAP];
    increment = row.Whole(POINTS);
    decrement = row.Whole(PENALTY);
    lvlUpScore = row.Whole(PASS_PERCENT);

    starBG->SetTexture(fmt::format("./art/space_{}.svg", Band()));
    // There are three looks, 0 to 2, so band 3 flies the same ship as band 2.
    playerShip->SetShip(std::min(Band(), 2));
    playerShip->SetWay(course.Lanes().front(), course.Lanes().back());
    // The score for catching every gem without a penalty, such as 10 * 70 = 700. GetBehaviourScore
    // measures the session's score against it.
    maxGameScore = static_cast<float>(course.numPickups * increment);
    for (const Ref<Object>& gems : {flyingGem, caughtGems}) gems->GetBelow<Picture>()->color = pickupColors[Band()];
    // Both pictures come from this level's gem, so that what flies into the glass looks like what
    // was caught.
    flyingGem->GetBelow<Picture>()->image = GemTemplate()->Get<Picture>()->image;
    flyingGem->FindBelow("Shine")->Get<Picture>()->image = GemTemplate()->FindBelow("Shine")->Get<Picture>()->image;
    ShowPickups();
    ShowGoal();
    // The rim waits out of view until PlayLevel draws it in to scale 1.
    rangeUI->SetScale(RIM_AWAY);
}

Routine Game_Gemdrift::PlayLevel() {
    // Its time is 0, whatever the clock says.
    gameEvent.push_back(TrackingDataClass::AddEvent(0, gameType(), STARTFADE, 0));
    QueueEvent(CURRENTLVL, level);
    QueueEvent(ROUNDNUM, 1);
    QueueEvent(ROUNDSTART);
    Tween::Scale(rangeUI, 1, 1);
    instruction->Ask(level == MAX_LEVEL ? "GMDR_Ask2" : "GMDR_Ask");

    Run flight = StartRoutine(Fly());
    // Holds here until Fly returns, which it does once gameOver is set.
    co_await flight;

    // ExplainTurn may still be waiting out its five seconds. Left running, its Clear could wipe
    // the message that ShowTreasure puts up.
    StopRoutines<&Game_Gemdrift::ExplainTurn>();
    instruction->Clear();
    playerShip->FlyOff();
    Tween::Scale(rangeUI, RIM_AWAY, 1);
    // A shield power below 0 means that the ship broke, and then there is no treasure to show. The
    // routine is not waited for, so it shares the three seconds below.
    if (playerShip->shieldPower >= 0) StartRoutine(ShowTreasure());
    co_await Seconds(3);
    instruction->Clear();
    QueueEvent(ROUNDSCORE, roundScore);
    QueueEvent(ROUNDEND);
    QueueEvent(TIMETAKEN, MillisecondsSince(c_startTime));
}

// Keys are read in every frame, so the ship can be steered through a turn. Rows and turns start
// only when the last turn is done and time is running.
Routine Game_Gemdrift::Fly() {
    // Gives a moment on the clock, not a length: at 20 seconds, with gaps of 5 to 10, it lies
    // between 25 and 30.
    const auto drawTurnTime = [&] { return Clock::Now() + Chance::Between(minTurnIntervalTime, maxTurnIntervalTime); };
    float lastRowTime = Clock::Now();
    float nextTurnTime = drawTurnTime();
    while (!gameOver) {
        FollowKeys();
        if (turn.IsDone() && Clock::TimeScale() > 0) {
            if (Clock::Now() - lastRowTime > segmentIntervalTime) {
                // Counting from this frame, not from when the row was due, means that a row held
                // up by a turn is not made up for by a burst of rows.
                lastRowTime = Clock::Now();
                SpawnRow();
            }
            if (Clock::Now() > nextTurnTime) {
                BeginTurn();
                // The gap runs from the start of the turn, so the turn's own time is part of it.
                nextTurnTime = drawTurnTime();
            }
        }
        co_await NextFrame();
    }
}

// Reports only changes of the arrow keys. The buttons on the screen call the same two ship
// methods, and a report in every frame would release a button that is still held.
void Game_Gemdrift::FollowKeys() {
    const auto changed = [](bool& held, Key key) {
        // The exchange stores the new state and returns the old one, so `held` is already up to
        // date when it is passed to the ship.
        return std::exchange(held, Input::KeyHeld(key)) != Input::KeyHeld(key);
    };
    if (changed(leftKeyHeld, Key::Left)) playerShip->LeftButton(leftKeyHeld);
    if (changed(rightKeyHeld, Key::Right)) playerShip->RightButton(rightKeyHeld);
}

void Game_Gemdrift::SpawnRow() {
    const GemCourse::Row row = course.NextRow();
    // A gem row has one gem and uses only the first place; the others put an asteroid in each
    // place.
    if (row.isGem) {
        Launch(GemTemplate(), row.places.front(), pickupColors[Band()]);
        return;
    }
    // Up to level 5 this is 4 / 2 = 2, so only the first two templates are drawn from; later it is
    // all 4.
    const int kinds = static_cast<int>(asteroidPrefabs.size()) / (level <= 5 ? 2 : 1);
    // The base size grows from 0.8 at level 1 to 0.9 at the last. With the random part, an
    // asteroid stays within 0.95 of its template.
    const float scale = ExtensionMethods::Fit(static_cast<float>(level), 1, MAX_LEVEL, 0.8f, 0.9f);
    for (float place : row.places) {
        Ref<Object> asteroid = Launch(asteroidPrefabs[Chance::Below(kinds)], place, asteroidColors[Band()]);
        asteroid->SetScale(scale + Chance::Between(0.0f, 0.05f));
    }
}

Ref<Object> Game_Gemdrift::Launch(Ref<Object> prefab, float place, Color color) {
    Ref<Object> thing = PoolManager::Spawn(prefab, {}, static_cast<float>(Chance::Below(360)));
    // Everything starts at the same height above the ship, which is at 0, and only the sideways
    // place differs. The position is local, so the lanes turn with the field.
    thing->SetLocalPosition({place, GemCourse::intervalWidth, 0});
    thing->Get<Picture>()->color = color;
    const auto drift = thing->Get<Game_Gemdrift_Asteroid>();
    // A thing from the pool may still be marked from its last trip, and would then pass the ship
    // without being counted.
    drift->missed = false;
    drift->velocity = {0, -shipSpeed};
    return thing;
}

void Game_Gemdrift::BeginTurn() {
    const int angle = GemCourse::DrawTurnAngle(level);
    // Must be read before the next line, which adds the first entry.
    const bool isFirst = turnsOf.empty();
    ++turnsOf[angle];
    // Keeps the longest run of turns without a collision: three turns, a crash and two more turns
    // leave 3. CountCollision starts the run again.
    highestTurnCountBeforeCollision = std::max(highestTurnCountBeforeCollision, ++turnCountSinceCollision);
    const auto degrees = static_cast<float>(angle);
    // Left or right is an even chance. The angle is added to where the field stands, which is a
    // resting place because Fly waits for the last turn to end.
    turn = Tween::Rotate(gameBox, gameBox->rotation + (Chance::Hits(0.5f) ? degrees : -degrees),
                         degrees / TURN_DEGREES_A_SECOND);
    if (auto audio = AudioManager::instance()) audio->PlaySfx(audiosource_bg, "./sounds/rotate.wav", false);
    // Beyond a quarter turn, things may come from where the line stands.
    if (isFirst && angle <= 90) {
        // Only the first turn of a flight can be explained. If that one is wider than 90 degrees,
        // no later turn brings the hint.
        StartRoutine(ExplainTurn());
    } else {
        instruction->Clear();
    }
}

Routine Game_Gemdrift::ExplainTurn() {
    instruction->Ask("GMDR_Turned");
    co_await Seconds(5);
    instruction->Clear();
}

void Game_Gemdrift::PickupItem() {
    ChangeScore(increment);
    GameHeadband::MarkGraph(Localized("Gem"), GameHeadband::RIGHT_MARK);
    // Counted before NoGemIsLeft and ShowPickups read it, or the flight would not end with the
    // last gem.
    ++i_pickedCount;
    gameOver = NoGemIsLeft();
    PlaySound(gameOver ? "./sounds/done.wav" : "./sounds/pickup.wav");
    scoreText->Show(increment, playerShip->object->WorldPosition());
    ShowPickups();
    StartRoutine(StoreGem());
    // Equal steps down to the shortest gap: from 1.5 to 1.25 seconds with 10 gems, each catch
    // takes off 0.025. Missed gems take off nothing, so the shortest gap is reached only when all
    // are caught.
    segmentIntervalTime -= (maxSegmentIntervalTime - minSegmentIntervalTime) / static_cast<float>(course.numPickups);
}

void Game_Gemdrift::PickupMissed(Vec3 worldPlace) {
    ChangeScore(-decrement);
    GameHeadband::MarkGraph(Localized("GemMissed"), GameHeadband::WRONG_MARK);
    ++i_missedCount;
    gameOver = NoGemIsLeft();
    if (gameOver) PlaySound("./sounds/done.wav");
    // The loss is shown where the gem slipped by, not at the ship.
    scoreText->Show(-decrement, worldPlace);
    ShowPickups();
}

void Game_Gemdrift::ShipCrash() {
    CountCollision();
    scoreText->Show(-decrement, playerShip->object->WorldPosition());
    PlaySound("./sounds/crash.wav");
}

// The final hit also costs the penalty and counts as a collision. With gameOver set, things that
// pass afterwards are no longer counted.
void Game_Gemdrift::ShipDestroyed() {
    gameOver = true;
    CountCollision();
    PlaySound("./sounds/explode.wav");
}

void Game_Gemdrift::CountCollision() {
    ChangeScore(-decrement);
    turnCountSinceCollision = 0;
    ++i_collisionCount;
    // The colour is set at once and then fades, so each new hit flashes at full strength even
    // during an earlier fade.
    rangeUI->Get<Picture>()->color = Palette::Wrong;
    Tween::CrossFade(rangeUI, Palette::White, 1, {.ease = Ease::In});
}

void Game_Gemdrift::callLifeLost() { GameHeadband::MarkGraph(Localized("LifeLost"), GameHeadband::WRONG_MARK); }

void Game_Gemdrift::ChangeScore(int points) {
    AddPoints(points);
    ShowGoal();
}

void Game_Gemdrift::ShowGoal() {
    const bool reached = sessionScore >= PointsToPass();
    goalText->text = reached ? Localized("Game_GoalReached") : Localized("GMDR_Goal", std::to_string(PointsToPass()));
    goalText->color = reached ? Palette::Right : Palette::Ink;
    // Clamped so that the gems never rise beyond the glass: 350 of 500 points fill 0.7 of it, and
    // 600 points fill it just as 500 do.
    const float share = Clamp01(Ratio(static_cast<float>(sessionScore), static_cast<float>(PointsToPass())));
    Tween::Resize(caughtGems, {0, share * goalGlass->size.y}, 0.8f);
    const Color color = reached ? Palette::Sun : Palette::Line;
    // The badge pops only when the goal is reached or lost again. Without this return it would pop
    // at every change of the score.
    if (goalBadge->color == color) return;
    goalBadge->color = color;
    goalBadge->object->SetScale(1.4f);
    Tween::Scale(goalBadge->object, 1, 0.5f);
}

Routine Game_Gemdrift::StoreGem() {
    const Ref<Object> gem = Copy(flyingGem);
    gem->SetWorldPosition(playerShip->object->WorldPosition());
    // The template stays at the glass and serves as the target, so several copies can be in the
    // air at once.
    Tween flight = Tween::Move(gem, flyingGem->at, 0.6f);
    co_await flight;
    gem->Destroy();
}

Routine Game_Gemdrift::ShowTreasure() {
    constexpr float RADIUS = 290;
    if (i_pickedCount > 0) instruction->Ask("GMDR_Catch");
    if (sessionScore >= PointsToPass()) {
        astronaut->Get<Picture>()->image = "./art/astronaut_cheers.svg";
        astronaut->Play("Cheer");
    }
    // The gems below are copied into `treasure`, so this one slow turn carries the whole ring
    // round.
    Tween::Rotate(treasure, -180, 12, {.ease = Ease::Linear});
    for (int i = 0; i < i_pickedCount; ++i) {
        // Spreads the gems evenly: four go to 0, 90, 180 and 270 degrees. With none caught the
        // loop does not run, so nothing is divided by 0.
        const float angle = 2 * PI * static_cast<float>(i) / static_cast<float>(i_pickedCount);
        const Ref<Object> gem = Copy(flyingGem, treasure);
        gem->SetWorldPosition(goalGlass->WorldPosition());
        Tween::Move(gem, RADIUS * Vec2(std::cos(angle), std::sin(angle)), 0.6f, {.ease = Ease::Overshoot});
        // Twelve places on the ring are about 152 apart, which leaves room for gems enlarged from
        // 72 to about 115. Beyond twelve they keep their own size.
        Tween::Scale(gem, i_pickedCount > 12 ? 1 : 1.6f, 0.6f);
        co_await Seconds(0.05f);
    }
}

void Game_Gemdrift::ShowPickups() {
    pickupUI->text = Localized(level == MAX_LEVEL ? "GMDR_Item2" : "GMDR_Item",
                               fmt::format("{}/{}", i_pickedCount, course.numPickups));
}
