/*
 * Tests drawing by taking screenshots of a small scene and comparing single pixels with the
 * colours expected there. The fixture makes the screen 1080 pixels square, so units of the canvas
 * are pixels, and puts a picture of four coloured quarters in a temporary resource folder. Places
 * count from the middle of the screen, and Shows and CountInRow take a fresh screenshot at each
 * call. The last tests look at the renderer itself: when it draws again and how many textures it
 * makes and keeps.
 */
#include <gmock/gmock.h>

#include "engine/canvas/camera.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/clip.h"
#include "engine/canvas/flat_mesh.h"
#include "engine/canvas/gradient.h"
#include "engine/canvas/label.h"
#include "engine/canvas/line_strip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/canvas/screen.h"
#include "engine/canvas/typography.h"
#include "engine/render/renderer.h"
#include "engine/render/screenshot.h"
#include "engine/storage/files.h"
#include "engine/storage/resources.h"
#include "tests/support/engine_fixture.h"
#include "tests/support/logged.h"
#include "tests/support/temporary_data_folder.h"

namespace {

constexpr Color RED{1, 0, 0};
constexpr Color GREEN{0, 1, 0};
constexpr Color BLUE{0, 0, 1};
constexpr Color WHITE = Color::White;
constexpr Color BLACK = Color::Black;
constexpr Color GREY{0.5f, 0.5f, 0.5f};

/// Red and green above, blue and white below.
constexpr const char* QUARTERS = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 2 2">
    <path d="M0 0h1v1H0z" fill="#f00"/><path d="M1 0h1v1H1z" fill="#0f0"/>
    <path d="M0 1h1v1H0z" fill="#00f"/><path d="M1 1h1v1H1z" fill="#fff"/></svg>)";

/// A black square screen on which a unit is a pixel.
class DrawingTest : public EngineFixture {
protected:
    struct Spot {
        Vec2 place;
        Color color;
    };

    DrawingTest() {
        Files::Write(folder.Path("art/quarters.svg"), QUARTERS);
        // Image names are looked up below this root, so it is set before a test adds a picture.
        Resources::SetRoot(folder.Path());
        Screen::Resize(1080, 1080);
        canvas = AddCanvas(scene);
        Camera::Main()->background = BLACK;
    }
    ~DrawingTest() override {
        // Root and screen are shared with later tests and are put back.
        Resources::SetRoot("");
        Screen::Resize(1920, 1080);
    }

    Ref<Picture> AddQuarters() { return AddPicture(canvas, "Quarters", "art/quarters.svg", {.size = {200, 200}}); }

    /// The pixel above and right of a place counted from the middle.
    static Color At(const Screenshot& shot, Vec2 place) {
        // The middle is pixel 540, so the place (-50, 50) reads pixel (490, 590).
        return shot.At(540 + static_cast<int>(place.x), 540 + static_cast<int>(place.y));
    }
    // Allows for rounding, about five steps of 255 over the three channels together, and leaves
    // the alpha out.
    static bool IsNear(Color a, Color b) { return glm::length(Vec3(a.r - b.r, a.g - b.g, a.b - b.b)) < 0.02f; }

    static testing::AssertionResult Shows(const std::vector<Spot>& spots) {
        Screenshot shot = Screenshot::Take();
        for (const auto& [place, wanted] : spots) {
            // Stops at the first wrong spot and tells the colour seen there.
            if (Color seen = At(shot, place); !IsNear(seen, wanted)) {
                return testing::AssertionFailure()
                       << "at " << place.x << ", " << place.y << " is " << seen.r << " " << seen.g << " " << seen.b;
            }
        }
        return testing::AssertionSuccess();
    }
    /// The middles of the quarters around the centre, in reading order.
    static testing::AssertionResult ShowsQuarters(Color a, Color b, Color c, Color d) {
        return Shows({{{-50, 50}, a}, {{50, 50}, b}, {{-50, -50}, c}, {{50, -50}, d}});
    }
    static int CountInRow(int y, Color color, int from = -540, int to = 540) {
        Screenshot shot = Screenshot::Take();
        int count = 0;
        // The row runs from the first place up to but without the last.
        for (int x = from; x < to; ++x) count += IsNear(At(shot, {x, y}), color);
        return count;
    }

    TemporaryDataFolder folder;
    Ref<Object> canvas;
};

TEST_F(DrawingTest, AnImageIsTintedMirroredTurnedAndShifted) {
    auto picture = AddQuarters();
    EXPECT_TRUE(ShowsQuarters(RED, GREEN, BLUE, WHITE));
    picture->color = {0.5f, 1, 0};
    // The tint multiplies each channel: red is halved, blue times 0 is black, and white becomes
    // the tint itself.
    EXPECT_TRUE(ShowsQuarters({0.5f, 0, 0}, GREEN, BLACK, {0.5f, 1, 0}));
    picture->color = WHITE;

    picture->object->scale.x = -1;
    EXPECT_TRUE(ShowsQuarters(GREEN, RED, WHITE, BLUE));
    // Half a turn about the upright axis mirrors the picture a second time, which undoes the
    // negative scale. It also shows that the back is drawn.
    picture->object->yaw = 180;
    EXPECT_TRUE(ShowsQuarters(RED, GREEN, BLUE, WHITE));
    picture->object->rotation = 90;
    picture->object->yaw = 0;
    picture->object->scale.x = 1;
    // A quarter turn goes anticlockwise: green moves from the upper right to the upper left.
    EXPECT_TRUE(ShowsQuarters(GREEN, WHITE, RED, BLUE));

    picture->object->rotation = 0;
    // The image repeats, so the 2 drops out and the half swaps left and right.
    picture->textureOffset = {2.5f, 0};
    EXPECT_TRUE(ShowsQuarters(GREEN, RED, WHITE, BLUE));
}

TEST_F(DrawingTest, AnImageKeepsItsShapeAndIsSharpBetweenPixels) {
    auto picture = AddQuarters();
    picture->object->Place({.at = {0.3f, 0.3f}, .size = {400, 200}});
    // A square picture in a window of 400 by 200 is drawn 200 wide, half of it red. The 0.3 of a
    // pixel must not blur the edge, or a column would be missing from the count.
    EXPECT_EQ(CountInRow(50, RED), 100);
    picture->keepAspect = false;
    EXPECT_EQ(CountInRow(50, RED), 200);
}

TEST_F(DrawingTest, FillsUncoverTheRightQuarters) {
    using enum Picture::Fill;
    struct Case {
        Picture::Fill fill;
        float amount;
        float startAngle;
        std::array<Color, 4> quarters;
    };
    // The spots lie 50 pixels inside the edge, and 0.3 of 200 is 60, just enough to cover the
    // nearer ones. Angles run clockwise from the top: half a turn from 90 covers the lower half.
    const Case cases[] = {
        {LeftToRight, 0.3f, 0, {RED, BLACK, BLUE, BLACK}},   {RightToLeft, 0.3f, 0, {BLACK, GREEN, BLACK, WHITE}},
        {BottomToTop, 0.3f, 0, {BLACK, BLACK, BLUE, WHITE}}, {TopToBottom, 0.3f, 0, {RED, GREEN, BLACK, BLACK}},
        {Clockwise, 0.25f, 0, {BLACK, GREEN, BLACK, BLACK}}, {Clockwise, 0.75f, 0, {BLACK, GREEN, BLUE, WHITE}},
        {Clockwise, 0.5f, 90, {BLACK, BLACK, BLUE, WHITE}},  {Anticlockwise, 0.75f, 0, {RED, BLACK, BLUE, WHITE}},
        {Clockwise, 0, 45, {BLACK, BLACK, BLACK, BLACK}},
    };
    auto picture = AddQuarters();
    for (const auto& [fill, amount, startAngle, quarters] : cases) {
        picture->fill = fill;
        picture->fillAmount = amount;
        picture->fillStartAngle = startAngle;
        EXPECT_TRUE(ShowsQuarters(quarters[0], quarters[1], quarters[2], quarters[3])) << int(fill) << " " << amount;
    }
}

TEST_F(DrawingTest, ALargeTranslucentDiscHasNoSeamsAndARingIsHollow) {
    auto disc = AddBox(canvas, "Disc", WHITE.WithAlpha(0.5f), Picture::ROUND, {.at = {0.5f, 0}, .size = {800, 800}});
    // The disc reaches from -399.5 to 400.5, which covers 799 pixels fully and one at each end by
    // half. A seam would show as pixels brighter or darker than grey.
    EXPECT_EQ(CountInRow(0, GREY), 799);
    // The spot at 280 is 396 from the middle and inside the radius of 400, the one at 285 is 403
    // away and outside.
    EXPECT_TRUE(Shows({{{400, 0}, GREY * 0.5f}, {{280, 280}, GREY}, {{285, 285}, BLACK}}));
    disc->stroke = 20;
    // Each side of the ring is 20 wide and begins at half a pixel, so 19 pixels are full.
    EXPECT_EQ(CountInRow(0, GREY), 2 * 19);
    EXPECT_TRUE(Shows({{{0, 0}, BLACK}, {{265, 265}, BLACK}, {{275, 275}, GREY}}));
}

TEST_F(DrawingTest, ClipsNestRoundAndTurnAndSpareLaterSiblings) {
    auto outer = canvas->AddChild("Outer", {.size = {200, 200}});
    auto inner = outer->AddChild("Inner", {.at = {100, 0}, .size = {200, 400}});
    auto clip = outer->Add<Clip>();
    inner->Add<Clip>();
    AddBox(inner, "Sheet", RED, 0, {.size = {900, 900}});
    AddBox(canvas, "Later", BLUE, 0, {.at = {-300, 0}, .size = {50, 50}});
    // The outer window ends at 100 on each side and the inner one begins at 0, so the sheet is
    // seen from 0 to 100 across. The blue box comes after the clips and lies outside both.
    EXPECT_TRUE(Shows(
        {{{0, 0}, RED}, {{-1, 0}, BLACK}, {{99, 99}, RED}, {{100, 0}, BLACK}, {{50, 100}, BLACK}, {{-300, 0}, BLUE}}));
    clip->radius = 50;
    // The corner's circle has its centre at (50, 50), and (95, 95) is 64 away from it, more than
    // the radius of 50.
    EXPECT_TRUE(Shows({{{95, 95}, BLACK}, {{95, 0}, RED}}));
    clip->radius = 0;
    inner->Get<Clip>()->SetEnabled(false);
    outer->rotation = 45;
    // A turned square reaches 141 along the axis but still 100 across its sides, and (90, 90) is
    // 127 out in that direction.
    EXPECT_TRUE(Shows({{{130, 0}, RED}, {{90, 90}, BLACK}}));
}

TEST_F(DrawingTest, OpacityGroupsMultiply) {
    auto outer = canvas->AddChild("Outer")->Add<OpacityGroup>();
    auto box = AddBox(outer->object, "Box", WHITE, 0, {.size = {10, 10}});
    outer->alpha = 0.5f;
    box->object->Add<OpacityGroup>()->alpha = 0.5f;
    // Half of half is a quarter of white. With the outer group switched off, one half is left.
    EXPECT_TRUE(Shows({{{}, GREY * 0.5f}}));
    outer->SetEnabled(false);
    EXPECT_TRUE(Shows({{{}, GREY}}));
}

TEST_F(DrawingTest, OnlyWhatIsShownOnACanvasIsDrawnInSortingOrder) {
    auto overlay = AddOverlayCanvas(scene, "Overlay", -1);
    AddBox(overlay, "Behind", GREEN, 0, Filling());
    // Added before the blue boxes, so one of those that was drawn by mistake would cover it.
    AddBox(canvas, "Box", RED, 0, Filling());
    AddBox(canvas, "Disabled", BLUE, 0, Filling())->SetEnabled(false);
    AddBox(canvas, "Hidden", BLUE, 0, Filling())->object->Hide();
    AddBox(canvas, "Flat", BLUE, 0, Filling())->object->scale.y = 0;
    AddBox(scene, "Loose", BLUE, 0, {.size = {100, 100}});
    EXPECT_TRUE(Shows({{{}, RED}}));
    overlay->Get<Canvas>()->sortingOrder = 1;
    EXPECT_TRUE(Shows({{{}, GREEN}}));
}

TEST_F(DrawingTest, ATranslucentLineIsEvenAcrossItsRoundJoints) {
    auto line = canvas->AddChild("Line")->Add<LineStrip>();
    // The doubled point makes a piece without length, which must not spoil the joint.
    line->points = {{-200, 0}, {0, 0}, {0, 0}, {0, -200}};
    line->width = 40;
    line->color = WHITE.WithAlpha(0.5f);
    // The first two spots lie where both arms overlap and would be brighter if the arms were drawn
    // one over the other. The joint and the ends are round, with a radius of 20: (10, 12) is 16
    // away and inside, (17, 17) is 24 away and outside.
    EXPECT_TRUE(Shows({{{-5, 2}, GREY},
                       {{-8, -12}, GREY},
                       {{10, 12}, GREY},
                       {{17, 17}, BLACK},
                       {{-215, 0}, GREY},
                       {{-100, -100}, BLACK}}));
    line->closed = true;
    // Closing adds the line from the last point back to the first, which runs through this spot.
    EXPECT_TRUE(Shows({{{-100, -100}, GREY}}));
}

TEST_F(DrawingTest, AMeshIsSortedByDepthAndSeenFromBothSides) {
    auto mesh = canvas->AddChild("Mesh")->Add<FlatMesh>();
    // The blue triangle lies deeper and is wound the other way round than the red one.
    mesh->vertices = {{0, 0, 0}, {100, 0, 0}, {0, 100, 0}, {0, 0, 1}, {0, 300, 1}, {300, 0, 1}};
    mesh->colors = {RED, RED, RED, BLUE * 3, BLUE * 3, BLUE * 3};
    // Blue comes later in the list and must still be drawn behind. The third triangle names a
    // vertex that does not exist, and the last index belongs to no whole triangle. Both are passed
    // over.
    mesh->triangles = {0, 1, 2, 3, 4, 5, 0, 1, 99, 2};
    EXPECT_TRUE(Shows({{{20, 20}, RED}, {{100, 100}, BLUE}}));
}

TEST_F(DrawingTest, AMeshFadesOutOverAPixelAtItsRimAndHasNoSeamInside) {
    auto mesh = canvas->AddChild("Mesh")->Add<FlatMesh>();
    mesh->vertices = {{0, 0, 0}, {100, 0, 0}, {100, 100, 0}, {0, 100, 0}};
    mesh->triangles = {0, 1, 2, 0, 2, 3};
    mesh->color = WHITE.WithAlpha(0.5f);
    // The row crosses the diagonal that both triangles share, which must be neither doubled nor
    // left open.
    EXPECT_EQ(CountInRow(50, GREY, -10, 110), 100);
    // One pixel beyond the rim on each side has half the opacity.
    EXPECT_EQ(CountInRow(50, Color{0.25f, 0.25f, 0.25f}, -10, 110), 2);
}

TEST_F(DrawingTest, MarkupColoursAreReplacedAndLeaveTheRestInTheLabelsColour) {
    // Maps the green written in the markup to blue, whatever the case of its digits.
    Typography::SetMarkupColors({{0x00FF00, BLUE}});
    auto label = AddLabel(canvas, "Label", "H<color=#00ff00>H</color>", {.fontSize = 200, .color = RED});
    EXPECT_GT(CountInRow(40, RED, -200, 0), 25);
    EXPECT_GT(CountInRow(40, BLUE, 0, 200), 25);
    // The letter in markup keeps its own colour when the label's changes.
    label->color = GREEN;
    EXPECT_GT(CountInRow(40, GREEN, -200, 0), 25);
    // Without the map the colour from the markup itself shows, though the text is the same.
    Typography::SetMarkupColors({});
    EXPECT_GT(CountInRow(40, GREEN, 0, 200), 25);
}

TEST_F(DrawingTest, AMissingOrBrokenPictureIsLoggedOnceAndSomethingStandsIn) {
    Files::Write(folder.Path("art/broken.svg"), "<svg");
    Files::Write(folder.Path("art/broken.png"), "no picture");
    auto picture = AddQuarters();
    for (const char* name : {"art/missing.svg", "art/broken.svg", "art/broken.png"}) {
        picture->image = name;
        EXPECT_FALSE(Shows({{{0, 50}, BLACK}})) << name;
        // A second drawing of the same picture must not log its name again.
        Screenshot::Take();
        EXPECT_EQ(Logged(name), 1);
    }
}

TEST_F(DrawingTest, ASavedScreenshotCanBeShownAsAPicture) {
    auto picture = AddQuarters();
    picture->object->Place(Filling());
    ASSERT_TRUE(SaveScreenshot(folder.Path("shots/screen.png")));
    picture->image = "shots/screen.png";
    // The square screenshot, shrunk to the old size, has to show the quarters in their places, so
    // neither saving nor reading may turn it upside down.
    picture->object->Place({.size = {200, 200}});
    EXPECT_TRUE(ShowsQuarters(RED, GREEN, BLUE, WHITE));
}

TEST_F(DrawingTest, AGradientRunsFromTopToBottomAndBlendsWhereItIsClear) {
    auto gradient = canvas->AddChild("Gradient", {.size = {200, 1000}})->Add<Gradient>();
    gradient->top = RED;
    gradient->bottom = BLUE;
    // The spot is 750 of 1000 units above the lower end, so it is three quarters red.
    EXPECT_NEAR(At(Screenshot::Take(), {50, 250}).r, 0.75, 0.01);
    Camera::Main()->background = GREEN;
    gradient->bottom.a = 0;
    // The clear end leaves three quarters of opacity here, and a quarter of the green behind
    // shines through.
    EXPECT_NEAR(At(Screenshot::Take(), {50, 250}).g, 0.25, 0.01);
}

TEST_F(DrawingTest, AWindowIsDrawnAgainOnlyAfterAChange) {
    auto picture = AddQuarters();
    auto label = AddLabel(canvas, "Label", "1");
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"the first picture", [] {}},
        {"a place", [&] { picture->object->at.x += 1; }},
        {"a tint", [&] { picture->color = GREY; }},
        {"a text of the same size", [&] { label->text = "2"; }},
        {"the background", [] { Camera::Main()->background = GREY; }},
        {"a change that a screenshot saw first",
         [&] {
             label->object->Hide();
             // The screenshot has already drawn the change, but not to the window, which still has
             // to be drawn.
             Screenshot::Take();
         }},
    };
    for (const auto& [what, change] : changes) {
        change();
        RunFrames();
        EXPECT_TRUE(Renderer::Current().DrawIfChanged()) << what;
        RunFrames();
        // The frame before changed nothing, so there is nothing to draw.
        EXPECT_FALSE(Renderer::Current().DrawIfChanged()) << what;
    }
}

TEST_F(DrawingTest, WhatGrowsIsRasterisedSeldomAndIsSharpAgainAtRest) {
    auto picture = AddQuarters();
    AddLabel(picture->object, "Label", "Go");
    const TextureCache& textures = Renderer::Current().Textures();
    int before = textures.Made();
    for (int frame = 0; frame <= 20; ++frame) {
        picture->object->SetScale(1 + static_cast<float>(frame) / 20);
        RunFrames();
        Screenshot::Take();
    }
    // Picture and label pass through 21 sizes. One texture for each size would make some 40, so
    // those at hand have to be stretched in between.
    EXPECT_LE(textures.Made() - before, 6);
    // One frame without growth is enough for the sharp texture: the picture is now 400 wide, and
    // its red half counts exactly 200 pixels.
    RunFrames();
    EXPECT_EQ(CountInRow(150, RED), 200);
}

TEST_F(DrawingTest, TexturesOutOfUseMakeRoomAndClippedOnesAreNeverMade) {
    auto picture = AddQuarters();
    const TextureCache& textures = Renderer::Current().Textures();
    // At four bytes a pixel one such texture takes about 9 megabytes, so ten sizes kept together
    // would take 90, twice the limit below.
    for (int side = 1500; side < 1510; ++side) {
        picture->object->size = Vec2(side);
        Screenshot::Take();
    }
    EXPECT_LT(textures.Bytes(), 45u << 20);

    auto window = canvas->AddChild("Window", {.size = {100, 100}});
    window->Add<Clip>();
    // The row lies at -200 and its window ends at -50, so no part of it is seen.
    AddLabel(window, "Row", "Out of sight", {}, {.at = {0, -200}, .size = {100, 50}});
    int before = textures.Made();
    Screenshot::Take();
    EXPECT_EQ(textures.Made(), before);
}

}  // namespace
