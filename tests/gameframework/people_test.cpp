/*
 * Checks the people that are put together at random: how often the colours are drawn, and whether
 * a clone takes over its master's whole look.
 */
#include "engine/canvas/picture.h"
#include "gameframework/people/face_resources.h"
#include "gameframework/people/game_nmra_character.h"
#include "tests/support/engine_fixture.h"

using PeopleTest = EngineFixture;

TEST_F(PeopleTest, TheEndsOfThePalettesAreRare) {
    constexpr int DRAWS = 24000;
    std::vector<int> skins(12), hairs(14);
    for (int i = 0; i < DRAWS; ++i) {
        ++skins.at(Face_resources::Packaged().DrawSkinColor());
        ++hairs.at(Face_resources::Packaged().DrawHairColor());
    }
    // An even draw would give each skin 24000 / 12 = 2000, so a weight of 0.3 expects 600. For
    // hair the integer division gives 1714, and 0.2 of that is about 343.
    EXPECT_NEAR(skins[1], DRAWS / 12 * 0.3, 100);
    EXPECT_NEAR(skins[7], DRAWS / 12 * 1.8, 200);
    EXPECT_NEAR(skins[10], DRAWS / 12 * 0.2, 100);
    EXPECT_NEAR(hairs[13], DRAWS / 14 * 0.2, 100);
}

TEST_F(PeopleTest, ACopyOfAHiddenPersonLooksLikeThemWhoeverItWasBefore) {
    const Face_resources& faces = Face_resources::Packaged();
    auto hidden = scene->AddChild("Hidden", {.active = false});
    auto master = AddPerson(hidden, "Master");
    auto copy = AddPerson(hidden, "Copy");
    // The master stays under the inactive parent, so it never counts as shown. That is why its
    // glasses are asked for IsActive below and those of the copy for IsShown.
    copy->object->SetParent(scene);
    for (int i = 0; i < 50; ++i) {
        faces.MaleCharacterGeneration(master);
        // Gives the copy a male look first, whose facial hair the clone has to clear away.
        faces.MaleCharacterGeneration(copy);
        faces.FemaleCharacterGeneration(master);
        master->RandomizeBody(false);
        Face_resources::CloneCharacter(master, copy, false);

        EXPECT_FALSE(copy->facehair->object->IsShown() || copy->hair_front_M->object->IsShown());
        EXPECT_TRUE(copy->hair_back->object->IsShown());
        EXPECT_EQ(copy->hair_back->image, master->hair_back->image);
        EXPECT_EQ(copy->face->color, master->face->color);
        EXPECT_EQ(copy->glasses->object->IsShown(), master->glasses->object->IsActive());
        EXPECT_TRUE(copy->eyes->image.starts_with("gameframework/people/art/f_eyes_open"));
        EXPECT_EQ(copy->pos->at, Vec2());
    }
}
