#include <algorithm>

#include "engine/canvas/opacity_group.h"
#include "engine/core/log.h"
#include "engine/platform/platform.h"
#include "engine/storage/files.h"
#include "engine/storage/preferences.h"
#include "engine/text/strings.h"
#include "records/database_handler.h"
#include "server/catalogue_files.h"
#include "server/http.h"
#include "server/profile.h"
#include "server/replies.h"
#include "server/uploads/file_handler.h"
#include "shell/localization/text_handler.h"
#include "shell/popups/main_pop_up_handler.h"
#include "shell/regional/indian_version.h"
#include "shell/tables/basic_dat_extractor.h"
#include "shell/tables/csv.h"

namespace {

constexpr int CATALOGUE_SLOTS = std::size(CATALOGUE_FILES);

/// A line for each of the app's games, the packaged one where the reply ends too early, since the game list needs all
/// languages to be equally long. None unless the reply is a list of games.
std::optional<std::string> CatalogueText(const Request& reply, const std::string& packagedCopy) {
    const Json games = ReplyJson(reply);
    if (reply.Failed() || !games.IsArray()) return std::nullopt;
    std::vector<std::string> lines = Strings::Lines(packagedCopy);
    for (size_t row = 0; row < std::min(lines.size(), games.Items().size()); ++row) {
        const Json& game = games[row];
        if (!game["titleLabel"].IsString()) return std::nullopt;
        std::string line = TableText(game["titleLabel"]) + ",\"" + TableText(game["descriptionLabel"]) + "\"";
        for (const char* component : CATALOGUE_COMPONENTS) line += "," + TableText(game[component]);
        lines[row] = std::move(line);
    }
    return Strings::Join(lines, "\n") + "\n";
}

/// What was copied incompletely may lack lines, or the end of its last one.
bool HasAllGames(const std::string& catalogue) {
    return Csv::EndedLines(Files::ReadUtf16(catalogue).value_or("")).size() >= GameCatalogue::Games().size();
}

/// A failed reply leaves the file as it was.
void StoreProgrammes(const Request& reply) {
    const Json programmes = ReplyJson(reply);
    if (reply.Failed() || !programmes["data"].IsArray() || !Profile::ServerWasReached()) return;
    Log::Info("Getting training programme data from web server");
    Files::WriteUtf16(Files::InDataFolder(PROGRAMME_FILE), programmes.ToText());
}

}  // namespace

Routine Profile::checkVersionUpgrade(versionCheckDelegate followUp) {
    const std::string version = Platform::AppVersion();
    const ApiCall check(API_CHECKVERSION + SetQueryString({{"application", "vennora"}, {"version", version}}));
    Run sending = StartRoutine(SendThroughTimeOuts(check, API_CHECKVERSION + SetQueryString({{"version", version}})));
    co_await sending;
    // After a time-out a "not found" may be the gateway's own, and shuts nobody out.
    if (check.Reply().Status() == HTTP::NOT_FOUND && DatabaseHandler::instance->internetStatus == HTTP::REACHED) {
        loadingText->alpha = 0;
        MainPopUpHandler::Request(&MainPopUpHandler::DisplayPopup_Download);
    } else {
        (this->*followUp)();
    }
    co_await NextFrame();
}

void Profile::createGameDataDelegateCall() { StartRoutine(createGameDataRoutine()); }

Routine Profile::createGameDataRoutine() {
    Run step = Ping();
    co_await step;
    step = StartRoutine(CreateCatalogueFiles());
    co_await step;
    step = StartRoutine(CreateTrainingProgramFile());
    co_await step;
    step = StartRoutine(BasicDatExtractor::instance->LoadFile());
    co_await step;
    DatabaseHandler::instance->Init();
    step = StartRoutine(LoadUpdatedData());
    co_await step;
    FileHandler::instance->CheckFiles();
    StartRoutine(FileHandler::instance->checkCGX());
    StartRoutine(LoadLevelAsync("main"));
    Preferences::SetString(TextHandler::firstTimeLogin, "no");
}

Routine Profile::CreateCatalogueFiles() {
    for (int slot = 0; slot < CATALOGUE_SLOTS; ++slot) {
        Run creating = StartRoutine(CreateGameData(slot));
        co_await creating;
    }
}

Routine Profile::CreateGameData(int slot) {
    if (slot < 0 || slot >= CATALOGUE_SLOTS) slot = ENGLISH_CATALOGUE_SLOT;
    const CatalogueFile file = CATALOGUE_FILES[slot];
    const std::string path = PATH + file.name;
    if (b_wrongVersion || !HasAllGames(path)) {
        const bool regional = b_IndianVersion && slot == ENGLISH_CATALOGUE_SLOT;
        const std::string language = regional ? IndianVersion::instance->GetLocalization() : file.language;
        const ApiCall download(API_QUERYGAMELIST + SetQueryString({{"lang", language}}));
        if (b_Offline) {
            // Ten requests to a silent server take minutes. The next start that reaches it makes them.
            Files::Delete(PATH + CATALOGUE_VERSION_FILE);
        } else {
            Run sending = StartRoutine(SendWhileReachable(download));
            co_await sending;
        }

        // A file of another version would lack the titles of games that are new in this one.
        const std::string packagedCopy = file.PackagedCopy();
        const std::optional<std::string> text = CatalogueText(download.Reply(), packagedCopy);
        Files::WriteUtf16(path, text && ServerWasReached() ? *text : packagedCopy);
    }
    co_await NextFrame();
}

Routine Profile::CreateTrainingProgramFile() {
    Run step = Ping();
    co_await step;
    const ApiCall download(API_QUERYTRAININGPROGRAMMES);
    step = StartRoutine(SendOrForceLogout(download));
    co_await step;
    StoreProgrammes(download.Reply());
}

Routine Profile::FetchMissingProgrammes() {
    if (Files::Exists(Files::InDataFolder(PROGRAMME_FILE))) co_return;
    const ApiCall download(API_QUERYTRAININGPROGRAMMES);
    Run sending = StartRoutine(SendWhileReachable(download, 0));
    co_await sending;
    StoreProgrammes(download.Reply());
}
