#pragma once

#include <array>

#include "engine/core/component.h"
#include "engine/math/color.h"

enum class ScoringType { Attention, Spatial, Decision, Memory, MultiTask, Overall };

/// The present scores of the five components, and which of them the progress charts show.
class ScoringHandler : public Component {
public:
    /// Each from 0 to 100.
    struct Scores {
        float first = 0;
        float second = 0;
    };

    static inline Ref<ScoringHandler> instance;

    ScoringType c_scoreType = ScoringType::Attention;
    std::array<Scores, 5> scores;
    /// Neither score is above 50, only the second, only the first, both.
    std::array<Color, 4> scoreRegionColor;

    /// `Overall` has none.
    Scores ScoresOf(ScoringType type) const {
        return type == ScoringType::Overall ? Scores{} : scores[static_cast<int>(type)];
    }

    Color GetScoringColor(ScoringType type) const {
        return scoreRegionColor[2 * (ScoresOf(type).first > 50) + (ScoresOf(type).second > 50)];
    }

    void WhenCreated() override {
        if (instance) return object->Destroy();
        instance = this;
        object->KeepAcrossScenes();
    }
};
