/*
 * Drives the achievement manager and the notification display by hand on a bare engine scene. In
 * the counting test, achievements go into a manager, the static event check is called once per
 * step, and the per-game counters are read after each pass. In the notification test, an
 * achievement is raised by one tier, given its message and handed to the display, whose child is
 * then followed by its alpha until it is destroyed.
 */
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "shell/spare/achievements/achievement.h"
#include "shell/spare/achievements/achievement_display.h"
#include "shell/spare/achievements/achievement_event_handler.h"
#include "shell/spare/achievements/achievement_manager.h"
#include "shell/spare/achievements/achievement_notification.h"
#include "tests/support/engine_fixture.h"

using AchievementsTest = EngineFixture;

TEST_F(AchievementsTest, EachEarnedTierIsCountedOnce) {
    auto manager = scene->AddChild("Manager")->Add<Ach_GAME_TW>();
    manager->ACH_TOTAL = 2;
    manager->Populate();
    auto earned = std::make_shared<Achievement>(0);
    auto skipping = std::make_shared<Achievement>(1);
    for (auto& [tier, met] : earned->Conditions) met = true;
    // Silver is the one condition met here, and that must not count: counter 1 is still 0 after
    // four passes.
    skipping->Conditions[Achievement::TIER_SILVER] = true;
    manager->AddAchievement(earned);
    manager->AddAchievement(skipping);

    // A pass counts at most one tier, although all conditions were met from the start. The fourth
    // pass finds nothing new and leaves the count at 3.
    for (int count : {1, 2, 3, 3}) {
        AchievementEventHandler::EventChecking();
        EXPECT_EQ(manager->AchievementCtTracker[0], count);
    }
    EXPECT_EQ(earned->TierName(), "Tier: Gold");
    EXPECT_EQ(manager->AchievementCtTracker[1], 0);

    // Clearing the flag makes the tier already reached count once more, from 3 to 4.
    earned->ResetUnlockFlag();
    AchievementEventHandler::EventChecking();
    EXPECT_EQ(manager->AchievementCtTracker[0], 4);

    const Ref<AchievementManager> later[] = {scene->Add<Ach_GAME_CV>(), scene->Add<Ach_GAME_SC2>(),
                                             scene->Add<Ach_GAME_PV>(), scene->Add<Ach_GAME_PT>()};
    RunFrames();
    // A manager added while another is the instance destroys itself, which shows only after frames
    // have run.
    for (const auto& other : later) EXPECT_FALSE(other);
    EXPECT_TRUE(AchievementManager::Instance() == manager);
}

TEST_F(AchievementsTest, ANotificationComesInTwoSecondsAndGoesInThree) {
    auto display = scene->AddChild("Display")->Add<AchievementDisplay>();
    display->Achv_Silver = display->object->AddTemplate("Silver");
    display->Achv_Silver->Add<OpacityGroup>();
    display->Achv_Silver->Add<AchievementNotification>();
    AddLabel(display->Achv_Silver, "Text", "");
    Achievement achievement(0);
    achievement.IncrementTier();
    achievement.DisplayMessages[Achievement::TIER_SILVER] = "Twenty in a row";

    achievement.SetMessage();
    EXPECT_EQ(achievement.DisplayMessage, "Twenty in a row");

    RunFrames();
    AchievementDisplay::Instance()->InstantiateAchv(achievement);
    auto notification = display->object->Child(0);
    EXPECT_EQ(notification->GetBelow<Label>()->text, "Twenty in a row");
    RunSeconds(2);
    EXPECT_GT(notification->Get<OpacityGroup>()->alpha, 0.9f);
    // 4.7 seconds have passed by now and 5.2 after the next wait, so the end at 2 + 3 = 5 seconds
    // lies between the two checks.
    RunSeconds(2.7f);
    EXPECT_TRUE(notification);
    RunSeconds(0.5f);
    EXPECT_FALSE(notification);
}
