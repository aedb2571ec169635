// What players tell the makers, and what the makers give to those who know a code.

#include "backend/Endpoints.h"
#include "engine/core/Contains.h"
#include "engine/data/Digest.h"
#include "engine/data/Utf16.h"

namespace backend {

namespace {

struct Report {
    std::string Name, Data, Hash;
};
BOOST_DESCRIBE_STRUCT(Report, (), (Name, Data, Hash))

enum class ReportResult { Success, Forbidden };
BOOST_DESCRIBE_ENUM(ReportResult, Success, Forbidden)

struct ReportAnswer {
    ReportResult ResponseCode;
};
BOOST_DESCRIBE_STRUCT(ReportAnswer, (), (ResponseCode))

struct SupportRequest {
    std::string email, message;
    Json metaData;
};
BOOST_DESCRIBE_STRUCT(SupportRequest, (), (email, message, metaData))

struct CodeRequest {
    std::string code;
};
BOOST_DESCRIBE_STRUCT(CodeRequest, (), (code))

struct CodeAnswer {
    std::string json;
};
BOOST_DESCRIBE_STRUCT(CodeAnswer, (), (json))

}  // namespace

// The first report of a run comes before anybody is known, so it names no user.
Json TakeReport(const Call& call) {
    const auto report = call.Read<Report>();
    // The hash covers Data alone, not Name. A report that doesn't match is refused in an ordinary
    // answer instead of an exception, and nothing is stored.
    if (engine::Md5OfAscii(report.Data) != report.Hash) return Payload(ReportAnswer{ReportResult::Forbidden});

    constexpr int kept = 10'000;  // the newest ones
    call.database.Run("INSERT INTO reports (name, data) VALUES (?, ?)", report.Name, report.Data);
    // Must come right after the insert, whose row last_insert_rowid() tells. When that is row
    // 10,050, the rows up to 50 go, and 51 to 10,050 stay.
    call.database.Run("DELETE FROM reports WHERE rowid <= last_insert_rowid() - ?", kept);
    return Payload(ReportAnswer{ReportResult::Success});
}

Json TakeSupportTicket(const Call& call) {
    const auto request = call.Read<SupportRequest>();
    const std::string user = call.Sender();
    // The length counts in UTF-16 units, where a character beyond the first 65,536 takes two. A
    // message of exactly 1000 units still passes.
    if (request.email.empty() || request.message.empty() || engine::Utf16Length(request.message) > 1000)
        throw BadRequest(errors::badRequestData);

    // Nobody closes tickets here, so they count for a day.
    constexpr int most = 5;
    const int64_t now = call.now.UnixMilliseconds(), day = 24 * 60 * 60 * 1000;
    // The day is the last 24 hours and not a calendar day, so a ticket stops counting exactly 24
    // hours after it was sent.
    const Json open = call.database.Run("SELECT 1 FROM tickets WHERE user = ? AND sent > ?", user, now - day);
    // Counted before the new ticket is stored: with four the fifth is taken, with five the sixth
    // is refused and leaves no row.
    if (open.size() >= most) throw BadRequest("Open support ticket limit reached.");
    call.database.Run("INSERT INTO tickets (user, sent, email, message, device) VALUES (?, ?, ?, ?, ?)", user, now,
                      request.email, request.message, JsonText(request.metaData));
    return true;
}

Json RedeemCode(const Call& call) {
    const auto request = call.Read<CodeRequest>();
    const std::string user = call.Sender();
    const auto found = call.content.codes.find(request.code);
    if (found == call.content.codes.end()) throw BadRequest("Unable to locate matching code on server.");
    const ContentCode& code = found->second;

    // Fetches the rows of all users and not just the sender's, because they serve twice: to find
    // the sender among them, and to count how often the code was used.
    const Json redeemed = call.database.Run("SELECT user FROM redeemed WHERE code = ?", request.code);
    // Comes before the other checks, so that somebody who has the code already is told so even
    // when its uses have run out since.
    for (const Json& row : redeemed)
        if (row[0] == user) throw BadRequest("This code has already been redeemed.");
    if (code.users && !engine::Contains(*code.users, user))
        throw BadRequest("UserID not eligible to redeem this code.");
    // With 3 uses, three rows refuse the fourth player. A code with 0 uses is refused to
    // everybody.
    if (code.uses && int(redeemed.size()) >= *code.uses) throw BadRequest("This code has no more uses remaining.");

    call.database.Run("INSERT INTO redeemed (code, user) VALUES (?, ?)", request.code, user);
    // The content travels as JSON text inside a string, not as a nested object.
    return Payload(CodeAnswer{JsonText(code.content)});
}

}  // namespace backend
