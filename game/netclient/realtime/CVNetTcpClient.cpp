/*
 * Holds a conversation of JSON lines over a TCP socket without blocking its caller. The handlers
 * of a connection attempt run when Update polls; once connected, Update writes what waits, reads
 * what has come and dispatches each whole line. Outgoing lines pass through SendRawMessage, which
 * parks them in messageQueue while the rate limiter has no token, and outgoing holds bytes that
 * the socket has not yet taken. Until a message comes back with the current user's id, incoming
 * messages serve only to settle that.
 */
#include "game/netclient/realtime/CVNetTcpClient.h"

#include <boost/asio.hpp>

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/data/JsonText.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/transport/CVNetLog.h"

namespace game {

namespace asio = boost::asio;

namespace {

[[maybe_unused]] const bool realtimeMessagesKnown =
    (engine::Subclasses<RealtimeMessage>::Add<RealtimeMessage, RealtimeMessageCommand, RealtimeMessageGeneric>(), true);

std::string WithoutBlanks(std::string text) {
    std::replace(text.begin(), text.end(), ' ', '_');
    return text;
}

// The class's own name, without what stands around it.
std::string ShortName(const std::string& wireName) {
    // In "CVNetShared.RealtimeMessages.RealtimeMessageCommand, CVNetShared" the comma is at 51 and
    // the last dot before it at 28, so 22 characters from 29 on remain: "RealtimeMessageCommand".
    // Without a dot, dot + 1 wraps to 0 and the name starts at the front.
    const size_t end = wireName.find(',');
    const size_t dot = wireName.rfind('.', end);
    return wireName.substr(dot + 1, end - dot - 1);
}

}  // namespace

// The context is declared first and so destroyed last, because stream and resolver refer to it.
struct CVNetTcpClient::Socket {
    asio::io_context context;
    asio::ip::tcp::socket stream{context};
    asio::ip::tcp::resolver resolver{context};
    bool connected = false;
};

CVNetTcpClient::CVNetTcpClient(std::string host, int port, std::unique_ptr<IRateLimiter> limiter)
    : host(std::move(host)),
      port(port),
      rateLimiter(limiter ? std::move(limiter) : std::make_unique<UnlimitedRate>()),
      messageHandlers{{typeid(RealtimeMessageCommand), [this](const RealtimeMessage& message) {
                           OnCommand(static_cast<const RealtimeMessageCommand&>(message));
                       }}} {
    Reconnect();
}

CVNetTcpClient::~CVNetTcpClient() {
    if (!Connected()) return;
    engine::Log::Info("Forcing close from IDispose");
    CVNetTcpClient::Close();
}

bool CVNetTcpClient::Connected() const {
    return socket && socket->connected;
}

void CVNetTcpClient::Reconnect() {
    if (Connected()) return;
    ready = false;
    // Half a line of the last connection would spoil the first one of this.
    incomingMessages.clear();
    // Part of a line may already have gone out over the old connection, and its rest would make no
    // sense on the new one. Whole lines in messageQueue are kept and go out later.
    outgoing.clear();
    // Destroying the old context drops its pending handlers without running them, so a former
    // attempt can't act on the new socket.
    socket = std::make_unique<Socket>();
    const auto connect = [this](const boost::system::error_code& error, const auto& addresses) {
        if (error) return;
        asio::async_connect(socket->stream, addresses, [this](const boost::system::error_code& failed, const auto&) {
            if (!failed) OnConnected();
        });
    };
    socket->resolver.async_resolve(host, std::to_string(port), connect);
}

void CVNetTcpClient::OnConnected() {
    socket->connected = true;
    // From here on reads and writes report would_block instead of waiting, which is how the loops
    // in Receive and Flush come to an end.
    socket->stream.non_blocking(true);
    SendMessage(RealtimeMessage());
}

void CVNetTcpClient::Update() {
    if (socket && !socket->connected) socket->context.poll();
    if (!Connected()) return;
    Flush();
    while (!messageQueue.empty() && rateLimiter->HasTokens()) {
        const std::string line = std::move(messageQueue.front());
        messageQueue.pop_front();
        SendRawMessage(line);
    }
    Receive();
    for (size_t end; (end = incomingMessages.find(RealtimeMessage::END_MESSAGE_TAG)) != std::string::npos;) {
        // From "A\r\nB\r\nC" this dispatches A and B and keeps C until its end arrives. Each line
        // is removed before it is dispatched, so no position in the text has to survive what a
        // handler does.
        const std::string line = incomingMessages.substr(0, end);
        incomingMessages.erase(0, end + 2);
        Dispatch(line);
    }
}

void CVNetTcpClient::Receive() {
    char buffer[BUFFER_SIZE];
    while (Connected()) {
        boost::system::error_code error;
        const size_t size = socket->stream.read_some(asio::buffer(buffer), error);
        incomingMessages.append(buffer, size);
        if (error == asio::error::would_block) return;
        // There may be more than one buffer's worth, so reading goes on until would_block.
        // Anything else ends the connection, and eof does so without a log entry because it is the
        // server's ordinary way to hang up.
        if (!error && size > 0) continue;
        if (error && error != asio::error::eof) engine::Log::Error(error.message());
        return Close();
    }
}

void CVNetTcpClient::Dispatch(const std::string& line) {
    try {
        if (ready) onRawMessageRecieved(line);
        const std::unique_ptr<RealtimeMessage> message =
            engine::Subclasses<RealtimeMessage>::Read(engine::ParseJson(line), engine::Place::Tolerant("message"));
        if (!message) return;

        if (!ready) {
            const CVUser* player = CVUserID::CurrentUser();
            // The message that settles this is used up here and reaches no handler. Without a
            // current user no message can settle it.
            ready = player && message->userId && !message->userId->empty() && *message->userId == player->userId;
            if (ready) onConnectionReady();
            return;
        }
        // The lookup goes by the exact class, so a handler for a base class doesn't receive
        // messages of classes derived from it.
        const RealtimeMessage& known = *message;
        if (const auto found = messageHandlers.find(typeid(known)); found != messageHandlers.end()) {
            const RealtimeMessageDelegate handler = found->second;  // which may put another in its place
            return handler(known);
        }
        const engine::Json named = engine::Subclasses<RealtimeMessage>::Write(*message, engine::JsonForm::Wire);
        CVNetLog::Error(engine::Format("Unhandled message type {0}: {1}", ShortName(named["$type"]), line));
    } catch (const std::exception&) {
        CVNetLog::Error("Recieved non-realtime message through channel: " + line);
    }
}

void CVNetTcpClient::OnCommand(const RealtimeMessageCommand& command) {
    if (command.command == RealtimeMessageCommand::Ping)
        SendMessage(RealtimeMessageCommand(RealtimeMessageCommand::Pong));
}

void CVNetTcpClient::SendMessage(RealtimeMessage& message) {
    const CVUser* player = CVUserID::CurrentUser();
    // This overwrites whatever id the caller's message held, and leaves it out while the current
    // user is unknown.
    message.userId = player ? std::optional(player->userId) : std::nullopt;
    SendRawMessage(engine::JsonText(engine::Subclasses<RealtimeMessage>::Write(message, engine::JsonForm::Wire)));
}

bool CVNetTcpClient::SendRawMessage(std::string message, bool flushOnSend) {
    if (!Connected()) return false;
    // A parked line also returns false, although Update sends it once there is a token. True means
    // that the line was added to outgoing, of which some may still wait for the socket.
    if (!rateLimiter->HasTokens()) {
        messageQueue.push_back(std::move(message));
        return false;
    }
    if (!message.ends_with(RealtimeMessage::END_MESSAGE_TAG)) message += RealtimeMessage::END_MESSAGE_TAG;
    rateLimiter->ConsumeTokens(1);
    outgoing += message;
    if (flushOnSend) Flush();
    return true;
}

void CVNetTcpClient::SendRawMessage(const std::vector<std::string>& messages) {
    // Each line costs its own token, but those that get one leave together in the single flush
    // below.
    for (const std::string& message : messages) SendRawMessage(message, false);
    if (Connected()) Flush();
}

void CVNetTcpClient::Flush() {
    boost::system::error_code error;
    while (!outgoing.empty() && !error) outgoing.erase(0, socket->stream.write_some(asio::buffer(outgoing), error));
}

void CVNetTcpClient::JoinRoom(const std::string& room, const std::string& type) {
    if (room.empty()) return;
    // A blank separates the two parts, so neither may contain one: room "main hall" of type "quick
    // chat" becomes "main_hall quick_chat".
    SendMessage(RealtimeMessageCommand(RealtimeMessageCommand::Join, WithoutBlanks(room) + " " + WithoutBlanks(type)));
}

void CVNetTcpClient::LeaveRoom() {
    SendMessage(RealtimeMessageCommand(RealtimeMessageCommand::Leave));
}

void CVNetTcpClient::SetMessageHandler(std::type_index type, RealtimeMessageDelegate handler) {
    if (type == typeid(RealtimeMessageCommand))
        return CVNetLog::Error("Not allowed to specify handler for command type.");
    messageHandlers[type] = std::move(handler);
}

void CVNetTcpClient::Close() {
    if (!Connected()) return;
    // It must not wait in the queue, or it would end the next connection.
    if (rateLimiter->HasTokens()) SendMessage(RealtimeMessageCommand(RealtimeMessageCommand::Disconnect));
    // This comes after the goodbye, since SendRawMessage drops lines once there is no connection.
    socket->connected = false;
    boost::system::error_code error;
    socket->stream.shutdown(asio::ip::tcp::socket::shutdown_both, error);
    socket->stream.close(error);
}

}  // namespace game
