#pragma once

#include <concepts>

#include "engine/data/JsonText.h"
#include "game/netclient/transport/CVRequestBody.h"

namespace game {

// The envelope in which a message travels. Every message turns into one by itself.
struct CVNetMessage {
    template <std::derived_from<CVRequestBody> Message>
    CVNetMessage(const Message& message) : body(WriteValue(message, engine::JsonForm::Wire)) {}

    engine::Json body;
    static constexpr auto typeName = "Corvane.Networking.CVNetMessage, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVNetMessage, (), (body))

}  // namespace game
