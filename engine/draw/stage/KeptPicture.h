#pragma once
// The last picture that somebody saw of a stage. The next one takes over from it what looks the same.

#include <optional>

#include "engine/draw/Target.h"
#include "engine/draw/stage/Sight.h"

namespace engine {

class KeptPicture {
public:
    KeptPicture(const Light& light, int width, int height) : sight(light), canvas(width, height) {}

    const TextureTarget& Canvas() const { return canvas; }
    bool HasSize(int width, int height) const;
    // Puts it on a target of the same size.
    void CopyTo(const Target& target) const { Target(canvas).CopyTo(target); }

private:
    friend class Renderer;

    Sight sight;
    TextureTarget canvas;
    std::optional<TextureTarget> rough;  // the same before its edges were smoothed, if they are
    int rowsToSmooth = 0;                // from the bottom on: there it still shows the rough one
};

}  // namespace engine
