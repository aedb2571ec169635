/*
 * Keeps a list of what the player is busy with, for others to ask. An entry lasts as long as the
 * shared value that its Occupation holds, so nobody has to sign off.
 */
#include "game/app/attention/Occupation.h"

#include <algorithm>

#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "game/app/attention/NeedsLight.h"

namespace game {

namespace {
// Weak, so that the list itself keeps no occupation going.
engine::PerRun<std::vector<std::weak_ptr<const Doing>>> occupations;
}

Occupation::Occupation(Doing what) : kept(std::make_shared<const Doing>(what)) {
    // Ended entries are cleared only here; the questions below skip them.
    std::erase_if(*occupations, [](const auto& ended) { return ended.expired(); });
    occupations->push_back(kept);
}

std::vector<Doing> Occupation::All() {
    std::vector<Doing> all;
    for (const auto& occupation : *occupations)
        if (const std::shared_ptr<const Doing> what = occupation.lock()) all.push_back(*what);
    return all;
}

bool Occupation::Is(Doing what) {
    return std::ranges::any_of(*occupations, [what](const auto& occupation) {
        const std::shared_ptr<const Doing> one = occupation.lock();
        return one && *one == what;
    });
}

bool NeedsLight() {
    // Finding presents is missing on purpose from these: it needs the house, but not its light.
    constexpr Doing deeds[] = {Doing::Furnishing, Doing::ChoosingRoom, Doing::ChoosingCat, Doing::MeetingCat};
    return std::ranges::any_of(deeds, Occupation::Is);
}

bool Occupation::NeedsHouse() {
    return NeedsLight() || Is(Doing::FindingPresents);
}

bool Occupation::HandsAreFree() {
    // Time that is stopped, slowed or sped up counts as busy too.
    return All().empty() && engine::Time::Scale() == 1;
}

}  // namespace game
