#pragma once
// Talks to a realtime server over one connection: says who plays, joins rooms, answers pings, and hands each message to
// whoever handles its kind. Its owner calls Update regularly; all happens within the calls made here.

#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <typeindex>
#include <vector>

#include "engine/core/Event.h"
#include "game/netclient/realtime/RateLimiter.h"
#include "game/netclient/realtime/RealtimeMessages.h"

namespace game {

class CVNetTcpClient {
public:
    using RealtimeMessageDelegate = std::function<void(const RealtimeMessage& message)>;

    // Begins to connect. Without a limiter it writes as fast as it likes.
    CVNetTcpClient(std::string host, int port, std::unique_ptr<IRateLimiter> rateLimiter = nullptr);
    virtual ~CVNetTcpClient();
    CVNetTcpClient(const CVNetTcpClient&) = delete;

    // Sends what has waited, and hands on what has arrived.
    virtual void Update();
    // Says goodbye to the server.
    virtual void Close();

    bool Connected() const;
    // Whether the server knows who is here.
    bool Ready() const { return ready; }

    // --- Talking

    void SendMessage(RealtimeMessage& message);
    void SendMessage(RealtimeMessage&& message) { SendMessage(message); }
    // Whether the line was written. One that is too early waits; without a connection it is lost.
    bool SendRawMessage(std::string message, bool flushOnSend = true);
    void SendRawMessage(const std::vector<std::string>& messages);
    void JoinRoom(const std::string& room, const std::string& type);
    void LeaveRoom();

    // --- Listening, once the server knows who is here

    engine::Event<const std::string&> onRawMessageRecieved;  // every line
    engine::Event<> onConnectionReady;

    // Who handles messages of exactly this class; commands are this client's own.
    template <class Message>
    void SetMessageHandler(std::function<void(const Message&)> handler) {
        SetMessageHandler(typeid(Message), [handler = std::move(handler)](const RealtimeMessage& message) {
            handler(static_cast<const Message&>(message));
        });
    }
    void SetMessageHandler(std::type_index type, RealtimeMessageDelegate handler);

protected:
    // Connects again, unless it is connected.
    void Reconnect();

private:
    static constexpr size_t BUFFER_SIZE = 1024;
    struct Socket;

    void OnConnected();
    void Receive();
    void Flush();
    void Dispatch(const std::string& line);
    void OnCommand(const RealtimeMessageCommand& command);

    const std::string host;
    const int port;
    std::unique_ptr<IRateLimiter> rateLimiter;
    std::map<std::type_index, RealtimeMessageDelegate> messageHandlers;
    std::unique_ptr<Socket> socket;
    std::deque<std::string> messageQueue;  // lines that wait for a token
    std::string incomingMessages;          // what has arrived and is not yet a whole line
    std::string outgoing;                  // what the connection has not taken yet
    bool ready = false;
};

}  // namespace game
