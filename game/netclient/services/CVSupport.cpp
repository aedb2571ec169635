#include "game/netclient/services/CVSupport.h"

#include <algorithm>

#include <boost/algorithm/string.hpp>

#include "engine/Device.h"
#include "engine/data/Utf16.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/transport/CVNet.h"

namespace game {

namespace {

constexpr auto TOO_MANY_TICKETS = "Open support ticket limit reached.";

// The device that the player has trouble with.
struct MetaData {
    std::string model;
    int32_t gfxDeviceId = 0, gfxDeviceVendorId = 0;
    int32_t gfxMemory = 0, systemMemory = 0;  // megabytes
    std::string processor, source;
    static constexpr auto typeName = "Corvane.Networking.Support.MetaData, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(MetaData, (), (model, gfxDeviceId, gfxDeviceVendorId, gfxMemory, systemMemory, processor, source))

struct CVRequestSupport : CVRequestBody {
    std::string email, message;
    MetaData metaData;
    static constexpr auto typeName = "Corvane.Networking.Support.CVRequestSupport, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestSupport, (CVRequestBody), (email, message, metaData))

MetaData GenerateMetaData() {
    const engine::Device& device = engine::Device::Current();
    return {.model = device.model,
            .gfxDeviceId = device.graphicsDeviceId,
            .gfxDeviceVendorId = device.graphicsVendorId,
            .gfxMemory = device.graphicsMemory,
            .systemMemory = device.systemMemory,
            .processor = device.processor,
            .source = device.installMode + " :: " + device.installer};
}

bool IsLetter(char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}
bool IsDigit(char c) {
    return c >= '0' && c <= '9';
}

// A part between two dots of the name before the "@".
bool IsNamePart(std::string_view part) {
    return !part.empty() && std::all_of(part.begin(), part.end(), [](char c) {
        return IsLetter(c) || IsDigit(c) || std::string_view("-!#$%&'*+/=?^_{|}~").find(c) != std::string_view::npos;
    });
}

// A part between two dots of the domain: begins with a letter, and no hyphen stands beside another or at its end.
bool IsDomainPart(std::string_view part) {
    if (part.empty() || !IsLetter(part.front()) || part.back() == '-' || part.find("--") != part.npos) return false;
    return std::all_of(part.begin(), part.end(), [](char c) { return IsLetter(c) || IsDigit(c) || c == '-'; });
}

// Counts the parts between the dots of a text; 0 when one of them isn't as it should be.
int CountParts(std::string_view text, bool (*valid)(std::string_view)) {
    for (int count = 1;; count++) {
        const size_t dot = text.find('.');
        if (!valid(text.substr(0, dot))) return 0;
        if (dot == text.npos) return count;
        text.remove_prefix(dot + 1);
    }
}

}  // namespace

// Written out because a regular expression of the library runs out of stack on a long text.
CVSupport::Error CVSupport::ValidateEmail(std::string_view email) {
    const size_t at = email.find('@');
    if (at == email.npos) return Error::BadEmail;
    const bool valid =
        CountParts(email.substr(0, at), IsNamePart) > 0 && CountParts(email.substr(at + 1), IsDomainPart) > 1;
    return valid ? Error::None : Error::BadEmail;
}

CVSupport::Error CVSupport::ValidateMessage(std::string_view message) {
    return message.empty() || engine::Utf16Length(message) > MAX_MESSAGE_LENGTH ? Error::BadMessage : Error::None;
}

void CVSupport::SendSupportRequest(std::string email, const std::string& message, SupportResultDelegate callback) {
    if (!CVUserID::CurrentUser()) return callback(false, Error::NoUser);
    boost::trim(email);  // touch keyboards write a blank behind each word that they complete
    if (const Error error = ValidateEmail(email); error != Error::None) return callback(false, error);
    if (const Error error = ValidateMessage(message); error != Error::None) return callback(false, error);

    const CVRequestSupport request{{}, email, message, GenerateMetaData()};
    CVNet::SendPostRequest("support", {}, request, [callback](const CVNet::Response& response) {
        if (!response.IsError()) return callback(true, Error::None);
        callback(false, response.error == TOO_MANY_TICKETS ? Error::MaxTicketLimit : Error::RequestFailed);
    });
}

}  // namespace game
