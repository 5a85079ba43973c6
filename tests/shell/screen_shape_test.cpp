/*
 * Changes the size of the window and checks how the components that follow its shape answer. Their
 * fields are set inside the fill function of Open, so they are in place before anything is
 * created. Some components are checked after a frame or after being shown again, one after its
 * routine is started by hand. The last test looks at Screen itself, which keeps a band of a tall
 * window for the app.
 */
#include "engine/canvas/camera.h"
#include "engine/storage/files.h"
#include "shell/spare/screen/canvas_resolution_adapter.h"
#include "shell/spare/screen/event_handler.h"
#include "shell/spare/screen/manage_orientation.h"
#include "shell/spare/screen/orientation_android.h"
#include "shell/spare/screen/orientation_image.h"
#include "shell/spare/screen/screen_capture.h"
#include "shell/spare/screen/screen_ratio_adapter.h"
#include "shell/spare/screen/screen_ratio_size_adapter.h"
#include "tests/shell/shell_fixture.h"

using ScreenShapeTest = ShellFixture;
using enum ScreenAspectRatioDetector::AspectRatios;

TEST_F(ScreenShapeTest, EachNewSizeIsNamedAndToldToTheAdapters) {
    Ref<ScreenAspectRatioDetector> detector;
    Ref<ScreenRatioAdapter> placed;
    Open([&](const AppScreen& made) {
        detector = made.content->Add<ScreenAspectRatioDetector>();
        made.content->Add<CanvasResolutionAdapter>();
        placed = made.content->AddChild("Placed")->Add<ScreenRatioAdapter>();
        placed->landscapeDefault = {1, 0};
        placed->portraitDefault = {2, 0};
        // Only 4:3 gets a place of its own, so every other shape must fall back on the default of
        // its orientation.
        placed->byRatio[_4BY3_] = {3, 0};
    });
    // Each row holds width, height, the name of the ratio, the reference height and the expected
    // x. Ratios need not match exactly: 2160 by 1080 is 2.0 and still goes as 18.5 by 9. An
    // unknown shape keeps its orientation, and a square counts as portrait, hence the 2 in the
    // last row.
    const std::tuple<int, int, RatioValues::AspectRatios, float, float> CASES[] = {
        {2160, 1080, _185BY90_, 2220, 1}, {1080, 2340, _90BY185_, 2500, 2}, {1920, 1280, _3BY2_, 1920, 1},
        {1024, 768, _4BY3_, 1920, 3},     {1200, 1920, _10BY16_, 1920, 2},  {1920, 1080, _16BY9_, 1920, 1},
        {3000, 1000, _UNKNOWN_, 2800, 1}, {1000, 1000, _UNKNOWN_, 2800, 2},
    };
    for (const auto& [width, height, ratio, reference, x] : CASES) {
        SCOPED_TRACE(testing::Message() << width << 'x' << height);
        SetSize(width, height);
        RunFrames();
        EXPECT_EQ(detector->currentAspectRatio, ratio);
        EXPECT_EQ(detector->Get<CanvasResolutionAdapter>()->referenceResolution.y, reference);
        EXPECT_EQ(placed->object->at.x, x);
    }
}

TEST_F(ScreenShapeTest, AnElementFollowsTheOrientationExceptOnFourByThree) {
    Ref<Object> element;
    // The size is set before the scene opens, so the element meets 4:3 from the start and stays at
    // 0.
    SetSize(1024, 768);
    Open([&](const AppScreen& made) {
        element = made.content->AddChild("Element");
        auto follower = element->Add<OrientationAndroid>();
        follower->Landscape = made.content->AddChild("Landscape", {.at = {1, 0}});
        follower->Portrait = made.content->AddChild("Portrait", {.at = {2, 0}});
    });
    EXPECT_EQ(element->at.x, 0);
    SetSize(1920, 1080);
    // No frame passes here, so showing the element again must be enough to place it. The square
    // below is followed by a frame instead.
    element->Hide();
    element->Show();
    EXPECT_EQ(element->at.x, 1);
    SetSize(1000, 1000);
    RunFrames();
    EXPECT_EQ(element->at.x, 2);
}

TEST_F(ScreenShapeTest, BurstsOfPicturesDoNotOverwriteEachOther) {
    SetSize(320, 180);
    Open();
    auto capture = screen.content->Add<ScreenCapture>();
    capture->button = screen.content->AddChild("Button");
    capture->duration = 0.1f;
    capture->fileName = "burst/screen";
    for (size_t burst = 1; burst <= 2; ++burst) {
        capture->OnClick();
        EXPECT_FALSE(capture->button->IsActive());
        Wait(0.3f);
        EXPECT_TRUE(capture->button->IsActive());
        // Each burst leaves two pictures. If the second used the names of the first again, there
        // would still be two files and not four.
        EXPECT_EQ(Files::List(Path("burst")).size(), 2 * burst);
    }
}

TEST_F(ScreenShapeTest, PicturesScalesAndPlacesFollowTheWayTheScreenIsHeld) {
    Ref<Object> element;
    Open([&](const AppScreen& made) {
        made.content->Add<ScreenAspectRatioDetector>();
        element = AddIcon(made.content, "Element", "home")->object;
        auto image = element->Add<OrientationImage>();
        image->image_landscape = IconImage("next");
        image->image_portrait = IconImage("up");
        element->Add<ScreenRatioSizeAdapter>()->byRatio[_9BY16_] = {2, 3};
        auto manager = element->Add<ManageOrientation>();
        // Both orientations share one mark, so x tells only whether the manager has moved the
        // element, whichever way the screen is held.
        manager->Landscape = manager->Portrait = made.content->AddChild("Mark", {.at = {5, 0}});
    });
    EXPECT_EQ(element->Get<Picture>()->image, IconImage("next"));
    SetSize(1080, 1920);
    RunFrames();
    element->Hide();
    element->Show();
    EXPECT_EQ(element->Get<Picture>()->image, IconImage("up"));
    EXPECT_EQ(element->scale, Vec3(2, 3, 1));

    // The manager has moved nothing so far. It acts only once its routine is started, and then
    // before the next frame.
    EXPECT_EQ(element->at.x, 0);
    auto manager = element->Get<ManageOrientation>();
    manager->StartRoutine(manager->FollowOrientation());
    EXPECT_EQ(element->at.x, 5);
}

TEST_F(ScreenShapeTest, ACameraSetUpForPortraitIsNarrowedOnceForLandscape) {
    Open([&](const AppScreen& made) { made.content->Add<EventHandler>()->default_landscape = false; });
    RunFrames(3);
    // One narrowing gives 6 * 9 / 16 = 3.375. A second one in a later frame would bring it down to
    // about 1.9.
    EXPECT_FLOAT_EQ(Camera::Main()->orthographicSize, 6 * 9 / 16.0f);
}

TEST_F(ScreenShapeTest, InAnUprightWindowTheAppKeepsToABandAcrossTheMiddle) {
    SetSize(800, 1000);
    Start();
    EXPECT_EQ(Screen::Size(), Vec2(800, 600));
    // The band is 600 high, which leaves (1000 - 600) / 2 = 200 below it. A quarter of the
    // window's height is 250, so the point lies 50 up in the band, and half of the width is 400.
    EXPECT_EQ(Screen::FromWindow({0.5f, 0.25f}), Vec2(400, 50));
    SetSize(1600, 1000);
    EXPECT_EQ(Screen::Size(), Vec2(1600, 1000));
    // A wide window is used whole, so the bar from the earlier size must be gone.
    EXPECT_EQ(Screen::LowerBar(), 0);
}
