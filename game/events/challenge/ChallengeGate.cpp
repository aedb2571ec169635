/*
 * Admits one request to the back end at a time and holds back those that were of no use lately.
 * Pass notes the request as running, and Open must follow its answer, or the gate stays shut.
 */
#include "game/events/challenge/ChallengeGate.h"

#include "engine/core/Time.h"
#include "game/events/challenge/RuredAdventuresManager.h"

namespace game {

using namespace engine;

bool ChallengeGate::Pass(Call call, bool challengeEnded) {
    if (!RuredAdventuresManager::IsCVNetAvailable())
        return Refuse(Format("CVNet not available. Delaying server query: {0}", call));
    if (asked) return Refuse(Format("Unable to log request '{0}' until current request '{1}' complete", call, *asked));
    // A rest holds for one call and one state of the challenge, so its end lets the same call
    // through at once.
    if (Time::Uptime() < rests[{call, challengeEnded}])
        return Refuse(Format("'{0}' has changed nothing. It is asked again in a minute", call));
    // Forgotten on a pass, so that the same reason is logged again if it returns later.
    lastRefusal.clear();
    asked = call;
    return true;
}

void ChallengeGate::Open(bool challengeEnded, bool hasChanged) {
    if (asked && !hasChanged) rests[{*asked, challengeEnded}] = Time::Uptime() + TimeSpan::FromMinutes(1);
    asked.reset();
}

// The states ask again in each frame: one line tells it all.
bool ChallengeGate::Refuse(const std::string& reason) {
    if (std::exchange(lastRefusal, reason) != reason) RuredAdventuresManager::Log(reason);
    return false;
}

}  // namespace game
