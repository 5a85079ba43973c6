#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "gameframework/progress/main_game.h"
#include "records/user_folder.h"
#include "server/client/kept_folders.h"
#include "server/profile.h"
#include "server/uploads/play_uploads.h"

namespace {

constexpr const char* TOKEN_FILE = "Token.dat";

/// The store's float cells, which belong to its format: five component scores and the rest at 0.
constexpr int COMPONENT_SCORE_IDS[] = {0, 3, 1, 2, 4};
constexpr int FLOAT_CELLS = 115;

void ForgetProgress() {
    for (auto* table : {&MainGame::timespent, &MainGame::score, &MainGame::eegScore, &MainGame::behaviour,
                        &MainGame::gameBehaviour}) {
        table->clear();
    }
    MainGame::guide.clear();
    MainGame::maxLevel.clear();
    MainGame::completedLvl.clear();
    MainGame::instance = nullptr;
}

}  // namespace

void Profile::SetUpCells() {
    const SaveNLoadData::Cells<std::string> stored = {d_username, d_email, d_sex, d_education, d_job,
                                                      d_country,  d_city,  d_dob, d_token};
    for (const TextCell& cell : stored) cell->m_Data.clear();
    username->m_Data.clear();
    d_parentEmail->m_Data.clear();
    userId = d_userID->m_Data = 0;
    tokenFound = false;

    data = SaveNLoadData();
    data.AddIntList({d_userID});
    data.AddStringList(stored);
    for (int id : COMPONENT_SCORE_IDS) data.AddFloatList({CData<float>::Make(0.5f, id)});
    for (int id = std::size(COMPONENT_SCORE_IDS); id < FLOAT_CELLS; ++id)
        data.AddFloatList({CData<float>::Make(0, id)});
}

void Profile::Store(const TextCell& cell, const std::string& text) {
    cell->m_Data = text;
    data.AddStringList({cell});
}

void Profile::StoreUserId() {
    d_userID->m_Data = userId;
    data.AddIntList({d_userID});
}

void Profile::SaveToken() {
    if (!data.Save(PATH + TOKEN_FILE)) return;
    data.PrintStringsList(d_token->id);
    Log::Info("Token Side -> Save Successfully");
}

void Profile::LoadToken() {
    std::optional<SaveNLoadData> stored = SaveNLoadData::Load(PATH + TOKEN_FILE);
    if (!stored) {
        Log::Info("No Save Data Found :: INITIAL_ATTEMPT (TOKEN)");
        return;
    }
    if (stored->intList.empty() || std::ssize(stored->stringList) <= d_token->id ||
        !UserFolder::Allows(stored->stringList[d_email->id]->m_Data)) {
        Log::Warning("{} names no user and is ignored", TOKEN_FILE);
        return;
    }
    data = std::move(*stored);
    d_token->m_Data = data.stringList[d_token->id]->m_Data;
    d_email->m_Data = data.stringList[d_email->id]->m_Data;
    userId = d_userID->m_Data = data.intList[d_userID->id]->m_Data;
    data.PrintStringsList(d_token->id);
    tokenFound = true;
}

void Profile::ResetAccount() {
    Files::Delete(PATH + TOKEN_FILE);
    KeptFolders::Mark(d_email->m_Data);
    SetUpCells();
    ForgetProgress();
    statesAreRead = false;
    PlayUploads::Forget();
}
