#pragma once

#include <optional>
#include <string>
#include <vector>

class Json;
struct TrainingRecord;

/// One game of a day.
struct GameSession {
    int gameID = 0;
    /// The game is played so many levels below the user's own.
    int gameLevel = 0;

    int LevelFor(int ownLevel) const;
};

/// The games of one day, in playing order.
struct Sessions {
    std::vector<GameSession> gameSessions;

    void AddGameSession(int g_id, int n_lvl) { gameSessions.push_back({g_id, n_lvl}); }
    int Count() const { return static_cast<int>(gameSessions.size()); }
    /// The first with that game. That there is none is logged.
    std::optional<GameSession> GetSessionByGameID(int g_id) const;
    /// Its position, which is also 0 where there is none.
    int GetGameSessionIndex(int gameID) const;
};

/// A fixed schedule of games, spread over days.
struct TrainingProgramme {
    int id = 0;
    std::string description;
    int difficulty = 0;
    int duration = 0;
    /// A family word, "-" and an intensity word.
    std::string name;
    std::vector<Sessions> sessions;

    /// Of an entry in the server's list. No value for one that could not be played to its end.
    static std::optional<TrainingProgramme> Read(const Json& entry, int numberOfGames);

    int Days() const { return static_cast<int>(sessions.size()); }
    /// 0 for a day that it does not have.
    int GamesOn(int day) const { return day >= 0 && day < Days() ? sessions[day].Count() : 0; }
    /// The name up to its "-".
    std::string FamilyTitle() const;
    /// In the user's language: "Memory (Relaxed)".
    std::string Title() const;
    /// "3 of 28 days done", and "Games today: 1 of 3".
    std::string DaysDoneText(const TrainingRecord& run) const;
    std::string GamesDoneText(int done, int day) const;

    /// Whether the games that a run counts for today are those of a day that is over.
    bool DayIsFinished(const TrainingRecord& run) const;
};
