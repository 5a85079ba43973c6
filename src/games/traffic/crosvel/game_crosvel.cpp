#include "games/traffic/crosvel/game_crosvel.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/animation/tween.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/sound/sound_source.h"
#include "engine/world/world_view.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/helpers/tally.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/pool/pool_manager.h"
#include "gameframework/score/score_panel.h"
#include "gameframework/sounds/game_sounds.h"
#include "gameframework/traffic/small_points.h"
#include "games/traffic/crosvel/roads/countryside.h"
#include "games/traffic/crosvel/roads/game_crosvel_car.h"
#include "games/traffic/crosvel/roads/game_crosvel_traffic.h"
#include "games/traffic/crosvel/roads/game_crosvel_traffic_trigger.h"
#include "shell/localization/localized.h"

namespace {

constexpr const char* HORN = "gameframework/traffic/sounds/horn.wav";
constexpr const char* PASSING_SOUND = "gameframework/traffic/sounds/drive_by.wav";
constexpr const char* CRASH_SOUND = "./sounds/bump.wav";
/// A score below it ends the round.
constexpr int LOWEST_SCORE = -10;
constexpr float ROUND_END_SECONDS = 2;
constexpr int ROUND_END_HOPS = 5;
/// A lane sends no car while its last one is nearer to its start.
constexpr float SPAWN_ROOM = 1;
/// Cars appear so far beyond the view, so that few wait where nobody sees them.
constexpr float OUT_OF_SIGHT = 0.56f;
constexpr float SPAWN_JITTER = 0.0125f;
/// Who drives off right before the headlights of another road reach the junction gets past with so much to spare.
constexpr float SPARE_SECONDS = 0.3f;
/// Until this level a line and a hand say when to tap.
constexpr int LAST_LESSON = 2;
// For a beginner, in seconds until the next car crosses: enough to tap within one, to stop the cars again after
// another, and for the last of them to get through; too few to begin; and time for a green light to end.
constexpr float GAP_OPENS = 2.75f;
constexpr float GAP_CLOSES = 1.9f;
constexpr float GAP_ENDS = 2;
/// Past the junction's middle, the car before a gap is out of the way by the time a finger comes. To wait until it has
/// left the junction would miss most gaps.
constexpr float GAP_BEGINS = 0.1f;
/// Most fingers come within so many seconds of the hand. To a slower one the hand comes sooner by about as much.
constexpr float USUAL_FINGER = 0.7f;
constexpr float LONGEST_HEAD_START = 0.3f;
/// Below the roads, or above them but under the count of cars.
constexpr float LOW_BANNER = -288;
constexpr float HIGH_BANNER = 224;

std::string WithDetail(const std::string& news, const std::string& detail) {
    return news + "\n<size=56>" + detail + "</size>";
}

std::string RoundEndBecause(const std::string& key) {
    return WithDetail(Localized("Crosvel_RoundEnd"), Localized(key));
}

}  // namespace

void Game_Crosvel::PrepareLevel() {
    InitGame();
    topUI->UpdateTimer(f_timer);
}

void Game_Crosvel::InitGame() {
    topUI->UpdateRound(i_round, 0);
    topUI->UpdateLevel(level, 1);
    difficulty = CrosvelDifficulty(level);
    map = RoadMap::MapGeneration(difficulty);
    i_totalCarClear = difficulty.i_maxCarClear;
    lightCarsMissing = LIGHT_CARS;
    ShowCarsCleared();
    for (const auto& car : lightCars) car->object->Hide();
    countryside->Show(map, level);
    PlaceBanner();
    AddSpawnPoints();
    ShowInstruction();
    countryside->KeepOffLights(instruction->object, 0);
    countryside->KeepOffLights(countCard, 1);
    countryside->Furnish(map, {instruction->object, countCard});
}

void Game_Crosvel::AddSpawnPoints() {
    const Rect seen = countryside->view->Seen();
    // After a stop a car drives as slowly as at its first drive, which may have been rounds ago.
    const float slowest = CrosvelDifficulty(startlevel).f_mincarSpeed;
    spawnPtList.clear();
    for (const RoadMap::TrafficLight& light : map.lights) {
        for (const RoadMap::Lane& lane : light.lanes) {
            const float wayPast = map.LongestWayPast(light, lane);
            // Its headlights are seen sooner than the car.
            const Vec2 look = light.works ? lane.through : map.FirstLook(lane, difficulty);
            spawnPtList.push_back({.lane = lane,
                                   .marker = glm::clamp(lane.End(-1), glm::min(seen.min - OUT_OF_SIGHT, look),
                                                        glm::max(seen.max + OUT_OF_SIGHT, look)),
                                   .hasLight = light.works,
                                   .secondsToPass = wayPast > 0 ? SPARE_SECONDS + wayPast / slowest : 0,
                                   .f_spawnCar = DrawSpawnInterval()});
        }
    }
}

// In the middle it would hide the lights of the next map.
void Game_Crosvel::PlaceBanner() {
    float height = 0;
    const float middle = countryside->view->PointOfView().x;
    for (const auto& light : countryside->lights)
        height += light->object->at.x + light->g_trigger->object->at.x - 2 * middle;
    banner->band->at.y = height > 0 ? LOW_BANNER : HIGH_BANNER;
}

void Game_Crosvel::ShowInstruction() {
    const auto& lights = countryside->lights;
    const bool allRed = std::ranges::all_of(lights, [](const auto& light) { return light->IsRed(); });
    const bool isTime = std::ranges::any_of(lights, [](const auto& light) { return light->hand->IsActive(); });
    const bool isLesson = level <= LAST_LESSON;
    if (isLesson && !allRed) return instruction->Ask("Crosvel_AskStop");
    if (isLesson && isTime) return instruction->Ask("Crosvel_AskNow");
    if (HasFullBar()) return instruction->Ask("Crosvel_AskHurry");
    if (AwaitsLightCars()) return instruction->Ask("Crosvel_AskLast");
    isLesson ? instruction->Ask("Crosvel_Ask") : instruction->Clear();
}

bool Game_Crosvel::HasFullBar() const {
    return std::ranges::any_of(Cars(), [](const auto& car) { return car->barwarning->IsShown(); });
}

void Game_Crosvel::StopHelping() {
    instruction->Clear();
    for (const auto& light : countryside->lights) light->hand->Hide();
}

Routine Game_Crosvel::PlayLevel() {
    while (true) {
        Run round = StartRoutine(PlayRound());
        co_await round;
        if (mystate == Game_RV_State::GameOver) break;
        Run change = StartRoutine(BeginNextRound());
        co_await change;
    }
    StopHelping();
}

Routine Game_Crosvel::PlayRound() {
    mystate = Game_RV_State::Game;
    while (IsRoundOn()) {
        SpawnCars();
        if (level <= LAST_LESSON) PointAtLights();
        f_timer = std::max(f_timer - Clock::FrameTime(), 0.0f);
        topUI->UpdateTimer(f_timer);
        if (f_timer == 0) mystate = Game_RV_State::GameOver;
        co_await NextFrame();
    }
}

Routine Game_Crosvel::BeginNextRound() {
    const float secondsPlayed = SecondsPlayed();
    co_await Seconds(f_maxlevelTimer);
    banner->cheer->Hide();
    for (const auto& car : Cars()) car->ResetCar();
    ++i_round;
    InitGame();
    banner->countdownText->text = Localized("Game_RoundNumber", std::to_string(i_round));
    banner->StartCountdown(false);
    // Only the rounds are time played, and not the wait for the next one's tap, even if the game is left during it.
    while (!banner->done) {
        co_await NextFrame();
        c_startTime = Clock::Now() - secondsPlayed;
    }
}

std::vector<Game::StatLine> Game_Crosvel::StatLines() const {
    return {{"Crosvel_StatLight", std::to_string(lightCarsPassed)}, {"Crosvel_StatCrashes", std::to_string(crashes)}};
}

// The level has risen with each completed round. The two beyond the last exist only within a session.
Game::Outcome Game_Crosvel::Judge() const {
    return {.passed = HasEarned(),
            .level = std::min(level, MAX_LEVEL),
            .line = Localized("Crosvel_Rounds", std::to_string(roundsCompleted))};
}

Routine Game_Crosvel::GameOverBanner() {
    // The level was reached, and not passed itself.
    myscorePanel->passedSign->Hide();
    return AnnounceGameOver();
}

float Game_Crosvel::DrawSpawnInterval() const { return static_cast<float>(Chance::Below(difficulty.f_maxSpawntime)); }

void Game_Crosvel::SpawnCars() {
    for (int group = 0; group < std::ssize(spawnPtList); ++group) {
        SpawnPointHandler& spawn = spawnPtList[group];
        spawn.f_spawnTimer += Clock::FrameTime();
        if (spawn.f_spawnTimer <= spawn.f_spawnCar) continue;
        spawn.f_spawnTimer = 0;
        spawn.f_spawnCar = DrawSpawnInterval();
        if (spawn.pre_car && glm::distance(spawn.pre_car->object->at, spawn.marker) < SPAWN_ROOM) return;

        const Ref<Game_Crosvel_Car> leader = spawn.pre_car;
        spawn.pre_car = PoolManager::Spawn(Chance::OneOf(g_carPrefabList))->Get<Game_Crosvel_Car>();
        spawn.pre_car->leader = leader;
        const float angle = Chance::Between(0.0f, 2 * PI);
        spawn.pre_car->Enter(group, spawn.lane, spawn.marker + Vec2(std::cos(angle), std::sin(angle)) * SPAWN_JITTER,
                             Chance::Between(difficulty.f_mincarSpeed, difficulty.f_maxcarSpeed));
    }
}

std::vector<Ref<Game_Crosvel_Car>> Game_Crosvel::Cars() const {
    std::vector<Ref<Game_Crosvel_Car>> cars = countryside->cars->All<Game_Crosvel_Car>();
    std::erase_if(cars, [](const auto& car) { return !car->object->IsActive(); });
    return cars;
}

void Game_Crosvel::UpdateScoring(int change, Vec3 place) {
    if (!IsRoundOn()) return;
    if (change < 0 && !audioSource->IsPlaying()) PlaySound(HORN);
    points->Show(change, place);
    AddToScore(change);
    if (IsRoundOn()) ShowInstruction();
}

void Game_Crosvel::AddToScore(int change) {
    sessionScore += change;
    if (sessionScore < LOWEST_SCORE) LevelEnd(RoundEndBecause("Crosvel_WaitedTooLong"), ROUND_END_SECONDS);
    if (sessionScore >= 0) topUI->UpdateScore(static_cast<float>(sessionScore));
}

void Game_Crosvel::CheckCarCount(int group, Vec3 place, const std::string& look) {
    PlaySound(PASSING_SOUND);
    const bool hasLight = spawnPtList.at(group).hasLight;
    if (hasLight || !AwaitsLightCars()) --i_totalCarClear;
    if (hasLight) {
        ++lightCarsPassed;
        if (lightCarsMissing > 0) AddLightCar(look, OnRoad(group, place));
    }
    ShowCarsCleared();
    if (i_totalCarClear == 0) {
        ++roundsCompleted;
        level = std::min(level + 1, CrosvelDifficulty::MAX_LEVELSKILL);
        LevelEnd(Localized("Game_RoundSolved"), ROUND_END_SECONDS);
        banner->cheer->Show();
        countryside->Rejoice(ROUND_END_HOPS);
        return PlaySound(GameSounds::RIGHT);
    }
    if (hasLight) ThankForLettingThrough(place);
    AddToScore(SCORE_INCREMENT);
    ShowInstruction();
}

void Game_Crosvel::ThankForLettingThrough(Vec3 place) {
    countryside->Rejoice(1);
    // Among several lights a large pill would hide one.
    (countryside->lights.size() == 1 ? earnedPoints : points)->Show(SCORE_INCREMENT, place);
}

// The time to tap a red light is when a car waits at it and a gap comes, and a green one when the gap ends.
void Game_Crosvel::PointAtLights() {
    for (const auto& light : countryside->lights) {
        const float enough = light->hand->IsActive() ? GAP_CLOSES : GAP_OPENS;
        const bool isTime = light->IsRed()
                                ? light->g_trigger->c_car && SecondsToCrossing(GAP_BEGINS - headStart) > enough
                                : SecondsToCrossing() < GAP_ENDS;
        if (light->IsRed() && isTime) handSeconds = light->hand->IsActive() ? handSeconds + Clock::FrameTime() : 0;
        if (isTime == light->hand->IsActive()) continue;
        light->hand->SetActive(isTime);
        ShowInstruction();
    }
}

// On a short road the next car may not even have come.
float Game_Crosvel::SecondsToCrossing(float beyond) const {
    float soonest = MAX_TIME;
    for (const SpawnPointHandler& spawn : spawnPtList) {
        if (spawn.hasLight) continue;
        const float way = glm::distance(spawn.marker, spawn.lane.through);
        soonest = std::min(soonest, spawn.f_spawnCar - spawn.f_spawnTimer + way / difficulty.f_maxcarSpeed);
    }
    for (const auto& car : Cars()) {
        const SpawnPointHandler& spawn = spawnPtList.at(car->i_group);
        const float way = glm::dot(spawn.lane.through - car->object->at, car->heading);
        if (!spawn.hasLight && way > -beyond) soonest = std::min(soonest, way / car->speed);
    }
    return soonest;
}

void Game_Crosvel::ReduceCarCount() {
    if (!audioSource->IsPlaying()) PlaySound(PASSING_SOUND);
}

void Game_Crosvel::Crash(Vec3 place, bool greenCameTooEarly) {
    if (!IsRoundOn()) return;
    ++crashes;
    const bool redCameTooLate = !greenCameTooEarly && countryside->lights[0]->IsRed();
    headStart = redCameTooLate ? std::clamp(handSeconds - USUAL_FINGER, 0.0f, LONGEST_HEAD_START) : 0;
    banner->band->at.y = countryside->object->FromWorld(place).y > 0 ? LOW_BANNER : HIGH_BANNER;
    audioSource->clip = CRASH_SOUND;
    LevelEnd(RoundEndBecause(greenCameTooEarly ? "Crosvel_GreenTooEarly" : "Crosvel_RedTooLate"),
             audioSource->ClipLength());
    PlaySound(CRASH_SOUND);
}

void Game_Crosvel::LevelEnd(const std::string& news, float seconds) {
    audioSource->Stop();
    StopHelping();
    banner->countdownText->text = news;
    banner->countdownText->fontSize = 88;
    banner->FadeIn();
    f_maxlevelTimer = seconds;
    mystate = Game_RV_State::LevelEnd;
}

void Game_Crosvel::ShowCarsCleared() {
    const int goal = difficulty.i_maxCarClear;
    g_carToClear->text = Localized("Crosvel_CarsCleared", OutOf(goal - i_totalCarClear, goal));
}

void Game_Crosvel::AddLightCar(const std::string& look, Vec3 from) {
    const Ref<Picture> picture = lightCars[LIGHT_CARS - lightCarsMissing--];
    picture->image = look;
    const Ref<Object> car = picture->object;
    car->at = Vec2(car->Parent()->FromWorld(from));
    car->Show();
    Tween::Move(car, {}, 0.8f);
}

Vec3 Game_Crosvel::OnRoad(int group, Vec3 beside) const {
    const RoadMap::Lane& lane = spawnPtList.at(group).lane;
    const Vec2 place(countryside->cars->FromWorld(beside));
    return countryside->cars->ToWorld(
        Vec3(lane.through + lane.heading * glm::dot(place - lane.through, lane.heading), 0));
}
