#include "engine/sound/SoundBank.h"

#include <algorithm>

#include "engine/core/Random.h"

namespace engine {

const SoundBank::Group* SoundBank::Find(std::string_view name) const {
    auto found = std::ranges::find(groups, name, &Group::name);
    return found == groups.end() ? nullptr : &*found;
}

const SoundBank::Entry* SoundBank::PickClip(std::string_view group) const {
    const Group* found = Find(group);
    return found && !found->clips.empty() ? &Random::Pick(found->clips) : nullptr;
}

void SoundBank::Unload() {
    for (Group& group : groups)
        for (Entry& entry : group.clips)
            if (entry.clip) entry.clip->Unload();
}

}  // namespace engine
