#pragma once
// How often each picture is in use. The last one to give it back removes it from memory.

#include <functional>
#include <map>

#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

class TextureCounter {
public:
    using NameAndCountDelegate = std::function<void(const std::string& name, int count)>;

    void IncreaseTextureCount(const SpriteRef& sprite);
    // How many uses are left; -1 for a picture that it does not hold.
    int DecreaseTextureCount(const SpriteRef& sprite);
    void ForEach(const NameAndCountDelegate& callback) const;

private:
    std::map<SpriteRef, int> textureCounts;
};

}  // namespace game
