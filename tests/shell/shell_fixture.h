#pragma once

#include "engine/core/scenes.h"
#include "shell/kit/kit.h"
#include "tests/driver/driver_fixture.h"

/// The app in a scene of the test's own making.
class ShellFixture : public DriverFixture {
protected:
    /// Opens the scene "test": a screen with what `fill` adds before anything is created.
    void Open(std::function<void(const AppScreen&)> fill = [](const AppScreen&) {}, const ScreenOptions& kind = {}) {
        build = [=, this](Ref<Object> scene) { fill(screen = AddScreen(scene, kind)); };
        Scenes::Add("test", [](Ref<Object> scene) { build(scene); });
        OpenScene("test");
    }

    AppScreen screen;

private:
    static inline std::function<void(Ref<Object>)> build;
};
