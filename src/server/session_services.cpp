/*
 * Puts together the objects behind a log-in session and configures the profile from the settings.
 * `Profile`, the database handler and the requester hang below one "Profile" object, while the
 * connection check, the file handler and the others become children of the scene itself. The
 * database is opened apart from this, in `DatabaseHandler::Init`, which needs a profile with its
 * email.
 */
#include "server/session_services.h"

#include "engine/core/log.h"
#include "engine/storage/settings.h"
#include "headband/mental_state_data_handler.h"
#include "records/database_handler.h"
#include "server/check_internet_connection.h"
#include "server/diagnostics/check_time_out.h"
#include "server/diagnostics/login_process_timer.h"
#include "server/http.h"
#include "server/profile.h"
#include "server/uploads/file_handler.h"
#include "shell/popups/full_disk_notice.h"
#include "shell/regional/edition.h"
#include "shell/tables/basic_dat_extractor.h"

namespace {

// Looks up the setting by its exact spelling, so "staging" is not found. An unknown or absent name
// is logged and falls back to `Staging`.
Profile::BuildVersion ConfiguredBuild() {
    using enum Profile::BuildVersion;
    const std::map<std::string, Profile::BuildVersion> builds = {{"Staging", Staging},
                                                                 {"Production", Production},
                                                                 {"ChineseStaging", ChineseStaging},
                                                                 {"ChineseProduction", ChineseProduction}};
    const std::string name = Settings::Get("build_version");
    if (builds.contains(name)) return builds.at(name);
    Log::Error("There is no build version \"{}\"", name);
    return Staging;
}

}  // namespace

// `Profile::instance` and its `d_email` must be set before this runs, as neither is checked.
void DatabaseHandler::Init() { Open(Profile::instance->d_email->m_Data); }

Ref<Profile> AddSessionServices(Ref<Object> scene) {
    Ref<Object> session = scene->AddChild("Profile");
    session->Add<DatabaseHandler>();
    session->Add<FullDiskNotice>();
    session->Add<BasicDatExtractor>();
    Ref<Profile> profile = session->Add<Profile>();
    profile->buildVersion = ConfiguredBuild();
    profile->b_IndianVersion = Settings::GetBool("indian_edition");
    // The template is added to the session object.
    profile->indianVersionPrefab = AddIndianVersionTemplate(session);
    session->AddChild("HTTPhandler")->Add<HTTP>();
    session->AddChild("CheckTimeOut")->Add<CheckTimeOut>();

    scene->AddChild("CheckInternetConnection")->Add<CheckInternetConnection>();
    scene->AddChild("FileHandler")->Add<FileHandler>();
    scene->AddChild("LoginProcessTimer")->Add<LoginProcessTimer>();
    scene->AddChild("MentalStateDataHandler")->Add<MentalStateDataHandler>();
    return profile;
}
