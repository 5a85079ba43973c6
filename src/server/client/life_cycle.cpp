/*
 * Sets up the one `Profile` that stays alive across scenes, and chooses its server. `WhenCreated`
 * either makes the new object that instance or, if there is one already, hands it the new scene's
 * log-in controls and destroys the new object. `WhenStarted` finds the HTTP handler and starts the
 * token validation, which `HandOverTo` starts itself for the kept instance. The remaining methods
 * stop running work, convert birth dates and show messages.
 */
#include "engine/canvas/opacity_group.h"
#include "engine/core/log.h"
#include "engine/platform/platform.h"
#include "engine/storage/files.h"
#include "engine/storage/resources.h"
#include "engine/storage/settings.h"
#include "engine/text/date_time.h"
#include "engine/text/numbers.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "server/http.h"
#include "server/profile.h"
#include "shell/localization/localized.h"
#include "shell/menu/load_saved_ui_state.h"
#include "shell/popups/main_pop_up_handler.h"

namespace {

constexpr int LOWEST_API_LEVEL = 21;

/// The settings that hold the base addresses, by `BuildVersion`.
constexpr const char* ADDRESS_SETTINGS[] = {"url_development", "url_production", "url_cn_development",
                                            "url_cn_production"};

}  // namespace

void Profile::WhenCreated() {
    if (GetSDKLevel() < LOWEST_API_LEVEL) {
        Log::Error("SDK LEVEL IS TOO LOW! {}", GetSDKLevel());
        loadingText->alpha = 0;
        MainPopUpHandler::Request(&MainPopUpHandler::DisplayVersionTooLow);
        SetEnabled(false);
        return;
    }
    if (buildVersion == BuildVersion::Production || buildVersion == BuildVersion::ChineseProduction) Log::SwitchOff();
    SelectServer();
    LoadSavedUIState::LoginScenePrevious = true;
    if (instance) {
        HandOverTo(instance);
        return;
    }
    instance = this;
    object->KeepAcrossScenes();
    // Ends in a slash, as file names are appended to it directly.
    PATH = Files::DataFolder() + "/";
    SetUpCells();
}

void Profile::WhenStarted() {
    Platform::SetKeepAwake(true);
    http = object->Find("HTTPhandler")->GetBelow<HTTP>();
    if (b_IndianVersion) Copy(indianVersionPrefab, object);
    StartRoutine(TokenValidation());
}

void Profile::HandOverTo(Ref<Profile> kept) {
    StopAllProcess();
    // The kept instance still points to the controls of a scene that was left, so it needs these
    // before its validation starts.
    kept->L_Email = L_Email;
    kept->L_Pwd = L_Pwd;
    kept->recovery_Email = recovery_Email;
    kept->loginPanel = loginPanel;
    kept->loadingText = loadingText;
    kept->loading = false;
    kept->StartRoutine(kept->TokenValidation());
    object->Destroy();
}

void Profile::SelectServer() {
    url = Settings::Get("server_url");
    // Used only if `server_url` is empty. The value of `buildVersion` is the index, so the
    // settings must stand in the order of the enumeration.
    if (url.empty()) url = Settings::Get(ADDRESS_SETTINGS[static_cast<int>(buildVersion)]);
    // Makes an address with a slash at its end equal to one without.
    if (url.ends_with('/')) url.pop_back();
    b_ForChina = buildVersion == BuildVersion::ChineseStaging || buildVersion == BuildVersion::ChineseProduction;
    b_SaveKVTX = !b_ForChina;
}

int Profile::GetSDKLevel() { return Platform::ApiLevel(); }

std::string Profile::GetStreamingAssetsPath() { return "jar:file://" + Resources::Root() + "!/assets/"; }

bool Profile::IsSystemChinese() { return Platform::SystemLanguage() == "ChineseSimplified"; }

void Profile::StopAllProcess() {
    StopAllRoutines();
    DatabaseHandler::instance->StopAllProcess();
    if (MainGame::instance) MainGame::instance->StopAllProcess();
}

int Profile::mmyyyyToAge(const std::string& dob) {
    const DateTime today = DateTime::Today();
    // An unreadable date counts as January of last year, which gives the age 1. Only the month is
    // known: someone born in "092010" is 13 until the end of August 2024, and 14 from 1 September.
    const DateTime born = DateTime::ParseExact(dob, "MMyyyy").value_or(DateTime(today.Year() - 1, 1, 1));
    return today.Year() - born.Year() - (today.Month() < born.Month() ? 1 : 0);
}

std::string Profile::CheckDate(const std::string& monthIndex, const std::string& year) {
    // The index counts from 0, so "8" and "2010" become "092010", the form that `mmyyyyToAge`
    // reads. An index that is no number or lies outside 0 to 11 leaves the year alone.
    const int index = Numbers::ParseInt(monthIndex).value_or(-1);
    return index >= 0 && index < 12 ? Numbers::Format(index + 1, "00") + year : year;
}

void Profile::ShowMessage(const std::string& key) {
    if (BasicPopUpHandler::instance) BasicPopUpHandler::instance->DisplayOKPopUp(Localized(key));
}
