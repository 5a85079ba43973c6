/*
 * Checks how FactoryManager copies a template over an area, which parent the copies get, and how
 * it rescales objects and judges lists. The fixture's purse is moved and scaled, so a mix-up of
 * local and world coordinates would show.
 */
#include "gameframework/helpers/factory_manager.h"

#include <set>

#include "tests/support/engine_fixture.h"
#include "tests/support/logged.h"

class FactoryManagerTest : public EngineFixture {
protected:
    Ref<Component> coin = scene->AddTemplate("Coin", {.scale = 3})->Add<Component>();
    Ref<Object> area = scene->AddChild("Area", {.at = {500, -200}, .size = {100, 40}});
    Ref<Object> purse = scene->AddChild("Purse", {.at = {-70, 0}, .scale = 2});
};

TEST_F(FactoryManagerTest, CopiesAreStrewnUprightOverTheAreaWhereverTheirParentStands) {
    coin->object->rotation = 30;
    // With retainScale a copy has scale 1; without it the copy has the template's 3. The purse's
    // scale of 2 enters neither.
    for (auto [retainScale, scale] : {std::pair(true, 1.0f), {false, 3.0f}}) {
        std::set<std::pair<bool, bool>> quarters;
        const auto copies = FactoryManager::SpawnObjectsList(coin, area, 70, purse, retainScale);
        for (const auto& copy : copies) {
            // The copies belong to the purse, so their places are taken through world coordinates
            // into the area before the quarter is noted.
            const Vec3 place = area->FromWorld(copy->object->WorldPosition());
            EXPECT_TRUE(area->Bounds().Contains(Vec2(place)));
            EXPECT_EQ(std::pair(copy->object->rotation, copy->object->scale.x), std::pair(0.0f, scale));
            quarters.emplace(place.x > 0, place.y > 0);
        }
        EXPECT_EQ(quarters.size(), 4u);
    }
    EXPECT_EQ(purse->ChildCount(), 140);
}

TEST_F(FactoryManagerTest, CopiesWithoutAParentGoToTheLatestFactoryWhileThereIsOne) {
    area->Add<FactoryManager>();
    purse->Add<FactoryManager>();
    RunFrames();
    FactoryManager::SpawnObjects(coin, area, 2, {}, true);
    EXPECT_EQ(purse->ChildCount(), 2);

    // The area still has a factory, but it does not take over: the next copy lands in the scene
    // and a message is logged.
    purse->Destroy();
    RunFrames();
    EXPECT_EQ(FactoryManager::SpawnObjectsList(coin, area, 1, {}, true).at(0)->object->Parent(), scene);
    EXPECT_EQ(Logged("An instance of FactoryManager is needed"), 1);
}

TEST_F(FactoryManagerTest, AScaledObjectStaysWhereItIsSeenUnderItsNewParent) {
    FactoryManager::ModifyTransform(area, 4, 6, 8);
    EXPECT_EQ(area->scale, Vec3(4, 6, 8));
    EXPECT_EQ(area->Parent(), scene);

    FactoryManager::ModifyTransform(area, 1, 1, 1, purse);
    EXPECT_EQ(area->Parent(), purse);
    // Under the purse, at x = -70 with scale 2, the same world place is (285, -100) locally, so
    // the local position has to change.
    EXPECT_EQ(area->WorldPosition(), Vec3(500, -200, 0));
}

TEST_F(FactoryManagerTest, AListIsEmptyWhileNoEntryHasEverBeenSet) {
    purse->Destroy();
    RunFrames();
    const std::pair<std::vector<Ref<Object>>, bool> CASES[] = {
        {{}, true}, {{nullptr, nullptr}, true}, {{nullptr, area}, false}, {{purse}, false}};
    for (const auto& [list, empty] : CASES) EXPECT_EQ(FactoryManager::isListEmpty(list), empty) << list.size();
}
