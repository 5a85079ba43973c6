/*
 * Signs in as a guest, opens the settings tab and measures how far a shown object stands from the
 * middle of the screen.
 */
#pragma once

#include "engine/canvas/screen.h"
#include "tests/driver/driver_fixture.h"
#include "tests/support/signed_in.h"

/// The settings tab of a signed-in guest.
class SettingsFixture : public DriverFixture {
protected:
    void OpenSettings() {
        SignInAsGuest(*this);
        // IsShown is asked first, so that Shown is called only for a button that is there.
        WaitUntil([&] { return IsShown("TabSettings") && CanTap(Shown("TabSettings")); }, "the menu");
        TapAndWait("TabSettings");
    }

    void TapAndWait(std::string_view name) {
        Tap(name);
        Wait(1);
    }

    /// In pixels.
    float OffCentre(std::string_view name) { return PlaceOf(Shown(name)).x - Screen::Size().x / 2; }
};
