/*
 * Turns one request into one reply: checks the headers, takes the message out of its envelope,
 * picks a function by path and message type, and runs it. Refusals travel as BadRequest up to
 * Answer, which makes a status and a text of them; other standard exceptions become a 500. The
 * transaction opens once the request is understood, and covers the stored answer along with the
 * changes, so that a repeated request finds both or neither.
 */
#include "backend/Answer.h"

#include "backend/Endpoints.h"

#include <iostream>
#include <string_view>

namespace backend {

namespace {

struct Endpoint {
    std::string_view path;
    std::string_view messageType;
    Json (*answer)(const Call& call);
};

// The path alone does not choose: "users" stands here four times, and the type, compared as a
// whole text, tells them apart.
constexpr Endpoint endpoints[] = {
    {"connect", "Corvane.Networking.CVRequestBody, CVNetShared", Connect},
    {"config", "Corvane.Networking.CVRequestConfig, CVNetShared", GetConfiguration},
    {"users", "Corvane.Networking.UserIdentification.CVRequestUser, CVNetShared", AnswerUserRequest},
    {"users", "Corvane.Networking.UserIdentification.CVRequestFacebookLink, CVNetShared", LinkFacebook},
    {"users", "Corvane.Networking.UserIdentification.CVRequestSetUserLocale, CVNetShared", SetLocale},
    {"users", "Corvane.Networking.UserIdentification.CVRequestUserIdLink, CVNetShared", FindUsers},
    {"userdata", "Corvane.Networking.UserData.CVRequestUserDataLoad, CVNetShared", LoadUserData},
    {"userdata", "Corvane.Networking.UserData.CVRequestUserDataChanges, CVNetShared", SaveUserData},
    {"events", "Corvane.Networking.Events.CVRequestActiveEvents, CVNetShared", GetEvents},
    {"leaderboard", "Corvane.Networking.Leaderboard.CVRequestLeaderboard, CVNetShared", AnswerLeaderboardRequest},
    {"analytics", "Corvane.Networking.Analytics.CVAnalyticsRequest, CVNetShared", TakeReport},
    {"support", "Corvane.Networking.Support.CVRequestSupport, CVNetShared", TakeSupportTicket},
    {"contentcode", "Corvane.Networking.ContentCodes.CVRequestContentCode, CVNetShared", RedeemCode},
};

const Endpoint& FindEndpoint(const Request& request, const Json& message) {
    // A message without a text as its type falls through the search to the same 404 as an unknown
    // type.
    const std::string type = message.contains("$type") && message["$type"].is_string() ? message["$type"] : Json("");
    for (const Endpoint& endpoint : endpoints)
        if (endpoint.path == request.endpoint && endpoint.messageType == type) return endpoint;
    throw BadRequest(errors::badRequestData, 404);
}

void CheckHeaders(const Request& request) {
    // Only their presence counts here. UserId and UserSecret are not asked for, since Call::Sender
    // does so for the functions that need a user.
    for (const char* name : {"appVersion", "packedVersion", "platform", "project", "utcOffset", "DeviceId"})
        if (!request.headers.contains(name)) throw BadRequest(errors::badRequestHeader);
}

// The message within its envelope.
Json ReadMessage(const std::string& body) {
    try {
        Json envelope = engine::ParseJson(body);
        if (envelope.is_object() && envelope["body"].is_object()) return std::move(envelope["body"]);
    } catch (const engine::DataError&) {
    }
    throw BadRequest(errors::unableToParseBody);
}

// A request with an id is carried out once. Who missed the answer asks again, and gets the same.
Json AnswerOnce(const Endpoint& endpoint, const Call& call) {
    const auto id = call.request.headers.find("RequestId");
    if (id == call.request.headers.end()) return endpoint.answer(call);
    // The sender is proven before the lookup, because stored answers belong to a user and a
    // request id means nothing without him.
    const std::string user = call.Sender();
    const Json known =
        call.database.Run("SELECT payload FROM answers WHERE user = ? AND request = ?", user, id->second);
    if (!known.empty()) return engine::ParseJson(std::string(known[0][0]));
    const Json payload = endpoint.answer(call);
    // Not reached when the function throws, so a refusal is not stored and the same id can be
    // tried again.
    call.database.Run("INSERT INTO answers (user, request, payload) VALUES (?, ?, ?)", user, id->second,
                      JsonText(payload));
    return payload;
}

Reply Refuse(int status, const char* message) {
    return {status, JsonText({{"Message", message}})};
}

}  // namespace

Reply Answer(Database& database, const ServerContent& content, const engine::DateTime& now, const Request& request) {
    try {
        CheckHeaders(request);
        const Json message = ReadMessage(request.body);
        const Endpoint& endpoint = FindEndpoint(request, message);

        // Holds the database until this block ends. Of two equal requests at once, the second
        // waits and then finds the first one's answer. An exception before Commit rolls everything
        // back, before the catch below runs.
        Transaction transaction(database);
        const Json payload = AnswerOnce(endpoint, {database, content, now, request, message});
        transaction.Commit();

        // The payload travels as a text that holds its JSON.
        const Json text = payload.is_null() ? payload : Json(JsonText(payload));
        return {200, JsonText({{"serverTimestamp", now.UnixMilliseconds()}, {"responseData", text}})};
    } catch (const BadRequest& refusal) {
        // This catch has to stand before that of std::exception, from which BadRequest derives, or
        // refusals would turn into 500s.
        return Refuse(refusal.status, refusal.what());
    } catch (const std::exception& error) {
        std::cerr << request.endpoint << ": " << error.what() << std::endl;
        return Refuse(500, errors::serverException);
    }
}

// Null becomes a null responseData, so the game gets just the server's time.
Json Connect(const Call&) {
    return nullptr;
}

}  // namespace backend
