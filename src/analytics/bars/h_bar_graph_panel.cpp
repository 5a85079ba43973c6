/*
 * Builds a column of level bars with a legend and feeds them from recent plays and stored bests.
 * Showing the panel waits for the frame's end and then draws what is known; if the plays are still
 * loading, a second routine waits for them and draws again. The kind of score picks a pair of
 * member pointers, so that one loop serves the three kinds.
 */
#include "analytics/bars/h_bar_graph_panel.h"

#include "analytics/bars/h_bar_graph.h"
#include "analytics/recent_plays.h"
#include "gameframework/game/game.h"
#include "gameframework/progress/main_game.h"
#include "shell/kit/kit.h"
#include "shell/localization/localize_text.h"

namespace {

/// Where a kind of score is found in a play and in the progress.
struct ScoreFields {
    int Gamescore::* ofPlay;
    MainGame::GameStats::Bests MainGame::GameStats::* bests;
};

/// By `HBarGraphPanel::ScoreType`.
constexpr ScoreFields SCORE_FIELDS[] = {
    {&Gamescore::behaviourGameScore, &MainGame::GameStats::gamescore},
    {&Gamescore::behaviourScore, &MainGame::GameStats::behaviourscore},
    {&Gamescore::eegScore, &MainGame::GameStats::EEGscore},
};

constexpr float TRACK_HEIGHT = 14;
// A centred pivot on the left anchor makes `at.x` the distance from the track's left end to the
// middle of the bead.
constexpr Placement ON_TRACK{.anchors = Anchors::Left, .pivot = Vec2(0.5f)};

Ref<Object> AddBestBead(Ref<Object> parent, const Placement& placement = {}) {
    return AddShape(parent, "Best", Palette::BaseDark, Picture::ROUND, WithUsualSize(placement, {34, 34}))->object;
}

Ref<Object> AddPlayDot(Ref<Object> parent, const Placement& placement = {}) {
    auto dot = AddShape(parent, "Dot", Palette::Base, Picture::ROUND, WithUsualSize(placement, {26, 26}))->object;
    AddShape(dot, "Hole", Palette::White, Picture::ROUND, {.size = {16, 16}});
    return dot;
}

Ref<HBarGraph> AddBar(Ref<Object> column, int level) {
    auto row = column->AddChild("Bar" + std::to_string(level));
    Grow(row);
    auto bar = row->Add<HBarGraph>();
    auto caption = AddText(row, "Caption", "Game_LevelNumber", TypeStyle::Caption.Sized(32).Left().OneLine(),
                           {.size = {176, 0}, .anchors = Anchors::LeftEdge});
    caption->Get<LocalizeText>()->replaceText = "@";
    caption->Get<LocalizeText>()->replacedText = std::to_string(level);
    bar->highestScoreText = AddValue(row, "Value", "", TypeStyle::Strong.Sized(34).Right().OneLine(),
                                     {.size = {64, 0}, .anchors = Anchors::RightEdge});

    // The insets of 184 and 88 clear the 176 wide caption and the 64 wide value. The 24 left over
    // on the right has room for the bead, which reaches 17 past the track at a full score.
    auto track = AddShape(row->AddChild("Room", Filling({.left = 184, .right = 88})), "Track", Palette::Mist,
                          Picture::ROUND, {.size = {0, TRACK_HEIGHT}, .anchors = Anchors::Across})
                     ->object;
    bar->hbarMaxWidth_Transform = track;
    bar->highestScoreMarkerLine =
        AddShape(track, "Line", Palette::Base, Picture::ROUND, {.anchors = Anchors::LeftEdge})->object;
    // HBarGraph shows and hides the dots through the parent of the first, so they must share this
    // object and there must be at least one.
    auto dots = track->AddChild("Dots", Filling());
    for (int i = 0; i < RecentPlays::COUNT; ++i) bar->lastScoreList.push_back(AddPlayDot(dots, ON_TRACK));
    bar->highestScoreMarker = AddBestBead(track, ON_TRACK);
    return bar;
}

void AddLegend(Ref<Object> column) {
    auto legend = AddRow(column, "Legend", {.size = {1, 56}},
                         {.spacing = 12, .alignment = Anchors::Left, .padding = {.top = 12}});
    auto style = TypeStyle::Caption.Sized(30);
    AddBestBead(legend);
    AddText(legend, "BestText", "Bars_Best", style);
    legend->AddChild("Space", {.size = {16, 0}});
    AddPlayDot(legend);
    AddText(legend, "DotText", "Bars_LastPlays", style);
}

}  // namespace

void HBarGraphPanel::UpdateScores() {
    if (!MainGame::instance) return;
    // Stopping the old wait first leaves one routine waiting, however often this is called during
    // the loading. The code below still draws what is there.
    if (!RecentPlays::AreLoaded()) {
        StopRoutines<&HBarGraphPanel::UpdateWhenLoaded>();
        StartRoutine(UpdateWhenLoaded());
    }

    // The enum's order must match the table: Behaviour is 1 and picks `behaviourScore`.
    const ScoreFields& fields = SCORE_FIELDS[static_cast<int>(scoreType)];
    const auto& bests = MainGame::instance->StatsOf(gameID).*fields.bests;
    for (int level = 1; level <= Game::maxlevel; ++level) {
        std::vector<float> scores;
        for (const Gamescore& play : RecentPlays::Of(gameID, level))
            scores.push_back(static_cast<float>(play.*fields.ofPlay));
        // The download gives a level that was never played a best of 0.
        const float best = scores.empty() && bests.at(level - 1) == 0 ? -1 : bests.at(level - 1);
        // A best of -1 makes UpdateDot hide the marker and stop there, but a 0 with plays behind
        // it is drawn.
        hbars.at(level - 1)->UpdateDot(std::move(scores), best);
    }
}

Routine HBarGraphPanel::UpdateWhenLaidOut() {
    // The bars take their lengths from the track's measured width, which must be settled first.
    co_await EndOfFrame();
    UpdateScores();
}

Routine HBarGraphPanel::UpdateWhenLoaded() {
    co_await Until([] { return RecentPlays::AreLoaded(); });
    co_await Seconds(1);
    UpdateScores();
}

Ref<HBarGraphPanel> AddBarPanel(Ref<Object> parent, std::string name, HBarGraphPanel::ScoreType scoreType,
                                const Placement& placement) {
    auto column = AddColumn(parent, std::move(name), placement, {.spacing = 0, .stretch = true});
    auto panel = column->Add<HBarGraphPanel>();
    panel->scoreType = scoreType;
    // Bars are added from level 1 upwards, since UpdateScores finds them at level − 1. It fills
    // those up to `Game::maxlevel`.
    for (int level = 1; level <= Game::MAX_LEVEL; ++level) panel->hbars.push_back(AddBar(column, level));
    AddLegend(column);
    return panel;
}
