/*
 * Hides a button for a set time and writes a screenshot after each frame while that routine runs.
 * Taps in the meantime start nothing.
 */
#include "shell/spare/screen/screen_capture.h"

#include "engine/render/screenshot.h"
#include "engine/storage/files.h"

void ScreenCapture::OnClick() {
    if (!capture.IsRunning()) capture = StartRoutine(Burst());
}

Routine ScreenCapture::Burst() {
    button->Hide();
    co_await RealSeconds(duration);
    button->Show();
}

void ScreenCapture::AfterFrame() {
    // The counter runs on from one burst to the next, so a later burst does not overwrite the
    // pictures of an earlier one.
    if (capture.IsRunning()) SaveScreenshot(Files::InDataFolder(fileName + std::to_string(counter++) + ".png"));
}
