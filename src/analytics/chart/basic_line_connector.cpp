/*
 * Animates one point of the chart and the thread from it to the next. `Clear` resets the point;
 * `UpdateGraph` stores the reading, links the previous point to this one and starts the rise,
 * after which the numbers appear. A thread belongs to the point at its older end, so it is updated
 * both by that point's own rise and by its successor's.
 */
#include "analytics/chart/basic_line_connector.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "analytics/basic_tool.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/helpers/constants.h"
#include "shell/kit/palette.h"
#include "shell/localization/localized.h"
#include "shell/menu/games/game_info.h"

namespace {

/// The least heights of the newest dot and of any other.
constexpr float MIN_CURRENT_DOT = 40;
constexpr float MIN_DOT = 15;
/// Units a second.
constexpr float ANIMATION_SPEED = 500;
/// What a line is shorter than the way between two dots, and how much more where it ends at the newest.
constexpr float LINE_GAP = 20;
constexpr float OFFSET_LINE = 28;
constexpr float NEWEST_BEAD_SIZE = 80;
constexpr float NEWEST_DIAMOND_SIZE = 60;
/// The thread where it passes over periods without plays.
constexpr Color IDLE_THREAD = Palette::Line;
/// The thread behind the levels.
constexpr Color QUIET_THREAD = Color::Hex(0xA3C9DF);

// Games are numbered from 1, and the colour is looked up from 0.
Color ColorOfGame(int gameID) { return GameInfo::instance->GetGameColorCode(gameID - 1); }

}  // namespace

void BasicLineConnector::Clear(std::string time) {
    StopAllRoutines();
    // Drops the link of the last drawing, or a thread could run to a point that no longer has a
    // value.
    nxtDotScript = nullptr;
    timeText->text = std::move(time);
    dotScore->text.clear();
    currentDot->at.y = currentDot->rotation = 0;
    for (const Ref<Object>& part : {currentDot, line, floatingDot->object}) part->Hide();
}

void BasicLineConnector::UpdateGraph(Reading shown, Ref<BasicLineConnector> previousDotScript, bool last) {
    reading = shown;
    b_lastDot = last;
    if (previousDotScript) previousDotScript->nxtDotScript = this;
    currentDot->Show();
    UpdateDotStyles();
    StopAllRoutines();
    StartRoutine(Rise(previousDotScript));
}

Routine BasicLineConnector::Rise(Ref<BasicLineConnector> previous) {
    // On a chart 400 high, 1 of 20 gives 20, which the newest dot raises to 40 and any other
    // keeps.
    const float target = std::max(HeightOf(reading.value, reading.maxValue), b_lastDot ? MIN_CURRENT_DOT : MIN_DOT);
    currentDot->at.x = reading.mode == GraphDisplayMode::Both ? -StepAside(target) : 0;
    do {
        currentDot->at.y = MoveTowards(currentDot->at.y, target, ANIMATION_SPEED * Clock::RealFrameTime());
        UpdateGraphPosition();
        // The previous point's thread ends at this dot, so it has to follow the climb.
        if (previous) previous->UpdateGraphPosition();
        co_await NextFrame();
    } while (currentDot->at.y != target);
    ShowValues();
}

void BasicLineConnector::ShowValues() {
    dotScore->text = std::to_string(reading.value);
    dotScore->object->at = currentDot->at;
    if (reading.mode == GraphDisplayMode::Both) ShowFloatingDot();
}

void BasicLineConnector::ShowFloatingDot() {
    // Takes the opposite step aside: a session dot at -24 puts the level at 24.
    floatingDot->object->at = {-currentDot->at.x, HeightOf(reading.level, Constants::MAX_LEVEL)};
    floatingDot->color = ColorOfGame(reading.gameID);
    floatingScore->text = std::to_string(reading.level);
    floatingDot->object->Show();
}

void BasicLineConnector::UpdateGraphPosition() {
    if (!nxtDotScript || reading.mode == GraphDisplayMode::Level) return;
    const Vec2 way(nxtDotScript->object->at.x - object->at.x + nxtDotScript->currentDot->at.x - currentDot->at.x,
                   nxtDotScript->currentDot->at.y - currentDot->at.y);
    // The angle is measured from the vertical: a way of 100 across and 100 up gives -45 degrees,
    // and a level one -90.
    currentDot->rotation = -Degrees(std::atan2(way.x, way.y));
    const bool quiet = reading.mode == GraphDisplayMode::Both;
    // For dots 100 apart the line is 80 long, or 52 if it ends at the newest.
    line->size = {quiet ? Measure::HAIRLINE : Measure::THREAD,
                  glm::length(way) - LINE_GAP - (nxtDotScript->b_lastDot ? OFFSET_LINE : 0)};
    const Color thread = quiet ? QUIET_THREAD : Palette::Base;
    // From slot 5, a line to slot 6 has the usual colour and one to slot 8 the idle colour.
    line->Get<Picture>()->color = nxtDotScript->slot == slot + 1 ? thread : IDLE_THREAD;
    line->Show();
}

void BasicLineConnector::UpdateDotStyles() {
    spriteDot->object->SetActive(!b_lastDot);
    latestDot->object->SetActive(b_lastDot);
    if (reading.mode == GraphDisplayMode::Level) {
        spriteDot->image = latestDot->image = dotFull;
        spriteDot->color = latestDot->color = ColorOfGame(reading.gameID);
        latestDot->object->size = Vec2(NEWEST_DIAMOND_SIZE);
        dotScore->color = Palette::Ink;
    } else {
        // Beside the levels, which are what counts, the sessions stay in the background.
        const bool quiet = reading.mode == GraphDisplayMode::Both;
        spriteDot->image = quiet ? dotQuiet : dotHollow;
        spriteDot->color = Color::White;
        latestDot->image = dotSpecial;
        latestDot->color = quiet ? Palette::Line : BasicTool::GetLastDotColor();
        latestDot->object->size = Vec2(NEWEST_BEAD_SIZE);
        dotScore->color = b_lastDot && !quiet ? Palette::White : Palette::BaseDark;
    }
}

float BasicLineConnector::HeightOf(int value, int maxValue) const {
    return Ratio(static_cast<float>(value) * object->MeasuredSize().y, static_cast<float>(maxValue));
}

// Half the sideways distance at which the two dots just touch, by Pythagoras: sizes 80 and 40
// touch at 60, so a height difference of 36 leaves 48, which is 24 to either side. From a
// difference of 60 upwards it is 0. UpdateDotStyles must have set the newest dot's size before.
float BasicLineConnector::StepAside(float dotHeight) const {
    const float apart =
        ((b_lastDot ? latestDot : spriteDot)->object->MeasuredSize().y + floatingDot->object->size.y) / 2;
    const float heightApart = HeightOf(reading.level, Constants::MAX_LEVEL) - dotHeight;
    return std::sqrt(std::max(apart * apart - heightApart * heightApart, 0.0f)) / 2;
}

float BasicLineConnector::Top() const {
    // The level dot counts once it is shown, so that the bubble clears the higher of the two.
    return floatingDot->object->IsActive() ? std::max(currentDot->at.y, floatingDot->object->at.y) : currentDot->at.y;
}

std::string BasicLineConnector::Description() const {
    const std::string sessions = Localized("Progress_SessionCount", std::to_string(reading.value));
    const std::string level = Localized("Game_LevelNumber", std::to_string(reading.level));
    const std::string title = GameInfo::instance->GetGameTitle(reading.gameID);
    if (reading.mode == GraphDisplayMode::GameSession) return sessions;
    // In this mode `value` holds the level, so the session text built above would be wrong here.
    if (reading.mode == GraphDisplayMode::Level) return level + "\n" + title;
    return sessions + "\n" + level + "  ·  " + title;
}
