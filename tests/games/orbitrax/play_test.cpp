/*
 * Checks the canyon flight in two ways: the layouts and pictures of each level are read and
 * measured without a game, and then flights are flown through the fixture with real presses and
 * running time. The geometry tests make sure that the marked way can be flown before the flights
 * rely on it. The flight tests place shots, turrets and pickups by hand, since waiting for them
 * would depend on the canyon. The steering tests compare where the rocket comes to rest on the
 * screen with where a finger is held, and tell fingers apart by their number.
 */
#include <gmock/gmock.h>

#include <glm/geometric.hpp>

#include "engine/core/clock.h"
#include "engine/storage/resources.h"
#include "games/attention/orbitrax/canyon/canyon_place.h"
#include "games/attention/orbitrax/canyon/game_orbitrax_projectile.h"
#include "games/attention/orbitrax/canyon/game_orbitrax_turret.h"
#include "games/attention/orbitrax/game_orbitrax.h"
#include "games/attention/orbitrax/ship/game_orbitrax_player.h"
#include "tests/games/game_fixture.h"
#include "tests/support/logged.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;
using testing::SizeIs;

// Walks up both layouts in steps of 8. A failed ASSERT leaves only this function, so the caller
// goes on with the next pair of layouts.
void ExpectRoomAlongTheMarker(const Canyon& canyon, float room) {
    for (float y = -1900; y < 2040; y += 8) {
        ASSERT_FALSE(canyon.RockTouches({canyon.PathX(y), y}, room)) << y;
        // Over 7.5 of height the marked way may shift by 8 at most, so it is nowhere much steeper
        // than 45 degrees and the ship can follow it.
        ASSERT_LE(std::abs(canyon.PathX(y + 8 - 0.5f) - canyon.PathX(y)), 8) << y;
        // A ship at x 60 must touch rock at each height tested, so there is no second way past the
        // marked one.
        ASSERT_TRUE(canyon.RockTouches({60, y}, Game_Orbitrax_Player::RADIUS)) << y;
    }
}

TEST(OrbitraxCanyonTest, EveryPairOfLayoutsCanBeFlownAlongTheMarkerAndTheFirstLevelsForgiveAnUnsteadyHand) {
    for (int level = 1; level <= Game::MAX_LEVEL; ++level) {
        const std::vector<CanyonLayout> layouts = CanyonLayout::OfLevel(level);
        // The free circle around the marker shrinks from six ship radii at level 1 to five at
        // level 2 and two from level 3 on.
        const float room = (level == 1 ? 6 : level == 2 ? 5 : 2) * Game_Orbitrax_Player::RADIUS;
        for (const CanyonLayout& bottom : layouts) {
            // Each layout is tried as the bottom one, but layout 0 is left out as the top. A
            // layout is also paired with itself.
            for (size_t top = 1; top < layouts.size(); ++top) {
                SCOPED_TRACE(testing::Message() << "level " << level << ", layout " << top);
                ExpectRoomAlongTheMarker({.top = layouts[top], .bottom = bottom}, room);
            }
        }
    }
    // A refused layout would be missing from the pairs above and pass unnoticed, so the log has to
    // be free of refusals too.
    EXPECT_EQ(Logged("Broken layout"), 0);
}

TEST(OrbitraxCanyonTest, ABrokenLayoutIsRefused) {
    const std::string text = Resources::ReadText("games/attention/orbitrax/layouts/layout_1.txt").value();
    // The unchanged text has to parse first, otherwise the refusals below would prove nothing. The
    // broken ones are empty, short of the first character, one character too long, and cut off at
    // the end.
    EXPECT_TRUE(CanyonLayout::Parse(text));
    for (const std::string& broken : {std::string(), text.substr(1), "x" + text, text.substr(0, text.size() - 3)})
        EXPECT_FALSE(CanyonLayout::Parse(broken));
}

TEST(OrbitraxCanyonTest, EveryLevelHasAPlaceWhosePicturesExist) {
    for (int level = 1; level <= Game::MAX_LEVEL; ++level) {
        std::vector<std::string> names = CanyonPlace::OfLevel(level).landmarks;
        // The ledge is a picture like the landmarks, so it goes through the same check.
        names.push_back(CanyonPlace::OfLevel(level).ledge);
        for (const std::string& name : names)
            EXPECT_TRUE(Resources::ReadText("games/attention/orbitrax/art/" + name + ".svg")) << name;
    }
}

class OrbitraxTest : public GameFixture<Game_Orbitrax> {
protected:
    OrbitraxTest() : GameFixture({18, "orbitrax"}) {}

    /// Flies on past all rock and fire.
    void Drift(float seconds) {
        // Rock and shots are cleared again in each pass, because the flight brings in new layouts
        // and turrets go on firing. RunFrames moves the clock on and so ends the loop.
        for (const float end = Clock::Now() + seconds; Clock::Now() < end; RunFrames()) {
            TheGame()->canyon.top.cells = TheGame()->canyon.bottom.cells = {};
            TheGame()->Projectiles->DestroyChildren();
        }
    }

    static auto ShieldSigns() {
        // Counts what the player sees and not the Shield number, so the indicator is tested along
        // with it.
        return std::ranges::count_if(TheGame()->ShieldIndicator->Children(), [](auto sign) { return sign->IsShown(); });
    }

    void Shoot() {
        // The shot starts at the ship's own place and needs no flight to hit. The two frames let
        // the hit take effect.
        TheGame()->SpawnProjectile(TheGame()->ShipInCanyon(), {});
        RunFrames(2);
    }
};

TEST_F(OrbitraxTest, AClearedFlightCountsFromTheStartOfPlayAndIsStoredUnderItsLevel) {
    OpenLevel(1);
    Play("wait 1 \n tap CloseHelpButton \n wait 1 \n tap PlayButton \n wait 60");
    // The minute that passed before must add nothing: a distance of 2000 set here has to end in a
    // score of about 1000.
    TheGame()->gameDistance = 2000;
    Player::BeginPlay(*this);
    UntilText("Round Clear");
    ExpectHidden("Explosion");
    UntilShown("ContinueButton");

    EXPECT_EQ(TheGame()->Player->object->at, TheGame()->station->at);
    EXPECT_NEAR(TheGame()->sessionScore, 1000, 4);
    EXPECT_THAT(Values(NUMCORRECT), ElementsAre(1));
    EXPECT_THAT(Values(ROUNDEND), SizeIs(1));
    EXPECT_THAT(Plays(1), SizeIs(1));
    // Clearing the level moves the progress on to level 2, yet the play must be stored under level
    // 1.
    EXPECT_THAT(Plays(2), SizeIs(0));
    EXPECT_EQ(Progress().levelCompleted, 1);
    EXPECT_EQ(Progress().level, 2);
}

TEST_F(OrbitraxTest, RockEndsTheFlightWhateverTheShieldAndTheResultTellsIt) {
    BeginLevel(1);
    // Held at the far left, the finger steers the rocket into the wall while the shield is still
    // full.
    Press({20, 800});
    UntilShown("Explosion", 5);
    UntilText("You touched the wall", 1);
    Release();
    UntilShown("ContinueButton");
    ExpectText("You touched the wall");

    std::vector<TrackEventType> order;
    for (const TrackEvent& event : TheGame()->gameEvent) order.push_back(event.c_event);
    // A crash logs ROUNDEND twice, while a cleared flight logs it once.
    EXPECT_THAT(order, ElementsAre(STARTGAME, NUMOFSHIELD, ROUNDNUM, ROUNDSTART, TURRETAPPEAR, NUMOFASTERNOID, ROUNDEND,
                                   ROUNDEND, NUMCORRECT, GAMEOVER));
    EXPECT_THAT(Values(NUMCORRECT), ElementsAre(0));
    // Two turrets in six cells.
    EXPECT_THAT(Values(NUMOFASTERNOID), ElementsAre(4));
    EXPECT_EQ(Progress().levelCompleted, 0);
    EXPECT_EQ(Progress().level, 1);
}

TEST_F(OrbitraxTest, ShotsWearTheShieldDownAndAtItsLastPointAPickupComes) {
    // The shield goes 3, 2, 1, then 2 with the pickup, and 1 and 0 with the last two shots. It is
    // not filled up when the next round begins after the first shot.
    BeginLevel(1);
    EXPECT_EQ(ShieldSigns(), 3);
    Shoot();
    Drift(13);
    EXPECT_THAT(Values(NUMOFASTERNOID), SizeIs(2));
    EXPECT_EQ(TheGame()->Shield, 2) << "after the next round has begun";
    Shoot();
    Drift(10);
    EXPECT_THAT(Values(SHIELDPWRUPAPPEAR), SizeIs(1));
    // The pickup is moved onto the rocket, since Drift does not steer.
    TheGame()->Container->FindBelow("pickup(Clone)")->SetWorldPosition(TheGame()->Player->object->WorldPosition());
    RunFrames(2);
    EXPECT_EQ(ShieldSigns(), 2);
    EXPECT_THAT(Values(PICKUPSHIELD), SizeIs(1));

    Shoot();
    Shoot();
    ExpectShown("Explosion");
    UntilText("Your shield broke", 1);
    EXPECT_THAT(Values(TURRETHIT), SizeIs(4));
}

TEST_F(OrbitraxTest, ATurretFiresAtTheShipOnlyInRangeAndEveryOneAndAHalfSeconds) {
    BeginLevel(1);
    const auto shots = [] { return TheGame()->Projectiles->All<Game_Orbitrax_Projectile>(); };
    const auto turret = Copy(TheGame()->Turret)->Get<Game_Orbitrax_Turret>();
    // At this height the turret is just out of range. The flight closes the gap, so the first shot
    // falls between 0.1 and 0.4 seconds and the second between 1.6 and 1.9, which is why there is
    // one shot at 1.6 and a second by 1.9.
    turret->Position = TheGame()->ShipInCanyon() + Vec2(0, 1064);
    Wait(0.1f);
    EXPECT_THAT(shots(), SizeIs(0));
    Wait(1.5f);
    ASSERT_THAT(shots(), SizeIs(1));
    EXPECT_LT(glm::distance(shots()[0]->Velocity, Vec2(0, -200)), 0.1f);
    Wait(0.3f);
    EXPECT_THAT(shots(), SizeIs(2));
}

TEST_F(OrbitraxTest, TheRocketComesToRestUnderAHeldFingerAndStopsWhenItIsLifted) {
    BeginLevel(1);
    const Ref<Object> ship = TheGame()->Player->object;
    Press({1150, 760});
    Wait(2);
    const Vec2 resting = PlaceOf(ship);
    EXPECT_LT(glm::distance(resting, Vec2(1150, 760)), 3);
    EXPECT_EQ(TheGame()->CurrentPos.x, -200);
    // One more frame must not move the rocket at all, so a rocket that trembles around the finger
    // fails here.
    RunFrames();
    EXPECT_EQ(PlaceOf(ship), resting);

    // The finger is lifted right after it has moved. The rocket has set out by then, and must stay
    // exactly where the release left it.
    Move({1000, 900});
    Release();
    const Vec2 left = PlaceOf(ship);
    Wait(0.5f);
    EXPECT_NE(left, resting);
    EXPECT_EQ(PlaceOf(ship), left);
}

TEST_F(OrbitraxTest, TheViewKeepsPaceWithTheRocketAndTheRingKeepsItsHeight) {
    BeginLevel(1);
    const float ringHeight = TheGame()->Target->at.y;
    Press({1150, 300});
    Wait(0.5f);
    // The way to the side shows in Pos while the object's own x stays 0, so it is the view that
    // follows.
    EXPECT_GT(TheGame()->Player->Pos.x, 20);
    EXPECT_EQ(TheGame()->Player->object->at.x, 0);
    Wait(2);
    // The rocket has to be above the ring's height first, or an unchanged ring would prove little.
    EXPECT_GT(TheGame()->Player->Pos.y, ringHeight);
    EXPECT_EQ(TheGame()->Target->at.y, ringHeight);
}

TEST_F(OrbitraxTest, AThumbThatHoldsTheTabletNeitherKeepsTheRocketNorTakesItBack) {
    BeginLevel(1);
    const auto expectRocketUnderFinger = [&] {
        Wait(1);
        EXPECT_LT(glm::distance(PlaceOf(TheGame()->Player->object), Vec2(1100, 760)), 3);
    };
    constexpr int THUMB = 1;
    Press({60, 700}, THUMB);
    Press({1100, 760});
    // The thumb lies at the left edge and shakes by 15. Neither this, nor the slide to 760, nor
    // lifting and pressing it again may take the rocket from the finger in the canyon.
    for (int tremble = 0; tremble < 30; ++tremble) Move({60, 700 + 15 * (tremble % 2)}, THUMB);
    expectRocketUnderFinger();
    Move({60, 760}, THUMB);
    expectRocketUnderFinger();
    Release(THUMB);
    Press({60, 700}, THUMB);
    expectRocketUnderFinger();
    // With the steering finger gone, the trembling thumb must not pull the rocket away either.
    Release();
    Move({60, 715}, THUMB);
    expectRocketUnderFinger();
}

TEST_F(OrbitraxTest, OfTwoHandsThatTakeTurnsTheLastSteersInTheCanyonAndFromBothEdges) {
    BeginLevel(1);
    Press({1100, 760});
    Wait(1);
    // The first finger is still down, so the newer press in the canyon takes over without waiting
    // for a release.
    Press({1050, 420}, 1);
    Wait(2);
    EXPECT_LT(glm::distance(PlaceOf(TheGame()->Player->object), Vec2(1050, 420)), 3);
    Release();
    Release(1);

    Press({60, 500});
    // An edge press does not take over from a finger in the canyon, as the test above shows, but
    // it does from an older press at the other edge: the rocket has to go right.
    Press({1800, 500}, 1);
    const float before = TheGame()->Player->Pos.x;
    Wait(0.5f);
    EXPECT_GT(TheGame()->Player->Pos.x, before + 50);
}

}  // namespace
