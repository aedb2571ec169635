#pragma once

#include "backend/Request.h"

#include <functional>
#include <memory>
#include <optional>
#include <thread>

namespace httplib {
class Server;
}

namespace backend {

// Takes requests on this machine's loopback address and on no other, packed or plain, several at a time.
class HttpServer {
public:
    // Answers a request; returning nothing cuts the connection.
    using Handler = std::function<std::optional<Reply>(const Request&)>;

    // Listens from now on; port 0 takes a free one. Throws std::runtime_error when the port is taken.
    HttpServer(int port, Handler handler);

    // Waits for the answers that are under way.
    ~HttpServer();

    int Port() const { return port; }

private:
    std::unique_ptr<httplib::Server> server;
    int port;
    std::thread listener;
};

}  // namespace backend
