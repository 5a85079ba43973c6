/*
 * Passes the app's requests on to the server and spoils some at random. Carry runs on the server's
 * threads, while Step runs between the app's frames and does what no request can do from within:
 * stop or restart the server, or kill the app. They meet in state under one mutex: Carry leaves
 * such a fault in `due`, and Step takes it, counts the frame and wakes the silent requests.
 * Silences and absences are measured in frames, so they pass only as Step is called.
 */
#include "tests/records/devices/unreliable_network.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/net/requests.h"
#include "server/endpoints.h"
#include "server/uploads/play_uploads.h"

namespace {

/// Twice what the upload of a result waits.
constexpr unsigned LONGEST_SILENCE = 10 * Clock::FRAMES_PER_SECOND;
constexpr unsigned LONGEST_ABSENCE = 15 * Clock::FRAMES_PER_SECOND;
/// More than a read is sent before the forced log-out.
constexpr unsigned LONGEST_RUN = 16;

bool CarriesPlays(const ServerRequest& request) {
    return request.path == Endpoints::API_UPLOADRESULT || request.path == Endpoints::API_QUERYRESULT ||
           request.path.starts_with(Endpoints::API_SAVEFILE);
}

// An error status or the foreign page replaces the whole reply, a cut keeps its content, and the
// faults left to Step or to silence change nothing here.
ServerReply Spoiled(ServerReply reply, UnreliableNetwork::Fault fault) {
    using enum UnreliableNetwork::Fault;
    switch (fault) {
        case GatewayTimeOut:
            return {504};
        case Refused:
            return {401};
        case NotFound:
            return {404};
        case ServerError:
            return {500};
        case ForeignPage:
            return {200, "<html>Welcome to our hotel</html>", "text/html"};
        case CutReply:
            reply.cutOff = true;
            return reply;
        default:
            return reply;
    }
}

}  // namespace

// One request in 8, 16 or 32. `random` is declared before `rarity` and is therefore ready to be
// drawn from.
UnreliableNetwork::UnreliableNetwork(Household& victims, Tally& faults, unsigned seed)
    : household(victims), tally(faults), random(seed), rarity(8 << random() % 3) {}

ServerReply UnreliableNetwork::Carry(LocalServer& server, ServerRequest request) {
    // Guards the generator too, which the server's threads share. It is released before the
    // request is passed on, so that others can go on.
    std::unique_lock lock(mutex);
    const std::optional<Fault> fault = Draw(request);
    if (fault == NoConnection || fault == Restart || fault == Kill) due = fault;
    // Whatever the app is told, the server may have done the work.
    const bool arrives = !fault || fault == Silence || OneIn(2);
    // Half of the silent uploads reach the server only after the silence; the others are done at
    // once and just their reply is held back.
    const bool arrivesLate = fault == Silence && request.path == Endpoints::API_UPLOADRESULT && OneIn(2);
    lock.unlock();

    // A forced log-out has ended the session before.
    if (request.path == Endpoints::API_LOGIN) household.NoteInterruption();
    if (arrivesLate) StaySilent();
    ServerReply reply = arrives ? household.PassOn(server, request) : ServerReply{.cutOff = true};
    if (!fault) return reply;
    if (fault == Silence && !arrivesLate) StaySilent();
    reply = Spoiled(std::move(reply), *fault);
    // Of the spoiled requests, only an upload that did not reach the server goes unnoted.
    if (arrives || request.path != Endpoints::API_UPLOADRESULT) household.NoteMishap(request, reply);
    return reply;
}

void UnreliableNetwork::StaySilent() {
    std::unique_lock lock(mutex);
    const int end = frame + static_cast<int>(random() % LONGEST_SILENCE);
    changed.wait(lock, [&] { return frame >= end || stopping; });
}

// The caller holds the mutex. Repeats are not tallied again, and faults left to Step are tallied
// in Strike.
std::optional<UnreliableNetwork::Fault> UnreliableNetwork::Draw(const ServerRequest& request) {
    if (repeatsLeft > 0) {
        --repeatsLeft;
        return lastFault;
    }
    if (!OneIn(CarriesPlays(request) ? 2 : rarity)) return std::nullopt;
    lastFault = static_cast<Fault>(random() % FAULTS);
    if (lastFault == NoConnection || lastFault == Restart || lastFault == Kill) return lastFault;
    ++tally[lastFault];
    if (lastFault != Silence && OneIn(6)) repeatsLeft = static_cast<int>(random() % LONGEST_RUN);
    return lastFault;
}

void UnreliableNetwork::Step() {
    std::unique_lock lock(mutex);
    ++frame;
    const std::optional<Fault> fault = std::exchange(due, std::nullopt);
    // At least one frame ahead, so the server is not started again in the step that stops it.
    if (fault == NoConnection) awayUntil = frame + 1 + static_cast<int>(random() % LONGEST_ABSENCE);
    const bool comesBack = frame == awayUntil;
    stopping = fault.has_value();
    changed.notify_all();
    // Silent requests need the mutex to wake and finish, and the server cannot stop before they
    // have.
    lock.unlock();

    NoteStall();
    if (fault) Strike(*fault);
    if (comesBack) household.Server().Start();
}

void UnreliableNetwork::LoseTheServer() {
    std::unique_lock lock(mutex);
    stopping = true;
    due.reset();
    // Step raises `frame` before it compares, so 0 is not reached and the server stays away.
    awayUntil = 0;
    changed.notify_all();
    lock.unlock();
    Strike(NoConnection);
}

// A busy machine can hold a reply back for longer than the app waits, without any fault of ours.
void UnreliableNetwork::NoteStall() {
    const bool stalled = Clock::RealNow() - busySince >= PlayUploads::PATIENCE_SECONDS - 1;
    if (stalled) household.NoteInterruption();
    if (stalled || Requests::Running() == 0) busySince = Clock::RealNow();
}

void UnreliableNetwork::Strike(Fault fault) {
    ++tally[fault];
    if (fault == Kill) throw Owner::Leaves();
    household.NoteInterruption();
    if (fault == Restart) return household.RestartServer();
    household.Server().Stop();
}
