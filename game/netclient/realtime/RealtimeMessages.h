#pragma once
// What the game and a realtime server tell each other: one object in JSON a line.

#include <optional>
#include <string>

#include "engine/data/Subclasses.h"

namespace game {

// The base of every message. By itself it says who is there.
struct RealtimeMessage {
    static constexpr auto END_MESSAGE_TAG = "\r\n";

    std::optional<std::string> userId;  // of the sender
    static constexpr auto typeName = "CVNetShared.RealtimeMessages.RealtimeMessage, CVNetShared";

    virtual ~RealtimeMessage() = default;
};
BOOST_DESCRIBE_STRUCT(RealtimeMessage, (), (userId))

// Something that the client or the server shall do.
struct RealtimeMessageCommand : RealtimeMessage {
    static constexpr auto Join = "JOIN", Leave = "LEAVE", Ping = "PING", Pong = "PONG", Disconnect = "DISCONNECT";

    std::string command;
    std::optional<std::string> data;
    static constexpr auto typeName = "CVNetShared.RealtimeMessages.RealtimeMessageCommand, CVNetShared";

    RealtimeMessageCommand() = default;
    explicit RealtimeMessageCommand(std::string command, std::optional<std::string> data = {})
        : command(std::move(command)), data(std::move(data)) {}
};
BOOST_DESCRIBE_STRUCT(RealtimeMessageCommand, (RealtimeMessage), (command, data))

// Anything that another client says.
struct RealtimeMessageGeneric : RealtimeMessage {
    int32_t clientFrom = 0;
    std::string message;
    static constexpr auto typeName = "CVNetShared.RealtimeMessages.RealtimeMessageGeneric, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(RealtimeMessageGeneric, (RealtimeMessage), (clientFrom, message))

}  // namespace game
