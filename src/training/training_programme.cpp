/*
 * Turns entries of the server's programme list into schedules of days and games, and answers what
 * the hub and the tracker ask of them. Read either returns a complete programme or rejects the
 * entry, so the other methods can rely on days that have games. The progress itself lies in a
 * TrainingRecord, which is passed in and only read here.
 */
#include "training/training_programme.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/storage/json.h"
#include "engine/text/strings.h"
#include "records/rows/training_record.h"
#include "shell/localization/localized.h"
#include "shell/regional/edition.h"
#include "shell/regional/indian_version.h"
#include "training/programme_family.h"

namespace {

// Programmes count games from 1 and the edition's settings from 0, hence the added ones: with game
// 4 hidden and 9 as its replacement, id 5 becomes 10.
int InThisEdition(int gameID) {
    const bool isHidden = Edition::IsIndian() && gameID == IndianVersion::instance->GetGameID() + 1;
    return isHidden ? IndianVersion::instance->GetReplacementGameID() + 1 : gameID;
}

}  // namespace

// An own level of 7 with an offset of 3 gives 4, and 2 with 3 gives 1 instead of -1. A negative
// offset counts as 0, so it does not raise the level.
int GameSession::LevelFor(int ownLevel) const { return std::max(ownLevel - std::max(gameLevel, 0), 1); }

std::optional<GameSession> Sessions::GetSessionByGameID(int g_id) const {
    const auto found = std::ranges::find(gameSessions, g_id, &GameSession::gameID);
    if (found != gameSessions.end()) return *found;
    Log::Info("No Game Session Found with ID of {}", g_id);
    return std::nullopt;
}

int Sessions::GetGameSessionIndex(int gameID) const {
    const auto found = std::ranges::find(gameSessions, gameID, &GameSession::gameID);
    return found == gameSessions.end() ? 0 : static_cast<int>(found - gameSessions.begin());
}

std::optional<TrainingProgramme> TrainingProgramme::Read(const Json& entry, int numberOfGames) {
    const std::vector<Json>& days = entry["sessions"].Items();
    if (!entry["id"].IsInteger() || !entry["name"].IsString()) return std::nullopt;
    // A run keeps one brain score for each day, so a programme must not have more days than its
    // record can hold.
    if (days.empty() || days.size() > TrainingRecord::MOST_DAYS) return std::nullopt;

    TrainingProgramme programme{.id = entry["id"].AsInt(),
                                .description = entry["description"].AsString(),
                                .difficulty = entry["difficulty"].AsInt(),
                                .duration = entry["duration"].AsInt(),
                                .name = Strings::Trim(entry["name"].AsString())};
    for (const Json& games : days) {
        if (games.Items().empty()) return std::nullopt;
        Sessions& day = programme.sessions.emplace_back();
        for (const Json& pair : games.Items()) {
            const Json& id = pair[size_t{0}];
            // Checks the id as the server sent it, before the edition may swap it. One bad pair
            // rejects the whole programme, since a day with a gap could not be finished.
            if (!id.IsInteger() || !pair[1].IsInteger() || id.AsInt() < 1 || id.AsInt() > numberOfGames)
                return std::nullopt;
            day.AddGameSession(InThisEdition(id.AsInt()), pair[1].AsInt());
        }
    }
    return programme;
}

// Without a dash, find gives npos and the whole name is the family.
std::string TrainingProgramme::FamilyTitle() const { return Strings::Trim(name.substr(0, name.find('-'))); }

std::string TrainingProgramme::Title() const {
    const size_t dash = name.find('-');
    if (dash == std::string::npos) return name;
    const std::string family = ProgrammeFamily{FamilyTitle()}.PlainTitle();
    // Searches only from the dash on, so an intensity word inside the family's own name is not
    // taken for the intensity. If none matches, the family stands alone.
    for (const Intensity& intensity : INTENSITIES) {
        if (Strings::Contains(name.substr(dash), intensity.name))
            return Localized("Training_WithIntensity", family, Localized(intensity.key));
    }
    return family;
}

std::string TrainingProgramme::DaysDoneText(const TrainingRecord& run) const {
    return Localized("Training_Schedule", std::to_string(run.CompletedDays), std::to_string(Days()));
}

std::string TrainingProgramme::GamesDoneText(int done, int day) const {
    return Localized("Training_GamesDone", std::to_string(done), std::to_string(GamesOn(day)));
}

bool TrainingProgramme::DayIsFinished(const TrainingRecord& run) const {
    // The day's last game has raised the count of days already, and the next day may be the longer one.
    const bool isLeftOver = run.CompletedDays > 0 && run.TotalSessionsOfToday == 0 &&
                            run.CompletedSessionsOfToday == GamesOn(run.CompletedDays - 1);
    // Example: a day of 3 games has just ended and the next has 4. The run holds 1 completed day,
    // 3 games and 0 sessions; 3 is less than 4, but it equals the count of day 0, so the day is
    // over. The next attempt raises the sessions to 1 and ends that case. After the last day
    // GamesOn gives 0, and the second test holds.
    return isLeftOver || run.CompletedSessionsOfToday >= GamesOn(run.CompletedDays);
}
