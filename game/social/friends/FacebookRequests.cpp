/*
 * Sends a request to the social network and sorts the replies: a missing, failed or cancelled one
 * ends in the log, and the rest go on to the caller's action. What the network wrote passes
 * through WithoutAccessToken before it is logged.
 */
#include "game/social/friends/FacebookRequests.h"

#include "engine/data/Format.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

void AskFacebook(const std::string& path, const std::string& label, Action<const SocialNetwork::Reply&> whenAnswered) {
    SocialNetwork::Current().Get(path, [label, whenAnswered](const SocialNetwork::Reply* reply) {
        if (!reply) return CVLog::LogFormat("{0}: NoResult", label);
        if (!reply->error.empty()) return CVLog::LogFormat("{0}: {1}", label, WithoutAccessToken(reply->error));
        if (reply->cancelled)
            return CVLog::LogFormat("Request for '{0}' Cancelled\n{1}", label, WithoutAccessToken(reply->rawResult));
        CVLog::LogFormat("Request for '{0}' Successful", label);
        whenAnswered(*reply);
    });
}

std::string WithoutAccessToken(std::string text) {
    const auto token = SocialNetwork::Current().CurrentAccessToken();
    // An empty token would be found at each position, and the loop below would insert its mark
    // without end.
    if (!token || token->tokenString.empty()) return text;
    for (size_t at = 0; (at = text.find(token->tokenString, at)) != text.npos;)
        text.replace(at, token->tokenString.size(), "…");
    return text;
}

}  // namespace game
