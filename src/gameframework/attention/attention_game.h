#pragma once

#include "gameframework/game/game.h"

class DrawEEGAttention;

/// The base of the games that the headband's attention steers. A level is one round, and the game's play step takes the
/// attention values itself.
class AttentionGame : public Game {
public:
    /// The top of the headband's scale, and the drive that attention above the threshold gives.
    static constexpr float FULL_ATTENTION = 120;
    static constexpr float FULL_DRIVE = 5;

    /// Set in the scene, from `AddAttentionMeter`.
    Ref<DrawEEGAttention> EEG_attentionList;

    /// The last attention value, and 0 once it is out of date.
    float EEG_attention = 0;
    /// The drive. It holds from one attention value to the next.
    float attentionLevel = 0;
    /// Seconds with a drive or its key: in all, and without a break up to now.
    float f_timer = 0;
    float f_timer2 = 0;

    int MAX_ROUND() const override { return 1; }
    void EveryFrame() override {}

protected:
    /// Shows the level's threshold, and warns from now on of a lost connection.
    void BeginSteering(float threshold);
    void EndSteering();
    /// Sets `attentionLevel`. Gives whether a fresh value has come.
    bool ReadAttention();
    /// Adds this frame to the two times, or breaks the run.
    void CountAttention(bool attentive);
    /// Of the time played.
    float AttentionPercentage() const;

    bool TrainingIsPassed() const override;

private:
    float attentionUpdateTime = 0;
};
