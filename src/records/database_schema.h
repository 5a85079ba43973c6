#pragma once

/// The tables of a user's database.
class DatabaseSchema {
public:
    /// Creates the tables that the open database lacks and rebuilds those that lack a column, keeping their rows.
    static void Supply();
    /// Drops a profile that was stored before accounts had a subtype. The next log-in stores it anew.
    static void DropOutdatedProfile();
    static void LogRowCounts();
};
