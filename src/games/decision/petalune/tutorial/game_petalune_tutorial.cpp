/*
 * Plays a scripted lesson in which the mascot waters one plot, explains the seed packets and then
 * lets the player plant four seeds. Tutorial starts the four parts in turn; the click handlers are
 * bound by AddPetaluneTutorial and do nothing until Practice sets b_clickable. Parts and handlers
 * share plan, the model of seeds and plots: ClickPlot plants in it, Practice watches its seed
 * count to know when to go on, and ShowPackets and ShowBareBed redraw the props from it. ReInit
 * has to put plan and props back before the lesson runs.
 */
#include "games/decision/petalune/tutorial/game_petalune_tutorial.h"

#include "engine/canvas/opacity_group.h"
#include "engine/core/chance.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/tutorial/blinking_ring.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/decision/petalune/garden/flower_bed.h"
#include "games/decision/petalune/garden/game_petalune_flower.h"
#include "games/decision/petalune/garden/game_petalune_soil.h"
#include "shell/kit/kit.h"

namespace {

constexpr Vec2 GARDEN_POST{325, -230};
constexpr Vec2 LILAC_PLACE{-372, -230};
constexpr float PACKET_SCALE = 0.7f;
// Counted from zero, so the third plot: DemoPlan gives it water, ReInit hides its soil and
// ShowWatering grows a flower there.
constexpr int MARKED_PLOT = 2;
constexpr const char* TAP_CLIP = "./sounds/click.wav";

/// Both flowers grow on both soils, so that whatever is planted deserves its praise.
GardenPlan DemoPlan() {
    using enum SoilType;
    GardenPlan plan{.packets = {SEED_SHELF[0], SEED_SHELF[1]}, .plots = {{CHALK}, {LOAM}, {CHALK}, {CHALK}}};
    plan.plots[MARKED_PLOT].b_water = true;
    for (SeedPacket& packet : plan.packets) packet.soilLength = 2;
    // Three and one make four seeds for four plots, so the last seed fills the last plot and
    // Practice can end on the seed count alone.
    plan.packets[Game_Petalune_Tutorial::LILAC].seeds = 3;
    plan.packets[Game_Petalune_Tutorial::LILY].seeds = 1;
    return plan;
}

}  // namespace

// Undoes whatever an earlier run may have left half done, such as a faded bed, an enlarged lilac
// packet or a hidden lily packet.
void Game_Petalune_Tutorial::ReInit() {
    ResetMascot();
    for (const auto& panel : {sceneObj, sceneObj2}) panel->object->Hide();
    Tween::Fade(bed->object, 1, 0);
    packets[LILAC]->object->at = LILAC_PLACE;
    packets[LILAC]->object->SetScale(PACKET_SCALE);
    b_clickable = false;
    i_flowerSelected.reset();

    plan = DemoPlan();
    ShowBareBed();
    // Has to follow ShowBareBed, which gives every plot its soil; this one gets it only when the
    // mascot plants there.
    bed->soilList[MARKED_PLOT]->FadeSoil(0, 0);
    waterPot->label->text = "X1";
    waterPot->SetSelected(false);
    ShowPackets();
    packets[LILY]->object->Show();
}

Routine Game_Petalune_Tutorial::Tutorial() {
    co_await PauseFor(2);
    co_await Enter(3);
    co_await Welcome(3);
    co_await Say("Petalune_Trains", 5);
    co_await Say("Petalune_Teach", 4);
    // The order matters: ShowWatering brings in the soil that ReInit hid, and ExplainPlanting
    // clears the flower grown there before Practice opens the plots.
    Run lesson = StartInTurn(ExplainWatering(), ShowWatering(), ExplainPlanting(), Practice());
    co_await lesson;

    UseMainBubble();
    co_await FadeOut(sceneObj);
    co_await ReturnToPost(2, MIRRORED);
    co_await Say("Petalune_Ready", 2);
    Say("Petalune_Done", 0);
    ChangeExitText(true);
}

Routine Game_Petalune_Tutorial::ExplainWatering() {
    Ref<Game_Petalune_Soil> plot = bed->soilList[MARKED_PLOT];
    UseSubBubble();
    StepAside(GARDEN_POST, 0);
    co_await FadeIn(sceneObj);
    MascotLookOppositeDir();
    co_await Say("Petalune_About", 3);
    co_await Say("Petalune_ToPlant", 3);
    co_await Say("Petalune_First", 3);
    co_await Say("Petalune_Second", 4);
    co_await Say("Petalune_Start", 2);
    co_await Say("Petalune_Icon", 3);
    co_await ring->Around(plot->water, 6);
    co_await Say("Petalune_Pot", 1);
    co_await ring->Around(waterPot->object, 4);
    co_await Say("Petalune_Soil", 1);
    co_await ring->Around(plot->object, 4);
    co_await Say("Petalune_Show", 2);
}

Routine Game_Petalune_Tutorial::ShowWatering() {
    const Vec2 reach{150, 0};
    Ref<Game_Petalune_Soil> plot = bed->soilList[MARKED_PLOT];
    Hush();
    co_await Walk(waterPot->object->at + reach, 1.5f, 1.5f);
    co_await MimeTap(0.5f, TAP_CLIP);
    plot->FadeSoil(1, 1);
    // Plants on the bed only, not in plan, so no seed is used up and ShowBareBed can later go back
    // to four empty plots.
    plot->Plant(plan.packets[LILAC]);
    waterPot->SetSelected(true);
    co_await PauseFor(1);

    // The pot hangs directly in the garden, but the plot lies within the bed, so its place is
    // converted to the garden's coordinates before the reach is added.
    co_await Walk(Vec2(sceneObj->object->FromWorld(plot->object->WorldPosition())) + reach, 1, 1.5f);
    co_await MimeTap(0.5f, TAP_CLIP);
    waterPot->SetSelected(false);
    waterPot->label->text = "X0";
    bed->Pour(MARKED_PLOT);
    PlaySound("./sounds/watering.wav");
    co_await Walk(GARDEN_POST, 0.5f, 1);
    plot->Grow();
    co_await PauseFor(2);
    co_await Say("Petalune_Watered", 6);
}

Routine Game_Petalune_Tutorial::ExplainPlanting() {
    Tween::Fade(bed->object, 0, 0.5f, {.unscaled = true});
    co_await FadeIn(sceneObj2);
    // Swapped between the fade-out and the fade-in, so that the grown flower does not vanish
    // before the player's eyes.
    ShowBareBed();
    Tween::Fade(bed->object, 1, 0.5f, {.unscaled = true});
    co_await Say("Petalune_Planting", 4);
    co_await Say("Petalune_Many", 3);
    co_await Say("Petalune_Types", 4);
    Hush();
    co_await Zoom({-450, LILAC_PLACE.y}, 1.1f);
    packets[LILY]->object->Hide();
    co_await Say("Petalune_Swatches", 4);
    co_await ring->Around(packets[LILAC]->swatches, 6);
    co_await Say("Petalune_Amount", 4);
    co_await ring->Around(packets[LILAC]->number->object, 6);
    Hush();
    packets[LILY]->object->Show();
    co_await PauseFor(1);
    co_await Zoom(LILAC_PLACE, PACKET_SCALE);
    co_await Say("Petalune_Points", 4);
}

Routine Game_Petalune_Tutorial::Practice() {
    PointAt(packets[LILAC]->object, "Petalune_Try", 4);
    b_clickable = true;
    // Waits for the first planting: four seeds are not fewer than four plots, three are. The loop
    // after it looks every 1.5 seconds, which can leave the last praise on show for a moment.
    co_await Until([&] { return plan.SeedsLeft() < plan.order.Plots(); });
    while (plan.SeedsLeft() > 0) co_await PauseFor(1.5f);
    b_clickable = false;
    co_await Say("Petalune_All", 4);
}

void Game_Petalune_Tutorial::PointAt(Ref<Object> prop, const char* key, int seconds) {
    Say(key, 0);
    ring->Around(prop, seconds);
}

// The tweens and the returned pause all take 2 seconds of unscaled time, so a caller that awaits
// it goes on when the packet has arrived.
RealSeconds Game_Petalune_Tutorial::Zoom(Vec2 place, float scale) {
    constexpr float SECONDS = 2;
    Tween::Move(packets[LILAC]->object, place, SECONDS, {.unscaled = true});
    Tween::Scale(packets[LILAC]->object, scale, SECONDS, {.unscaled = true});
    return PauseFor(SECONDS);
}

void Game_Petalune_Tutorial::ClickPacket(Flower flower) {
    if (!b_clickable) return;
    PlaySound(TAP_CLIP);
    // An empty packet is refused before the selection changes, so a flower picked earlier stays
    // selected.
    if (plan.packets[flower].seeds == 0) {
        Say("Petalune_NoSeeds", 0);
        return;
    }
    i_flowerSelected = flower;
    Say("Petalune_NowPlot", 0);
    ShowPackets();
}

void Game_Petalune_Tutorial::ClickPlot(int plot) {
    static constexpr std::array PRAISE = {"Tutorial_GoodJob", "Petalune_Superb", "Petalune_KeepOn", "Petalune_GoodAt"};
    if (!b_clickable) return;
    PlaySound(TAP_CLIP);
    if (plan.plots[plot].b_planted) return;
    if (!i_flowerSelected) {
        // An unplanted plot means that a seed is left, so if the lilacs are gone, the lily still
        // has its one.
        PointAt(packets[plan.packets[LILAC].seeds > 0 ? LILAC : LILY]->object, "PL_PickFirst", 2);
        return;
    }
    plan.Plant(*i_flowerSelected, plot);
    bed->soilList[plot]->Plant(plan.packets[*i_flowerSelected]);
    bed->soilList[plot]->Grow();
    i_flowerSelected.reset();
    ShowPackets();
    Say(Chance::OneOf(PRAISE), 0);
}

void Game_Petalune_Tutorial::ShowBareBed() {
    bed->Show(plan);
    for (int plot = 0; plot < plan.order.Plots(); ++plot) bed->soilList[plot]->FadeSoil(1, 0);
}

void Game_Petalune_Tutorial::ShowPackets() {
    // An empty optional equals no flower, so with nothing picked both packets are shown
    // unselected.
    for (Flower flower : {LILAC, LILY}) packets[flower]->Show(plan.packets[flower], flower == i_flowerSelected);
}

void AddPetaluneTutorial(const TutorialStage& stage) {
    using Script = Game_Petalune_Tutorial;
    auto script = stage.AddTutorial<Script>(GARDEN_POST, 420);
    script->sceneObj = stage.AddProps("Garden");
    Ref<Object> garden = script->sceneObj->object;
    script->bed = AddFlowerBed(garden, "DemoPlot", 4, {.at = {-310, 96}, .scale = 0.66f}, true);
    for (int index = 0; const auto& plot : script->bed->soilList)
        plot->Get<Button>()->clicked += {script, &Script::ClickPlot, index++};
    script->waterPot = AddWaterTool(garden, "WaterPot", {.at = {10, 96}, .scale = 0.5f});

    script->sceneObj2 = garden->AddChild("Packets")->Add<OpacityGroup>();
    for (auto [flower, name, x] : {std::tuple(Script::LILAC, "Lilac", LILAC_PLACE.x), {Script::LILY, "Lily", -44}}) {
        script->packets[flower] =
            AddSeedPacket(script->sceneObj2->object, name, {.at = {x, LILAC_PLACE.y}, .scale = PACKET_SCALE});
        script->packets[flower]->Get<Button>()->clicked += {script, &Script::ClickPacket, flower};
    }
    script->ring = AddBlinkingRing(garden);
}
