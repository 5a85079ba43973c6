// Kills a process again and again while it stores levels, packs, pauses and resumes, and checks each time that the next
// start finds every level whose storing had returned.
//
//     kill_records [COUNT]

#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <csignal>
#include <random>

#include "engine/core/frame.h"
#include "engine/core/log.h"
#include "engine/core/scenes.h"
#include "engine/storage/files.h"
#include "engine/text/numbers.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/gamescore.h"
#include "tests/records/finished_level.h"
#include "tests/support/temporary_data_folder.h"

namespace {

// After these kills comes one start that only checks, and then a new user who has no levels yet.
constexpr int KILLS_PER_USER = 25;
constexpr int LONGEST_LIFE_US = 150'000;

/// Lives in memory that all the processes share.
struct Progress {
    // Levels whose storing is known to have returned. A kill between the commit and the counting
    // leaves this one too low, which the next start allows for.
    std::atomic<int> stored = 0;
    std::atomic<int> checkedStarts = 0;
};

// `_exit` runs no destructors or exit handlers. A forked child holds copies of its parent's
// objects and must not clean up for it.
void Require(bool holds, std::string_view fault) {
    if (holds) return;
    Log::Error("{}", fault);
    _exit(EXIT_FAILURE);
}

void StartAndCheck(const std::string& user, Progress& progress) {
    Scenes::Kept()->AddChild("Records")->Add<DatabaseHandler>()->Open(user);
    for (const std::string& file : Files::List(DatabaseHandler::folderPath)) {
        Require(file.find(".damaged") == std::string::npos, "A file was unreadable");
    }
    Database& database = DatabaseThread::_connection;
    const std::vector<Gamescore> plays = database.Select<Gamescore>();
    const int count = static_cast<int>(plays.size());
    // With 41 counted, 41 or 42 may be there: the last level may have been committed just before
    // the kill.
    Require(count == progress.stored || count == progress.stored + 1,
            fmt::format("{} levels were stored, {} are there", progress.stored.load(), count));
    // PlayForEver stores each level under the current count, so play i must have the score i.
    for (int i = 0; i < count; ++i) Require(plays[i].gameScore == i, "A level is missing or doubled");
    Require(database.Scalar("SELECT sum(lastindex) FROM GameData").As<int>() == count, "The count of plays is wrong");
    // The behaviour row is stored before the rest and on its own, so a kill in between leaves one
    // too many. The level is then stored again with the same number and thus the same time, which
    // counts once.
    Require(database.Scalar("SELECT count(DISTINCT Completed_Date) FROM TilvaneTable").As<int>() >= count,
            "A behaviour row is missing");
    // Takes in a level that was committed but not counted, so that the next number follows without
    // a gap.
    progress.stored = count;
    ++progress.checkedStarts;
}

// Ends only by the kill or a failed check. Of ten turns, about seven store a level, two pack and
// one pauses. The count is raised only after the storing has returned, or the next start would
// miss a level that was not yet promised.
[[noreturn]] void PlayForEver(Progress& progress, std::mt19937& random) {
    while (true) {
        const unsigned choice = random() % 10;
        if (choice < 7) {
            Require(StoreFinishedLevel(progress.stored), "A level could not be stored");
            ++progress.stored;
        } else if (choice < 9) {
            DatabaseThread::instance->b_compress = true;
            Frame::Run();
        } else {
            Frame::SetPaused(true);
            Frame::SetPaused(false);
        }
    }
}

// WNOWAIT leaves the ended child for the waitpid in Live, which needs its status. While the child
// still runs, the call gives 0 and `si_pid` stays 0.
bool HasEnded(pid_t process) {
    siginfo_t end{};
    return waitid(P_PID, process, &end, WEXITED | WNOHANG | WNOWAIT) != 0 || end.si_pid != 0;
}

/// Starts the app in a new process, which is killed after `lifeUs` or, without one, ends after its check.
bool Live(const std::string& user, Progress& progress, std::mt19937& random, std::optional<unsigned> lifeUs) {
    // Read before the fork, as the child raises it. Its check alone can add one, so only a count
    // above this plus one proves that it has played.
    const int storedBefore = progress.stored;
    const pid_t child = fork();
    Require(child >= 0, "No process could be started");
    if (child == 0) {
        StartAndCheck(user, progress);
        if (lifeUs) PlayForEver(progress, random);
        _exit(EXIT_SUCCESS);
    }
    if (lifeUs) {
        // However slow the machine, half of the kills come in the middle of playing.
        if (*lifeUs % 2 == 0) {
            while (progress.stored <= storedBefore + 1 && !HasEnded(child)) usleep(1000);
        }
        usleep(*lifeUs);
        kill(child, SIGKILL);
    }
    int status = 0;
    waitpid(child, &status, 0);
    // A child that failed a check has exited by itself before the signal, so its status shows no
    // SIGKILL and the life counts as a failure.
    return lifeUs ? WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL : status == 0;
}

}  // namespace

int main(int argc, char** argv) {
    const int kills = argc == 1 ? 300 : Numbers::ParseInt(argv[1]).value_or(0);
    if (argc > 2 || kills <= 0) {
        fmt::print(stderr, "Usage: kill_records [COUNT]\n");
        return 2;
    }
    TemporaryDataFolder data;
    void* shared = mmap(nullptr, sizeof(Progress), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    Require(shared != MAP_FAILED, "There is no shared memory");
    // The mapping is shared across fork, so the parent sees what a killed child has counted. An
    // ordinary object would be copied.
    Progress& progress = *new (shared) Progress;
    std::mt19937 random(std::random_device{}());

    int levels = 0;
    for (int done = 0; done < kills; done += KILLS_PER_USER) {
        const std::string user = fmt::format("user{}@example.com", done);
        bool sound = true;
        for (int i = done; sound && i < std::min(kills, done + KILLS_PER_USER); ++i) {
            sound = Live(user, progress, random, random() % LONGEST_LIFE_US);
        }
        // The last kill has no later life to check it, hence one more start without a kill.
        if (!sound || !Live(user, progress, random, std::nullopt)) return EXIT_FAILURE;
        levels += progress.stored.exchange(0);
    }
    fmt::print("{} kills, {} starts checked, {} levels stored\n", kills, progress.checkedStarts.load(), levels);
    // With no level stored, the checks would have had nothing to find missing.
    Require(levels > 0, "No process lived long enough to store a level");
    return EXIT_SUCCESS;
}
