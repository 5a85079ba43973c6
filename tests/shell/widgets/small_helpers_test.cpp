/*
 * Tries a few small widget components on the fixture's hidden stage and checks what they do to an
 * object's pose, place, text, weight or visibility. References and fields are set while the stage
 * is still inactive. Begin then shows it and runs one frame, and the results are compared after
 * that.
 */
#include <glm/geometric.hpp>

#include "engine/canvas/camera.h"
#include "engine/storage/settings.h"
#include "shell/spare/localization/file_to_text.h"
#include "shell/spare/localization/thai_font_style_changer.h"
#include "shell/spare/screen/align_element.h"
#include "shell/spare/screen/align_to_camera.h"
#include "shell/spare/screen/orientation_reposition.h"
#include "shell/spare/widgets/panels/android_services.h"
#include "tests/shell/widgets/widget_fixture.h"

using SmallHelpersTest = WidgetFixture;

TEST_F(SmallHelpersTest, AnAlignedObjectHasTheCamerasAxesHoweverBothAreTurned) {
    const Ref<Object> sign = Make<AlignToCamera>({.at = {200, 50}})->object;
    const Ref<Object> camera = Camera::Main()->object;
    stage->rotation = 40;
    stage->yaw = 25;
    camera->rotation = -15;
    camera->pitch = 30;
    Begin();
    // Subtracting the object's position from a point 100 units along its axis leaves a bare
    // direction, so place and scale drop out once it is normalised. A dot product of 1 means both
    // axes point the same way.
    for (Vec3 axis : {Vec3(0, 1, 0), Vec3(0, 0, 1)}) {
        auto inWorld = [&](Ref<Object> of) { return glm::normalize(of->ToWorld(100.0f * axis) - of->WorldPosition()); };
        EXPECT_NEAR(glm::dot(inWorld(sign), inWorld(camera)), 1, 0.001f);
    }
}

TEST_F(SmallHelpersTest, PlacesAreTakenFromOtherObjects) {
    const Ref<Object> mark = Part({.at = {30, 40}, .size = {50, 60}, .scale = 2});
    auto follower = Make<OrientationReposition>({.anchors = Anchors::TopLeft});
    follower->landscapeRect = mark;
    follower->resize = true;
    auto leader = follower->object->Add<AlignElement>();
    leader->element = Part();
    Begin();
    EXPECT_EQ(follower->object->at, mark->at);
    EXPECT_EQ(follower->object->size, mark->size);
    // The mark is scaled by 2, so a 1 here shows that place and size are taken over but scale is
    // not.
    EXPECT_EQ(follower->object->scale.x, 1);
    leader->MatchPosition();
    EXPECT_EQ(leader->element->WorldPosition(), leader->object->WorldPosition());
}

TEST_F(SmallHelpersTest, WhatIsShownFollowsTheFileTheLanguageAndThePlatform) {
    auto label = Make<Label>();
    label->weight = FontWeight::Light;
    label->object->Add<FileToText>()->file = "gameframework/catalogue/games.csv";
    auto font = label->object->Add<ThaiFontStyleChanger>();
    font->blacklistedFonts = {FontWeight::Light};
    const Ref<Object> novelty = Make<AndroidServices>()->obj = Part();
    Settings::Set("api_level", "22");
    Begin();
    EXPECT_NE(label->text.find("tilvane"), std::string::npos);
    EXPECT_FALSE(novelty->IsShown());
    // The order counts: Thai swaps the blacklisted Light for Regular, and German must then bring
    // Light back to a label that holds Regular.
    for (auto [language, weight] : {std::pair(Language::TH, FontWeight::Regular), {Language::DE, FontWeight::Light}}) {
        TextHandler::prefLanguage = language;
        font->UpdateFontStyle();
        EXPECT_EQ(label->weight, weight);
    }
}
