/*
 * Checks which copies the pool hands out again and how it counts them. Only a copy given back
 * through Destroy may be reused; one that was merely hidden, forgotten by Clear or lost with its
 * scene must not return.
 */
#include "gameframework/pool/pool_manager.h"
#include "tests/support/engine_fixture.h"

class PoolTest : public EngineFixture {
protected:
    // Built after the base class, so EngineFixture's constructor must already have set up the
    // scene.
    Ref<Object> tile = scene->AddTemplate("Tile");
};

TEST_F(PoolTest, ReusesTheCopyThatWasHandedBackLast) {
    auto first = PoolManager::Spawn(tile);
    auto second = PoolManager::Spawn(tile);
    PoolManager::Spawn(tile);
    EXPECT_TRUE(PoolManager::Destroy(first));
    EXPECT_TRUE(PoolManager::Destroy(second));
    // A second return is refused; otherwise one copy could be handed to two users.
    EXPECT_FALSE(PoolManager::Destroy(second));
    EXPECT_FALSE(second->IsShown());

    auto reused = PoolManager::Spawn(tile, {3, 4, 0}, 90);

    EXPECT_EQ(reused, second);
    EXPECT_TRUE(reused->IsShown());
    EXPECT_EQ(reused->WorldPosition(), Vec3(3, 4, 0));
    EXPECT_EQ(reused->rotation, 90);
    // Three were spawned, two returned and one taken again: 3 - 2 + 1 = 2 active, 2 - 1 = 1
    // available.
    EXPECT_EQ(PoolManager::numActive(tile), 2);
    EXPECT_EQ(PoolManager::numAvail(tile), 1);
}

TEST_F(PoolTest, CopiesThatWentWithTheirSceneAreNeitherReusedNorCounted) {
    auto oldScene = scene->AddChild("Old");
    auto oldTile = oldScene->AddTemplate("Tile");
    PoolManager::Spawn(oldTile);
    PoolManager::Destroy(PoolManager::Spawn(oldTile));
    oldScene->Destroy();
    // Lets the scene's destruction take effect before the pool is asked again.
    RunFrames();

    auto copy = PoolManager::Spawn(tile);
    EXPECT_EQ(copy->Parent(), scene);
    EXPECT_EQ(PoolManager::numActive(tile), 1);
    PoolManager::DestroyAll();
    EXPECT_FALSE(copy->IsShown());
}

TEST_F(PoolTest, ACopyThatIsOnlyHiddenIsNotHandedOutAgain) {
    auto hidden = PoolManager::Spawn(tile);
    PoolManager::SetActive(hidden, false);

    EXPECT_FALSE(PoolManager::Spawn(tile) == hidden);
    EXPECT_FALSE(hidden->IsShown());
}

TEST_F(PoolTest, ClearHidesAndForgetsEveryCopy) {
    auto old = PoolManager::Spawn(tile);
    PoolManager::Clear();

    EXPECT_FALSE(PoolManager::Spawn(tile) == old);
    EXPECT_FALSE(old->IsShown());
}

TEST_F(PoolTest, DestroysWhatBelongsToNoPool) {
    auto stranger = Copy(tile);
    PoolManager::Destroy(stranger);
    RunFrames();

    EXPECT_TRUE(stranger.IsGone());
    EXPECT_FALSE(PoolManager::existPoolObj(tile));
}
