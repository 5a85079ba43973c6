/*
 * Runs the belt as plain state moved on by time, and draws nothing. Step() lets plates in, lowers
 * lids, hides the next plate and moves the row; once the front plate has arrived, the row stands
 * still until Next() takes it off. `c_questionMark` ties the two together: it counts the hidden
 * plates at the front of the list, so it is also the index of the next one to hide.
 */
#include "games/memory/platora/belt/plate_belt.h"

#include <algorithm>

#include "engine/core/chance.h"

namespace {

constexpr float SPAWN_INTERVAL = 0.12f;
/// Plates are hidden once the front one has come this far; a single one not before the second mark.
constexpr float HIDING_FROM = 0.8f;
constexpr float f_fadeTime = 0.6f;

/// Dishes of one group above 0 may look alike.
constexpr int LOOK_ALIKE_GROUP[] = {0, 0, 0, 1, 2, 2, 1, 1, 2, 0, 0};

}  // namespace

std::vector<int> PlateBelt::DrawKinds(int count) {
    std::vector<int> chosen;
    for (int dish : Chance::Order(std::size(LOOK_ALIKE_GROUP))) {
        const int group = LOOK_ALIKE_GROUP[dish];
        if (group == 0 || std::ranges::none_of(chosen, [&](int other) { return LOOK_ALIKE_GROUP[other] == group; }))
            chosen.push_back(dish);
    }
    // The five dishes of group 0 and one of each other group are chosen, seven in all, so up to 7
    // this just shortens the list. A higher `count` would fill it up with dish 0.
    chosen.resize(count);
    return chosen;
}

void PlateBelt::Step(float seconds) {
    if (!b_stop) c_platoraTimer += seconds * c_timerRate;
    if (c_platoraTimer >= SPAWN_INTERVAL && std::ssize(platoraList) < MOST_PLATES && platoraCount < plateCount) Spawn();
    hold -= seconds;
    for (Plate& plate : platoraList) {
        if (plate.c_state != Plate::State::Shown) plate.lid = std::min(plate.lid + seconds / plate.lidSeconds, 1.0f);
    }
    if (platoraList.empty()) return;

    b_stop = FrontIsAtEnd();
    if (b_stop) f_moveTimer += seconds;
    if (platoraList.front().pathPosition >= HIDING_FROM &&
        c_questionMark < std::min<int>(hiddenAtATime, std::ssize(platoraList)))
        FadeOut(platoraList[c_questionMark]);
    if (IsRunning()) Move(seconds);

    if (!TakesAnswer()) return;
    platoraList.front().c_state = Plate::State::Asked;
    for (Plate& plate : platoraList) plate.arrow = false;
}

void PlateBelt::Spawn() {
    c_platoraTimer = 0;
    platoraList.push_back({.platoraID = Chance::Below(kinds), .arrow = platoraCount < hiddenAtATime});
    ++platoraCount;
}

void PlateBelt::Move(float seconds) {
    const float front = std::min(platoraList.front().pathPosition + playerSpeed * seconds * c_timerRate, 1.0f);
    // The others are placed by the front one: with it at 1 they lie at 0.8, 0.6, 0.4 and 0.2. One
    // whose turn has not come waits at 0.
    for (float place = 0; Plate& plate : platoraList) plate.pathPosition = std::max(front - SPACING * place++, 0.0f);
}

bool PlateBelt::FadeOut(Plate& plate) {
    if (b_firstTimeMove) {
        if (plate.pathPosition < 1 || f_moveTimer < DELAYTIME) return false;
        b_firstTimeMove = false;
        plate.lidSeconds = LID_SECONDS;
    } else {
        if (plate.c_state != Plate::State::Shown || (hiddenAtATime == 1 && plate.pathPosition <= f_fadeTime))
            return false;
        // At speed 1 a later lid takes 0.125 s, half the time of the first.
        plate.lidSeconds = LID_SECONDS / (2 * playerSpeed);
    }
    hold = plate.lidSeconds;
    plate.c_state = Plate::State::Hidden;
    ++c_questionMark;
    return true;
}

std::vector<int> PlateBelt::Next() {
    // Needs a plate on the belt. The one behind it is still at about 0.8, so TakesAnswer() is
    // false until that arrives.
    platoraList.pop_front();
    c_questionMark = std::max(c_questionMark - 1, 0);
    if (std::ssize(platoraList) >= hiddenAtATime) platoraList[hiddenAtATime - 1].arrow = true;

    std::vector<int> hiddenCounts;
    for (Plate& plate : platoraList) {
        if (c_questionMark < hiddenAtATime && FadeOut(plate)) hiddenCounts.push_back(c_questionMark);
    }
    return hiddenCounts;
}
