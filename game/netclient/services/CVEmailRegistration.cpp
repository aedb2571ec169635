/*
 * Builds a request body for each of three calls and sends it to the back end service
 * "emailregistration", each time through a new ServiceCall. Registering and verifying leave the
 * answer to Tell, which gets the caller's callback. The status check goes through Send and reads
 * the answer itself. Nothing is kept between calls.
 */
#include "game/netclient/services/CVEmailRegistration.h"

namespace game {

namespace {

// Filled by position, with the empty braces first for the base. The three strings share a type, so
// a changed order here would still compile and send a name as the address.
struct CVRequestRegisterEmail : CVRequestBody {
    std::string email, firstName, lastName;
    bool verify;
    static constexpr auto typeName = "Corvane.Networking.EmailRegistration.CVRequestRegisterEmail, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestRegisterEmail, (CVRequestBody), (email, firstName, lastName, verify))

struct CVRequestEmailVerify : CVRequestBody {
    std::string email, verificationCode;
    static constexpr auto typeName = "Corvane.Networking.EmailRegistration.CVRequestEmailVerify, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestEmailVerify, (CVRequestBody), (email, verificationCode))

struct CVRequestEmailStatus : CVRequestBody {
    std::string email;
    static constexpr auto typeName = "Corvane.Networking.EmailRegistration.CVRequestEmailStatus, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestEmailStatus, (CVRequestBody), (email))

ServiceCall EmailCall(const ServiceCall::Place& place = ServiceCall::Place::current()) {
    // The default argument is evaluated anew at each call of EmailCall, so place can stand for the
    // method that calls and not for this helper.
    return ServiceCall("emailregistration", CVNetLogSettings::DefaultLogMode(), place);
}

}  // namespace

void CVEmailRegistration::RegisterEmail(const std::string& email, const std::string& firstName,
                                        const std::string& lastName, bool sendVerificationEmail,
                                        SuccessFailDelegate callback) {
    EmailCall().Tell(CVRequestRegisterEmail{{}, email, firstName, lastName, sendVerificationEmail},
                     "[EmailRegistration] Error registering email: ", std::move(callback));
}

void CVEmailRegistration::VerifyEmail(const std::string& email, const std::string& verificationCode,
                                      SuccessFailDelegate callback) {
    EmailCall().Tell(CVRequestEmailVerify{{}, email, verificationCode},
                     "[EmailRegistration] Error verifying email: ", std::move(callback));
}

void CVEmailRegistration::CheckEmailStatus(const std::string& email, RegistrationStatusDelegate callback) {
    const auto read = [callback](const CVNet::Response& response) {
        // A number, or the bare name.
        auto status = engine::EnumByName<EmailStatus>(response.json);
        // A bare word such as Verified has no quotes and so is no valid JSON, which is why the
        // name is tried first.
        if (!status) status = engine::TryReadJson<EmailStatus>(response.json);
        // The flag says whether the answer could be read as a status. When it is false,
        // Unregistered only fills the place and says nothing about the address.
        callback(status.has_value(), status.value_or(EmailStatus::Unregistered));
    };
    EmailCall().Send(CVRequestEmailStatus{{}, email}, "[EmailRegistration] Error checking email status: ", read);
}

}  // namespace game
