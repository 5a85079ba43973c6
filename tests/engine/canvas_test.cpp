/*
 * Tests that a canvas takes its size from the screen and its place from the main camera, also
 * after a resize or a change of scene.
 */
#include "engine/canvas/canvas.h"

#include "engine/canvas/camera.h"
#include "engine/canvas/screen.h"
#include "engine/core/scenes.h"
#include "tests/support/engine_fixture.h"

namespace {

class CanvasTest : public EngineFixture {
protected:
    // The screen outlives a test, so its size is put back for the next one.
    ~CanvasTest() override { Screen::Resize(1920, 1080); }
};

struct WidthWatcher : Component {
    float width = 0;
    void Look() { width = object->MeasuredSize().x; }
};

TEST_F(CanvasTest, ItHasTheScreensShapeByTheTimeAResizeIsTold) {
    auto watcher = AddCanvas(scene)->AddChild("Sheet", Filling())->Add<WidthWatcher>();
    Screen::resized += {watcher, &WidthWatcher::Look};
    Screen::Resize(800, 600);
    // The height stays at 1080 units, so the width is 1080 * 800 / 600 = 1440.
    EXPECT_EQ(watcher->width, 1440);

    Vec3 corner = watcher->object->ToWorld({720, 540, 0});
    EXPECT_LT(glm::distance(corner, Vec3(8, 6, 0)), 0.001f);
    EXPECT_LT(glm::distance(Camera::Main()->WorldToScreen(corner), Vec2(800, 600)), 0.01f);
    EXPECT_LT(glm::distance(Camera::Main()->ScreenToWorld({200, 150}, 20), Vec3(-4, -3, 10)), 0.001f);
}

TEST_F(CanvasTest, AKeptCanvasFollowsTheCameraAndTheMeasureOfEachScene) {
    auto kept = AddOverlayCanvas(scene, "Kept", 1);
    kept->KeepAcrossScenes();
    Scenes::Add("map", [](Ref<Object> map) {
        AddCanvas(map, 1);
        Camera::Main()->object->at = {5000, 0};
    });
    Scenes::Load("map");
    RunFrames();
    // The kept canvas is centred on the new camera, 5000 ± 960 across, and measures one unit of
    // the world for each of its own.
    EXPECT_EQ(kept->WorldBounds(), (Rect{{4040, -540}, {5960, 540}}));
    EXPECT_FALSE(Camera::Main()->Sees({{0, 0}, {100, 100}}));
}

}  // namespace
