/*
 * Counts uses per sprite object, not per name, and owns each sprite while its count is above zero.
 */
#include "game/ui/pictures/TextureCounter.h"

namespace game {

void TextureCounter::IncreaseTextureCount(const SpriteRef& sprite) {
    if (sprite) ++textureCounts[sprite];
}

int TextureCounter::DecreaseTextureCount(const SpriteRef& sprite) {
    const auto found = textureCounts.find(sprite);
    if (found == textureCounts.end()) return -1;
    const int left = --found->second;
    // From 2 to 1 the entry stays; from 1 to 0 it goes, and its reference with it.
    if (left <= 0) textureCounts.erase(found);
    return left;
}

void TextureCounter::ForEach(const NameAndCountDelegate& callback) const {
    for (const auto& [sprite, count] : textureCounts) callback(sprite->Name(), count);
}

}  // namespace game
