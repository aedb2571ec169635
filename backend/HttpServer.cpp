#include "backend/HttpServer.h"

#include <chrono>
#include <stdexcept>

#include <httplib.h>

namespace backend {

namespace {

constexpr const char* loopback = "127.0.0.1";
constexpr const char* json = "application/json";
constexpr size_t largestBody = 16 << 20;  // packed, and again unpacked

// Unlike the library's own choice, this one refuses a port on which another program listens.
void ReusePort(socket_t socket) {
    const int yes = 1;
    setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
}

Request Receive(const httplib::Request& received, const httplib::ContentReader& readBody) {
    Request request{received.matches[1], {received.headers.begin(), received.headers.end()}, {}};
    const bool complete = readBody([&](const char* data, size_t size) {
        request.body.append(data, size);
        return request.body.size() <= largestBody;
    });
    if (!complete) request.body.clear();  // too large, or wrongly packed: left to the handler to refuse
    return request;
}

void Send(const std::optional<Reply>& reply, httplib::Response& response) {
    if (reply) {
        response.status = reply->status;
        response.set_content(reply->body, json);
    } else {
        // Promises a byte and never sends it.
        response.set_content_provider(1, json, [](size_t, size_t, httplib::DataSink&) { return false; });
    }
}

}  // namespace

HttpServer::HttpServer(int wantedPort, Handler handler) : server(std::make_unique<httplib::Server>()) {
    server->set_socket_options(ReusePort);
    server->set_payload_max_length(largestBody);
    server->set_tcp_nodelay(true);
    server->set_keep_alive_max_count(1);  // an idle connection would hold up the end
    server->Post("/([a-z]{1,40})",
                 [handler = std::move(handler)](const httplib::Request& request, httplib::Response& response,
                                                const httplib::ContentReader& readBody) {
                     Send(handler(Receive(request, readBody)), response);
                 });

    if (wantedPort == 0)
        port = server->bind_to_any_port(loopback);
    else
        port = server->bind_to_port(loopback, wantedPort) ? wantedPort : -1;
    if (port < 0) throw std::runtime_error("cannot listen on port " + std::to_string(wantedPort));
    listener = std::thread([this] { server->listen_after_bind(); });
    while (!server->is_running()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
}

HttpServer::~HttpServer() {
    server->stop();
    listener.join();
}

}  // namespace backend
