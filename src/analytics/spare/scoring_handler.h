#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"
#include "records/i_save_n_load.h"
#include "records/save_n_load_data.h"

enum class ScoringType { Attention, Spatial, Decision, Memory, MultiTask, Overall };

/// Pairs of a brain and an action score from 0 to 100, by category and period, and the category that is selected.
/// Its values are placeholders drawn at random, so no screen may show them as results.
class ScoringHandler : public Component, public ISaveNLoad {
public:
    using Pair = SaveNLoadData::Cells<float>;
    /// A pair for each period.
    using Grid = std::vector<Pair>;

    struct Scores {
        float first = 0;
        float second = 0;
    };

    /// The places in a grid's pair.
    enum { BRAIN, ACTION };
    static constexpr int MAX_DAY = 7;
    static constexpr int MAX_WEEK = 4;
    static constexpr int MAX_MONTH = 12;

    /// The first one created, which lives through scene changes. That there is none is logged.
    static Ref<ScoringHandler> instance();

    /// Neither score is above 50, only the second, only the first, both.
    std::array<Color, 4> scoreRegionColor;
    ScoringType c_scoreType = ScoringType::Overall;
    /// Shares its cells with the grids and pairs until it is loaded.
    SaveNLoadData data;
    CData<float>::Shared overall_Score;

    void SetScoreType(int tmp) { c_scoreType = static_cast<ScoringType>(tmp); }
    /// The selected category's days (0), weeks (1) or months (2); for anything else the overall days.
    const Grid& GetScoring(int type) const;
    /// Of one of the five components.
    const Pair& PairOf(ScoringType type) const { return pairs.at(static_cast<size_t>(type)); }
    /// The same as numbers; zeros for any other category.
    Scores ScoresOf(ScoringType type) const;
    Color GetScoringColor(ScoringType type) const;

    /// Both in the signed-in user's folder. Loading leaves the grids and pairs as they are.
    void Save() override;
    void Load() override;

    void WhenCreated() override;

private:
    static constexpr size_t COMPONENTS = 5;

    CData<float>::Shared AddCell();
    Pair AddPair();

    static inline Ref<ScoringHandler> m_Instance;

    /// By length of period, then by category.
    std::array<std::array<Grid, COMPONENTS + 1>, 3> grids;
    std::array<Pair, COMPONENTS> pairs;
};
