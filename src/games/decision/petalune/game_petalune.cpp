/*
 * Runs the rounds of Flower Garden and answers the player's taps. PlayLevel deals a garden for
 * each round and awaits four phases in turn: the marks are shown, the seeds planted, the plots
 * watered, and the flowers bloom. Taps arrive outside these routines through SelectPacket and
 * ClickSoil, change the shared plan and round, and so fulfil the conditions on which the phases
 * wait. Which tool is active tells ClickSoil what a tap means. CountRound then closes the round
 * and stores its scores.
 */
#include "games/decision/petalune/game_petalune.h"

#include "engine/canvas/label.h"
#include "engine/core/clock.h"
#include "engine/sound/sound_source.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/helpers/place_in_row.h"
#include "gameframework/score/floating_points.h"
#include "games/decision/petalune/garden/flower_bed.h"
#include "games/decision/petalune/garden/game_petalune_flower.h"
#include "games/decision/petalune/garden/game_petalune_soil.h"
#include "games/decision/petalune/petalune_row.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

constexpr float BED_FADE_SECONDS = 0.2f;
/// Of the look at the flowers, the part in which the butterfly is still on its way.
constexpr float FLIGHT_SHARE = 2 / 3.0f;
constexpr float PACKET_PITCH = 162;
constexpr int FEW_PACKETS = 4;
constexpr float FEW_PACKETS_SCALE = 1.16f;

}  // namespace

// Each phase is awaited before the next starts, so the order of the table is the order of play.
Routine Game_Petalune::PlayLevel() {
    using Self = Game_Petalune;
    static constexpr std::array PHASES = {&Self::ShowMarks, &Self::Planting, &Self::Watering, &Self::Bloom};

    for (; gameRound <= MAX_ROUND(); ++gameRound) {
        Run announcement = StartRoutine(AnnounceRound(gameRound));
        co_await announcement;
        // Must come before QueueRoundStart, which reports the plan dealt here.
        InitGame();
        QueueRoundStart();
        for (auto phase : PHASES) {
            Run run = StartRoutine((this->*phase)());
            co_await run;
        }
        CountRound();
        Run ending = StartRoutine(AnnounceRoundEnd(round.wrong == 0));
        co_await ending;
        // Not awaited: the bed fades while the next round is announced.
        Tween::Fade(bed->object, 0, BED_FADE_SECONDS);
    }
}

void Game_Petalune::CountRound() {
    // From here on ClickSoil ignores taps, so the stored result cannot change.
    roundIsOn = false;
    StoreRoundBehaviourScore();
    QueueEvent(ROUNDEND);
}

void Game_Petalune::InitGame() {
    // Rounds 1 to 5 use rows 1, 3, 5, 7 and 9.
    const TableRow row = RoundRow(2 * gameRound - 1);
    // The points and the pass mark hold for the whole level, so the first row alone sets them.
    if (gameRound == 1) {
        increment = row.Whole(PetaluneRow::POINTS);
        decrement = row.Whole(PetaluneRow::PENALTY);
        lvlUpScore = row.Whole(PetaluneRow::PASS_PERCENT);
    }
    plan = GardenPlan::Deal(PetaluneRow::OrderOf(row));
    // Starts all counters at 0. The figures about the plan are taken now, before planting changes
    // it.
    round = {.order = plan.order, .twoSeedPlots = plan.TwoSeedPlots(), .seedsWithTwoSoils = plan.SeedsLeftWith(2)};
    roundIsOn = true;
    // Otherwise a packet chosen in the last round would let a tap plant while the marks are still
    // shown.
    c_clickFlower.reset();
    bed->Show(plan);
    Tween::Fade(bed->object, 1, BED_FADE_SECONDS);
}

Routine Game_Petalune::ShowMarks() {
    const float fadeSeconds = plan.water > 0 ? 1 : 0;
    if (plan.water > 0) {
        instructions->Ask("PL_Instruct1");
        // Five marks give 5 / 2 + 3 = 5 seconds.
        const int seconds = plan.water / 2 + 3;
        dropCard->Show();
        // The last look left the bar with no width, so it is filled again first.
        dropTime->size = dropTime->Parent()->size;
        Tween::Resize(dropTime, {0, dropTime->size.y}, seconds, {.ease = Ease::Linear});
        co_await Seconds(seconds);
        dropCard->Hide();
        instructions->Clear();
    }
    for (const auto& plot : bed->soilList) plot->FadeSoil(1, fadeSeconds);
    co_await Seconds(fadeSeconds);
}

Routine Game_Petalune::Planting() {
    instructions->Ask("PL_Instruct2");
    ShowPackets();
    seedTool->Show();
    const float startRoundTime = Clock::Now();
    GameHeadband::MarkGraph(Localized("Seeding"), GameHeadband::STEP_MARK);
    co_await Until([&] { return plan.SeedsLeft() == 0; });
    // Average seconds for a plot: 12 seconds over 6 plots is 2.
    responseSpeedPerRound.push_back((Clock::Now() - startRoundTime) / plan.order.Plots());
    seedTool->Hide();
    instructions->Clear();
}

Routine Game_Petalune::Watering() {
    if (plan.water == 0) co_return;
    // An impatient tap on the last plot planted must not cost a drop.
    co_await Seconds(0.5f);
    instructions->Ask("PL_Instruct3");
    ShowWater();
    waterTool->object->Show();
    QueueEvent(WATERCLICKDOWN);
    // The last drop is spent before its pour has ended, so both are awaited.
    co_await Until([&] { return plan.water == 0 && !bed->IsPouring(); });
    waterTool->object->Hide();
    instructions->Clear();
    for (int plot = 0; plot < plan.order.Plots(); ++plot) {
        // A plot still marked here was never watered.
        if (plan.plots[plot].b_water) bed->soilList[plot]->ShowMissedMark();
    }
}

Routine Game_Petalune::Bloom() {
    // On level 10 this is 7 seconds, of which the butterfly flies about 4.7.
    const float seconds = level / 2 + 2;
    std::optional<int> lastFlower;
    for (int plot = 0; plot < plan.order.Plots(); ++plot) {
        // Passes over plots that still lack their water.
        if (!bed->soilList[plot]->IsSprouting() || plan.plots[plot].b_water) continue;
        bed->soilList[plot]->Grow();
        lastFlower = plot;
    }
    // The butterfly rewards a round without mistakes, and needs a flower to land on.
    if (round.wrong == 0 && lastFlower) bed->LureButterfly(*lastFlower, seconds * FLIGHT_SHARE);
    co_await Seconds(0.25f);
    if (lastFlower) {
        audioSource->pitch = 0.7f;
        PlaySound("./sounds/growing.wav");
    }
    co_await Seconds(seconds);
    // The pitch belongs to the source, so later sounds would stay low without this.
    audioSource->pitch = 1;
}

void Game_Petalune::SelectPacket(int packet) {
    PlaySound("./sounds/click.wav");
    QueueEvent(CLICKDOWN_1, 2);
    c_clickFlower = packet;
    if (plan.packets[packet].seeds > 0) AskForSeed("PL_Instruct2");
    ShowPackets();
}

void Game_Petalune::SelectCan() { PlaySound("./sounds/click.wav"); }

// The can comes first, then a packet with seeds, then the reminder to pick one. While the marks
// are shown neither tool is active and no packet is chosen, so a tap does nothing.
void Game_Petalune::ClickSoil(int plot) {
    if (!roundIsOn) return;
    if (waterTool->object->IsActive()) {
        if (plan.water > 0) WaterPlot(plot);
    } else if (c_clickFlower && plan.packets[*c_clickFlower].seeds > 0) {
        // A plot that is already planted costs neither a seed nor points.
        plan.plots[plot].b_planted ? PlaySound("./sounds/click.wav") : PlantSeed(plot);
    } else if (seedTool->IsActive()) {
        NudgePackets();
    }
}

// The player has tapped a plot without a seed in hand.
void Game_Petalune::NudgePackets() {
    instructions->Ask("PL_PickFirst");
    for (int index = 0; index < std::ssize(plan.packets); ++index) {
        if (plan.packets[index].seeds == 0) continue;
        flowerButton[index]->look->body->SetScale(1.12f);
        Tween::Scale(flowerButton[index]->look->body, 1, 0.4f);
    }
}

void Game_Petalune::AskForSeed(const std::string& key) {
    // Once no seed left suits a free plot, this line replaces whatever was asked for.
    instructions->Ask(plan.CanPlantRightly() ? key : "PL_Stranded");
}

// The plan judges the seed first; the score, the packets and the instruction then show the new
// state. A wrong seed stops before anything sprouts.
void Game_Petalune::PlantSeed(int plot) {
    const bool right = plan.Plant(*c_clickFlower, plot);
    QueueEvent(CLICKDOWN_2, 1);
    JudgeTap(plot, right, "./sounds/correct.wav");
    ShowPackets();
    if (plan.SeedsLeft() > 0) AskForSeed(right ? "PL_Instruct2" : "PL_WrongSoil");
    if (!right) return;

    bed->soilList[plot]->Plant(plan.packets[*c_clickFlower]);
    ++round.correctSeeds;
    // This plot counts as bloomed only when it gets its water, in WaterPlot.
    if (plan.plots[plot].b_water) return;
    ++round.flowersBloomed;
    QueueEvent(CORRECTANS);
}

void Game_Petalune::WaterPlot(int plot) {
    const bool right = plan.Water(plot);
    QueueEvent(CLICKDOWN_2, right ? 1 : 0);
    JudgeTap(plot, right, "./sounds/watering.wav");
    ShowWater();
    bed->Pour(plot);
    if (!right) return;

    QueueEvent(CORRECTANS);
    ++round.correctWater;
    // A right drop on a bare plot earns its points but makes no flower.
    if (!plan.plots[plot].b_planted) return;
    ++round.flowersBloomed;
    bed->soilList[plot]->Grow();
}

void Game_Petalune::JudgeTap(int plot, bool right, const std::string& rightClip) {
    Ref<Object> tapped = bed->soilList[plot]->object;
    const int amount = right ? increment : -decrement;
    AddPoints(amount);
    // The can pours from the right.
    const Vec3 place(waterTool->object->IsActive() ? -0.6f : 0, 0.25f, 0);
    points->Show(amount, tapped->ToWorld(place * Game_Petalune_Soil::SIDE));
    PlaySound(right ? rightClip : "./sounds/wrong.wav");
    if (right) return;
    // Counts mistakes in planting and in watering together. A single one rules out the butterfly.
    ++round.wrong;
    QueueEvent(WRONGANS);
    mark->object->SetWorldPosition(tapped->WorldPosition());
    mark->Flash(false);
}

void Game_Petalune::ShowPackets() {
    const int count = std::ssize(plan.packets);
    // Up to four packets are drawn larger, and the pitch grows with them to about 188.
    const float scale = count <= FEW_PACKETS ? FEW_PACKETS_SCALE : 1;
    for (int index = 0; index < std::ssize(flowerButton); ++index) {
        flowerButton[index]->object->SetActive(index < count);
        if (index >= count) continue;
        flowerButton[index]->object->SetScale(scale);
        flowerButton[index]->object->at.y = -PlaceInRow(index, count, PACKET_PITCH * scale);
        // With no packet selected the comparison is false for all of them.
        flowerButton[index]->Show(plan.packets[index], index == c_clickFlower);
    }
}

void Game_Petalune::ShowWater() { waterTool->label->text = "x" + std::to_string(plan.water); }
