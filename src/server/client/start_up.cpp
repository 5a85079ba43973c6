#include "engine/canvas/opacity_group.h"
#include "engine/core/log.h"
#include "engine/core/scenes.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/user_profile.h"
#include "records/user_folder.h"
#include "server/profile.h"
#include "server/replies.h"
#include "shell/localization/localized.h"
#include "shell/popups/main_pop_up_handler.h"
#include "shell/tables/basic_dat_extractor.h"
#include "shell/usage/analytics_event.h"

namespace {

/// With more, the names of the user's files would be too long for the file system.
constexpr size_t LONGEST_ADDRESS = 220;

std::optional<std::string> StoredBirthDate() {
    if (!DatabaseThread::_connection.IsOpen()) return std::nullopt;
    const std::optional<UserProfile> row = DatabaseHandler::instance->QueryUserProfile();
    if (!row || row->userDOB.empty()) return std::nullopt;
    return row->userDOB;
}

}  // namespace

Routine Profile::TokenValidation() {
    co_await Seconds(0.1f);
    LoadToken();
    if (tokenFound) FinishMove();
    Run step = CheckUserVersion();
    co_await step;
    if (d_token->m_Data.size() <= 1) {
        TakeNoTokenRoad();
        co_return;
    }

    const ApiCall userInfo(API_USERINFO);
    step = StartRoutine(SendThroughTimeOuts(userInfo));
    co_await step;
    if (!DatabaseHandler::instance->internetErrorHandler()) {
        loadingText->alpha = 0;
        MainPopUpHandler::Request(&MainPopUpHandler::DisplayMiscPopup, Localized("PopUp_AuthenFail"));
        co_return;
    }
    // What is no user info, such as a hotel's welcome page, says nothing about the token.
    const bool answered = !userInfo.Reply().Failed() && ReplyJson(userInfo.Reply()).IsObject();
    StartRoutine(answered ? TakeOnlineRoad() : TakeOfflineRoad());
}

void Profile::ReturnToLogIn() {
    StopAllProcess();
    ResetAccount();
    TakeNoTokenRoad();
}

void Profile::ContinueOffline() {
    // The menu has come on another road.
    if (!loginPanel) return;
    // The log-in may still be on its way, and its synchronisation would end in a forced log-out.
    StopAllProcess();
    // Its end would have saved the token, without which the next start lets nobody in offline.
    SaveToken();
    StartRoutine(TakeOfflineRoad());
}

void Profile::TakeNoTokenRoad() {
    b_Offline = true;
    b_loadedProfile = true;
    ShowLogInPanel();
    DatabaseHandler::instance->Init();
    LoadLists();
    Log::Info("Token Invalid");
}

Routine Profile::TakeOnlineRoad() {
    b_Offline = false;
    DatabaseHandler::instance->StartRoutine(DatabaseHandler::instance->CheckSynchroize());
    Log::Info("Token Valid");
    Run lists = LoadLists();
    // Whoever has just logged in doesn't wait for them.
    if (tokenFound) co_await lists;
    Run step = StartRoutine(LoadingProfile());
    co_await step;
    if (d_token->m_Data.empty()) co_return;
    StoreUserId();
    if (auto usage = AnalyticsEvent::instance()) usage->UserEvent(AnalyticsEvent::USER_LOGIN);
}

Routine Profile::TakeOfflineRoad() {
    b_Offline = true;
    b_loadedProfile = true;
    DatabaseHandler::instance->Init();
    ShowLoadingText();
    co_await Seconds(0.25f);

    Run step = CheckCatalogueVersion();
    co_await step;
    step = StartRoutine(CreateCatalogueFiles());
    co_await step;
    step = StartRoutine(BasicDatExtractor::instance->LoadFile());
    co_await step;
    StartRoutine(LoadLevelAsync("main"));
    Log::Info("Token Valid");

    co_await Until([] { return StoredBirthDate().has_value(); });
    UpdateTrainingAssessmentVersion(mmyyyyToAge(*StoredBirthDate()));
}

Routine Profile::LoadingProfile() {
    b_loadedProfile = false;
    const ApiCall userInfo(API_USERINFO);
    Run step = StartRoutine(SendOrForceLogout(userInfo));
    co_await step;
    const Json info = userInfo.Reply().Failed() ? Json() : ReplyJson(userInfo.Reply());
    if (!info.Has("name")) {
        Log::Info("NO TOKEN LOGOUT!");
        ReturnToLogIn();
        // Otherwise the forced log-out has said so.
        if (!userInfo.Reply().Failed() || WasRefused(userInfo.Reply())) ShowMessage("PopUp_CheckInternet");
        co_return;
    }
    const std::string formerEmail = d_email->m_Data;
    if (!ReadIdentity(info)) {
        ReturnToLogIn();
        FailLogIn(Json());
        co_return;
    }
    ReadDetails(info);
    // A stored token's account may have another address by now, as when the reply to a guest's registration was lost.
    if (tokenFound) BringFolderFrom(formerEmail);
    TakeIntoUse(d_email->m_Data);
    const int age = info["age"].AsInt();
    UpdateTrainingAssessmentVersion(age);
    Log::Info("{} is {} yrs old", TableText(info["name"]), age);

    step = Ping();
    co_await step;
    if (!ServerWasReached()) {
        MainPopUpHandler::Request(&MainPopUpHandler::DisplayNoInternetAfterLogin);
        co_return;
    }
    SendGuideAnswers();
    ShowLoadingText();
    step = CheckCatalogueVersion();
    co_await step;
    if (b_ForChina) {
        createGameDataDelegateCall();
        co_return;
    }
    step = StartRoutine(checkVersionUpgrade(&Profile::createGameDataDelegateCall));
    co_await step;
}

/// False, with nothing changed, for an address that can't name a folder. Without one, that of the log-in stays.
bool Profile::ReadIdentity(const Json& info) {
    const std::string told = info["emailAddress"].AsString();
    const std::string email = told.empty() ? d_email->m_Data : told;
    if (!UserFolder::Allows(email) || email.size() > LONGEST_ADDRESS) {
        Log::Error("The server's address for this user can't name a folder");
        return false;
    }
    username->m_Data = d_username->m_Data = info["name"].AsString("Default");
    userId = info["id"].AsInt(userId);
    Store(d_email, email);
    d_dob->m_Data = info["dob"].AsString();
    if (auto usage = AnalyticsEvent::instance()) usage->SetUniqueID(email);
    return true;
}

void Profile::ReadDetails(const Json& info) {
    const Json& isMale = info["isMale"];
    d_sex->m_Data = SexText(isMale.IsBool() ? std::optional(isMale.AsBool()) : std::nullopt);
    d_job->m_Data = info["occupation"].AsString();
    d_education->m_Data = info["education"].AsString();
    d_country->m_Data = info["country"].AsString();
    d_parentEmail->m_Data = info["parentEmail"].AsString();
    d_city->m_Data = info["city"].AsString();
}

Routine Profile::LoadLevelAsync(std::string scene) {
    if (loading) co_return;
    ShowLoadingText();
    loading = true;
    Scenes::Load(scene);
    co_await Until([] { return !Scenes::IsLoading(); });
}

void Profile::ShowLogInPanel() {
    loadingText->alpha = 0;
    loginPanel->alpha = 1;
    loginPanel->interactable = true;
    loginPanel->object->Show();
}

void Profile::ShowLoadingText() {
    loadingText->alpha = 1;
    loginPanel->alpha = 0;
    loginPanel->interactable = false;
    loginPanel->object->Hide();
}
