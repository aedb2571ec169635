#pragma once

#include "backend/Answer.h"
#include "backend/HttpServer.h"
#include "backend/Save.h"

#include <atomic>
#include <chrono>
#include <condition_variable>
#include <deque>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <vector>

// What shall go wrong with one request.
struct Fault {
    enum Cut { No, BeforeApplying, AfterApplying };

    std::optional<backend::Reply> reply = {};  // sent as it stands, and the request is not applied
    Cut cut = No;                              // the game gets no answer
    std::chrono::milliseconds delay{0};        // goes by before the answer or the cut
    bool hold = false;                         // neither comes until Release
};

// The game's server, inside the test and at its mercy.
//
//   Backend backend;
//   backend.Next("userdata", {.reply = backend::Reply{503, ""}});
//   backend.Next("userdata", {.cut = Fault::AfterApplying});
//   ... the game saves to backend.Address(), twice in vain ...
//   EXPECT_EQ(backend.Save(user).version, 1);
class Backend {
public:
    // Listens on a free port. Remembers players in that file; without one, until the end.
    explicit Backend(const std::string& dataFile = "", backend::ServerContent content = {});
    ~Backend();

    std::string Address() const { return "http://127.0.0.1:" + std::to_string(port); }

    // What the server's owner writes. Changed only while no request is under way.
    backend::ServerContent content;

    // Ends the server, with a cut for requests under way. Nobody can connect until Start, at the same address.
    void Stop();
    void Start();

    // From now on the server's clock stands there, until the next call.
    void SetTime(const engine::DateTime& utc) { now = utc.UnixMilliseconds(); }

    // Plans a fault for the next request to an endpoint, such as "users", or for the one after those planned.
    void Next(const std::string& endpoint, Fault fault);
    // From now on all goes well.
    void ForgetFaults();

    // Lets the first of an endpoint's held requests go on.
    void Release(const std::string& endpoint);

    // Every request so far, as they came in.
    std::vector<backend::Request> Requests() const;

    // How far a player has come, as the server knows it.
    backend::Save Save(const std::string& user) { return backend::ReadSave(database, user); }

    // Puts a player's values back to what they were.
    void Restore(const std::string& user, const backend::Save& save) { backend::WriteSave(database, user, save); }
    // Another device of that player takes over all that is saved, changes some values, and saves.
    void SaveFrom(const std::string& device, const std::string& user, const backend::PlayerValues& changes);

private:
    std::optional<backend::Reply> Answer(const backend::Request& request);

    int64_t Now() const;

    // Waits as the fault demands; false when the server was stopped meanwhile.
    bool Wait(const std::string& endpoint, const Fault& fault);

    backend::Database database;
    std::atomic<int64_t> now = -1;  // milliseconds since 1970; below 0 the machine's clock counts

    struct Endpoint {
        std::deque<Fault> faults;
        int held = 0, released = 0;
    };
    mutable std::mutex mutex;  // guards all down to `stopping`
    std::condition_variable changed;
    std::map<std::string, Endpoint> endpoints;
    std::vector<backend::Request> requests;
    bool stopping = false;

    int reserved;  // a socket that keeps the port ours while the server is stopped
    int port;
    std::optional<backend::HttpServer> server;
};
