/*
 * Keeps one store of scores across scenes: pairs per period for each category, a present pair per
 * component, and one overall score. `WhenCreated` fills them with chance values and also lists
 * each cell in `data`, which is what `Save` writes and `Load` replaces. The file's path comes from
 * the profile's email, so `Profile::instance` must exist before either is called.
 */
#include "analytics/spare/scoring_handler.h"

#include <utility>

#include "engine/core/chance.h"
#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "records/user_folder.h"
#include "server/profile.h"

namespace {

constexpr int PERIOD_COUNTS[] = {ScoringHandler::MAX_DAY, ScoringHandler::MAX_WEEK, ScoringHandler::MAX_MONTH};

std::string ScoringFile() {
    const std::string& email = Profile::instance->d_email->m_Data;
    return UserFolder::Of(email) + "/" + email + "_Scoring.dat";
}

}  // namespace

// The result can be empty, so callers have to test it.
Ref<ScoringHandler> ScoringHandler::instance() {
    if (!m_Instance) Log::Info("An instance of ScoringHandler is needed but there is none.");
    return m_Instance;
}

void ScoringHandler::WhenCreated() {
    if (m_Instance) return object->Destroy();
    m_Instance = this;
    object->KeepAcrossScenes();

    // The order gives the cells their ids in the saved file.
    using enum ScoringType;
    for (size_t type = 0; type < grids.size(); ++type) {
        // This list sets just the order of creation; a grid's place in the array is the category's
        // own value.
        for (ScoringType category : {Overall, Attention, Spatial, Decision, Memory, MultiTask}) {
            Grid& grid = grids[type][static_cast<size_t>(category)];
            for (int period = 0; period < PERIOD_COUNTS[type]; ++period) grid.push_back(AddPair());
        }
    }
    for (Pair& pair : pairs) pair = AddPair();
    overall_Score = AddCell();
}

CData<float>::Shared ScoringHandler::AddCell() {
    // The id is the number of cells listed so far, so from an empty list the first pair gets 0 and
    // 1.
    auto cell = CData<float>::Make(static_cast<float>(Chance::Below(100)), static_cast<int>(data.floatList.size()));
    data.AddFloatList({cell});
    return cell;
}

// Braces evaluate from left to right, so the first cell of a pair gets the lower id.
ScoringHandler::Pair ScoringHandler::AddPair() { return {AddCell(), AddCell()}; }

const ScoringHandler::Grid& ScoringHandler::GetScoring(int type) const {
    // The cast turns a negative category into a huge number, so a single comparison below rejects
    // both ends; a wrong type or category falls back to the overall scores of the first grid.
    const auto category = static_cast<size_t>(c_scoreType);
    const bool exists = type >= 0 && type < std::ssize(grids) && category <= COMPONENTS;
    return exists ? grids[type][category] : grids[0][static_cast<size_t>(ScoringType::Overall)];
}

ScoringHandler::Scores ScoringHandler::ScoresOf(ScoringType type) const {
    if (static_cast<size_t>(type) >= COMPONENTS) return {};
    return {PairOf(type)[0]->m_Data, PairOf(type)[1]->m_Data};
}

Color ScoringHandler::GetScoringColor(ScoringType type) const {
    const auto [first, second] = ScoresOf(type);
    // Scores of 70 and 30 give 2 * 1 + 0 = 2, the third colour; exactly 50 counts as low.
    return scoreRegionColor[2 * (first > 50) + (second > 50)];
}

void ScoringHandler::Save() {
    Files::MakeFolder(Files::FolderOf(ScoringFile()));
    if (data.Save(ScoringFile())) Log::Info("Profile Side -> Save Successfully");
}

void ScoringHandler::Load() {
    auto loaded = SaveNLoadData::Load(ScoringFile());
    // Without a file the present values stay as they are.
    if (!loaded) return Log::Info("No Save Data Found :: INITIAL_ATTEMPT (Scoring)");
    data = std::move(*loaded);
    Log::Info("Scoring data -> Load Successfully");
}
