#pragma once

#include <string>
#include <vector>

#include "tests/driver/driver_fixture.h"

/// The main menu of a signed-in guest, with a scene in place of every game that has only a way back.
class MenuFixture : public DriverFixture {
protected:
    void OpenMenu();
    /// Taps a category and waits until the menu takes taps again.
    void Choose(const std::string& category);
    void ChangeView(const std::string& button);
    void LeaveGame();

    /// The name of the carousel's button that stands exactly in the middle; empty if none does.
    std::string CentredGame();
    /// The names of the grid's buttons, in its order.
    std::vector<std::string> GridGames();
    /// How often a sound has been played, by its file's name.
    static int TimesPlayed(const std::string& sound);
};
