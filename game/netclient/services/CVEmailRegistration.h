#pragma once
// Puts the player on the list of those who get mail, and proves with a code that the address is theirs.

#include "game/netclient/services/ServiceCall.h"

namespace game {

enum class EmailStatus { Unregistered, Registered, Verified };
BOOST_DESCRIBE_ENUM(EmailStatus, Unregistered, Registered, Verified)

class CVEmailRegistration {
public:
    using RegistrationStatusDelegate = engine::Action<bool, EmailStatus>;

    static void RegisterEmail(const std::string& email, const std::string& firstName, const std::string& lastName,
                              bool sendVerificationEmail, SuccessFailDelegate callback);
    static void VerifyEmail(const std::string& email, const std::string& verificationCode,
                            SuccessFailDelegate callback);
    static void CheckEmailStatus(const std::string& email, RegistrationStatusDelegate callback);
};

}  // namespace game
