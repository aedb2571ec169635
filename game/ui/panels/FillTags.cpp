/*
 * Replaces known keys in one pass from left to right.
 */
#include "game/ui/panels/FillTags.h"

namespace game {

std::string FillTags(std::string_view text, const std::vector<Translation::KeyWordReplacement>& tags) {
    std::string filled;
    while (!text.empty()) {
        // An empty key would match everywhere and use up no text, so the loop would never end.
        const auto tag = std::find_if(tags.begin(), tags.end(),
                                      [&](auto& known) { return !known.key.empty() && text.starts_with(known.key); });
        filled += tag == tags.end() ? std::string(text.substr(0, 1)) : tag->value;
        text.remove_prefix(tag == tags.end() ? 1 : tag->key.size());
    }
    return filled;
}

}  // namespace game
