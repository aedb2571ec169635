#pragma once
// One function for each message that the game sends. It returns the payload of the reply, null for none.

#include "backend/Call.h"

namespace backend {

Json Connect(const Call& call);
Json GetConfiguration(const Call& call);

// Who is playing.
Json AnswerUserRequest(const Call& call);
Json LinkFacebook(const Call& call);
Json SetLocale(const Call& call);
Json FindUsers(const Call& call);

// How far they have come.
Json LoadUserData(const Call& call);
Json SaveUserData(const Call& call);

// The weekly challenge.
Json GetEvents(const Call& call);
Json AnswerLeaderboardRequest(const Call& call);

// What players tell, and what they are given.
Json TakeReport(const Call& call);
Json TakeSupportTicket(const Call& call);
Json RedeemCode(const Call& call);

}  // namespace backend
