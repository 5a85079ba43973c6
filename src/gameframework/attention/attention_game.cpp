/*
 * Turns the headband's attention values into an all-or-nothing drive and keeps the times by which
 * a session is judged. BeginSteering sets the threshold that ReadAttention compares with.
 * CountAttention adds up frame times, from which the percentage is worked out.
 */
#include "gameframework/attention/attention_game.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/text/numbers.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/intro/intro_game.h"
#include "headband/check_connection.h"
#include "headband/displays/draw_eeg_attention.h"
#include "training/training_tracker.h"

void AttentionGame::BeginSteering(float threshold) {
    EEG_mean = threshold;
    topUI->SetEEGGraphThreshold(GameUIGroup::ATTENTION_GRAPH, EEG_mean / FULL_ATTENTION);
    EEG_attentionList->SetThreshold(EEG_mean / FULL_ATTENTION);
    if (!IsTraining()) introPanel->connectionCheck->StartConnectionCheck();
}

void AttentionGame::EndSteering() { introPanel->connectionCheck->DisableCheck(); }

bool AttentionGame::ReadAttention() {
    const std::optional<float> value = GameHeadband::TakeAttention();
    if (!value) {
        const bool isStale = Clock::Now() - attentionUpdateTime > NOATTENTIONVALUE_TIME_STOPACTION;
        // Between values the last one stays in force; it is dropped only once it is too old or the
        // headband is disconnected.
        if (isStale || !GameHeadband::IsConnected()) EEG_attention = attentionLevel = 0;
        return false;
    }
    EEG_attention = *value;
    // Only the bar gets the clamped value; the comparison below uses the raw one, and a value
    // equal to the threshold gives no drive.
    EEG_attentionList->UpdateAttentionBar(std::clamp(EEG_attention, 0.0f, FULL_ATTENTION), FULL_ATTENTION);
    KvtxPrint("EEG Attention: " + Numbers::ToText(EEG_attention) + " Mean: " + Numbers::ToText(EEG_mean));
    attentionUpdateTime = Clock::Now();
    attentionLevel = EEG_attention > EEG_mean ? FULL_DRIVE : 0;
    return true;
}

void AttentionGame::CountAttention(bool attentive) {
    if (attentive) f_timer += Clock::FrameTime();
    // Unlike the total in `f_timer`, this measures the current unbroken stretch, and one
    // inattentive call resets it.
    f_timer2 = attentive ? f_timer2 + Clock::FrameTime() : 0;
}

float AttentionGame::AttentionPercentage() const { return Ratio(f_timer, SecondsPlayed()) * 100; }

bool AttentionGame::TrainingIsPassed() const {
    // The score has to exceed the required one; equalling it is not enough.
    return Game::TrainingIsPassed() && gameScore > TrainingTracker::instance->reqGameScore;
}
