/*
 * Confirms an end at once when the network time was heard, otherwise after a kept wait of one day.
 * An event that goes on again clears the wait.
 */
#include "game/events/CertainEnd.h"

#include "game/netclient/identity/CVNetTime.h"

namespace game {

CertainEnd::CertainEnd(std::string key)
    : firstSeen(std::move(key), [] { return engine::TimeSpan::FromDays(1); }, {.ahead = KeptWait::Form::BeginsAnew}) {}

bool CertainEnd::IsCertain(bool isOver) {
    if (!isOver || CVNetTime::HeardInThisRun()) {
        if (firstSeen.HasBegun()) firstSeen.Clear();
        return isOver;
    }
    if (!firstSeen.HasBegun()) firstSeen.Begin();
    return firstSeen.IsOver();
}

}  // namespace game
