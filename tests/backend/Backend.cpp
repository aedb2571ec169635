/*
 * Runs a real HTTP server on the loopback inside the test and lets its requests fail as planned.
 * Answer notes a request, takes the endpoint's next fault, applies the request unless the fault
 * forbids it, and has Wait hold the result back. One mutex guards the plans, the counters and the
 * stop flag, and `changed` wakes waiting requests when Release or Stop alters them.
 */
#include "tests/backend/Backend.h"

#include "game/netclient/userdata/UserDataKeys.h"

#include <system_error>

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

namespace {

// Binds a socket to a free port without listening on it, so that only the server can.
int ReservePort(int& port) {
    const int yes = 1, reserved = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    setsockopt(reserved, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    // The zeroed address asks for port 0, so the system chooses one, and getsockname reads it
    // back.
    if (bind(reserved, reinterpret_cast<sockaddr*>(&address), size) != 0 ||
        getsockname(reserved, reinterpret_cast<sockaddr*>(&address), &size) != 0)
        throw std::system_error(errno, std::generic_category(), "no free port");
    port = ntohs(address.sin_port);
    return reserved;
}

}  // namespace

Backend::Backend(const std::string& dataFile, backend::ServerContent content)
    : content(std::move(content)), database(dataFile), reserved(ReservePort(port)) {
    Start();
}

Backend::~Backend() {
    Stop();
    // Goes last, so that the port stays ours until the server is gone.
    close(reserved);
}

void Backend::Start() {
    // Comes before the server, or Wait would cut each request after a restart.
    stopping = false;
    server.emplace(port, [this](const backend::Request& request) { return Answer(request); });
}

void Backend::Stop() {
    {
        // Under the lock, so that no request can miss the flag between its check and its sleep.
        const std::lock_guard lock(mutex);
        stopping = true;
    }
    changed.notify_all();
    server.reset();
}

void Backend::Next(const std::string& endpoint, Fault fault) {
    const std::lock_guard lock(mutex);
    endpoints[endpoint].faults.push_back(std::move(fault));
}

void Backend::ForgetFaults() {
    const std::lock_guard lock(mutex);
    for (auto& [name, endpoint] : endpoints) endpoint.faults.clear();
}

void Backend::Release(const std::string& endpoint) {
    {
        const std::lock_guard lock(mutex);
        // A count and not a flag, so a Release that comes before its held request still counts.
        endpoints[endpoint].released++;
    }
    changed.notify_all();
}

void Backend::SaveFrom(const std::string& device, const std::string& user, const backend::PlayerValues& changes) {
    backend::Transaction transaction(database);
    backend::Save save = backend::ReadSave(database, user);
    const auto set = [&](auto map, const auto& values) {
        for (const auto& [key, value] : values) {
            // The key may be saved under another type, and it shall have only one.
            save.values.Delete(key);
            (save.values.*map)[key] = value;
        }
    };
    set(&backend::PlayerValues::integers, changes.integers);
    set(&backend::PlayerValues::floats, changes.floats);
    set(&backend::PlayerValues::strings, changes.strings);
    // Set after the changes, so these win over the same keys there. The name takes the version
    // before it is raised: a tablet that saves over version 3 writes `tablet3` as version 4.
    const engine::DateTime time = engine::DateTime::FromUnixMilliseconds(Now());
    set(&backend::PlayerValues::strings,
        std::map<std::string, std::string>{{game::LAST_SAVE_DEVICE_ID, device},
                                           {game::LAST_SAVE_NAME, device + std::to_string(save.version)},
                                           {game::LAST_SAVED_SERVER_TIME, time.Text()}});
    save.device = device;
    save.version++;
    backend::WriteSave(database, user, save);
    transaction.Commit();
}

std::vector<backend::Request> Backend::Requests() const {
    const std::lock_guard lock(mutex);
    return requests;
}

int64_t Backend::Now() const {
    const int64_t time = now;
    return time < 0 ? std::chrono::system_clock::now().time_since_epoch() / std::chrono::milliseconds(1) : time;
}

std::optional<backend::Reply> Backend::Answer(const backend::Request& request) {
    Fault fault;
    {
        const std::lock_guard lock(mutex);
        requests.push_back(request);
        auto& planned = endpoints[request.endpoint].faults;
        if (!planned.empty()) {
            fault = std::move(planned.front());
            planned.pop_front();
        }
    }
    std::optional<backend::Reply> reply = fault.reply;
    if (!reply && fault.cut != Fault::BeforeApplying)
        reply = backend::Answer(database, content, engine::DateTime::FromUnixMilliseconds(Now()), request);
    // Waits after applying, so a held save is in the database while the game still has no answer,
    // and a cut comes after its delay, too.
    if (!Wait(request.endpoint, fault) || fault.cut != Fault::No) return {};
    return reply;
}

bool Backend::Wait(const std::string& name, const Fault& fault) {
    std::unique_lock lock(mutex);
    changed.wait_for(lock, fault.delay, [&] { return stopping; });
    if (fault.hold) {
        Endpoint& endpoint = endpoints[name];
        // The first held request has turn 0 and goes on once `released` is 1, the next has turn 1
        // and needs 2.
        const int turn = endpoint.held++;
        changed.wait(lock, [&] { return stopping || endpoint.released > turn; });
    }
    return !stopping;
}
