/*
 * Draws a clip by chance from a named group, varies its pitch a little, and unloads a bank's
 * clips.
 */
#include "engine/sound/SoundBank.h"

#include <algorithm>

#include "engine/sound/SoundChance.h"

namespace engine {

std::optional<SoundBank::Choice> SoundBank::PickClip(std::string_view name) {
    const auto group = std::ranges::find(groups, name, &Group::name);
    if (group == groups.end() || group->clips.empty()) return {};
    const size_t count = group->clips.size();
    const bool skipsLast = group->last && count > 2;  // two would merely take turns
    auto chosen = static_cast<size_t>(SoundChance() * static_cast<float>(skipsLast ? count - 1 : count));
    // Steps over the clip played last: of 4 clips with 1 played last, the draws 0, 1, 2 become 0,
    // 2, 3.
    if (skipsLast && chosen >= *group->last) ++chosen;
    group->last = chosen;
    const Entry& entry = group->clips[chosen];
    // With varies at 0.03 the pitch lies between 0.97 and 1.03.
    return Choice{entry.clip, entry.volume, 1 + group->varies * (2 * SoundChance() - 1)};
}

void SoundBank::Unload() {
    for (Group& group : groups)
        for (Entry& entry : group.clips)
            if (entry.clip) entry.clip->Unload();
}

}  // namespace engine
