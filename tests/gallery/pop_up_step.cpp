#include "engine/core/scenes.h"
#include "tests/driver/driver.h"

namespace {

/// Shows one of the scene's pop-ups without its cause.
const DriveStep POP_UP("popup", "NAME", [](Driver& driver, const StepWords& words) {
    Scenes::Find(words.Word(0))->Show();
    driver.Wait(0.3f);
});

}  // namespace
