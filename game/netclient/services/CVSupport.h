#pragma once
// Asks the makers for help: a message, an address for the answer, and what device it is about.

#include <string>
#include <string_view>

#include "engine/core/Action.h"
#include "engine/data/Fields.h"

namespace game {

class CVSupport {
public:
    enum class Error { None, BadEmail, BadMessage, RequestFailed, MaxTicketLimit, NoUser };
    using SupportResultDelegate = engine::Action<bool, Error>;

    static constexpr size_t MAX_MESSAGE_LENGTH = 1000;

    // Checks both texts, then sends them.
    static void SendSupportRequest(std::string email, const std::string& message, SupportResultDelegate callback);

    static Error ValidateEmail(std::string_view email);
    static Error ValidateMessage(std::string_view message);
};
BOOST_DESCRIBE_ENUM(CVSupport::Error, None, BadEmail, BadMessage, RequestFailed, MaxTicketLimit, NoUser)

}  // namespace game
