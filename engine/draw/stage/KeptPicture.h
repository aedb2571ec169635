#pragma once
// The last picture that somebody saw of a stage. The next one takes over from it what looks the same.

#include <optional>

#include "engine/draw/Target.h"
#include "engine/draw/stage/Backdrop.h"
#include "engine/draw/stage/Sight.h"

namespace engine {

class KeptPicture {
public:
    KeptPicture(const Light& light, int width, int height);

    const TextureTarget& Canvas() const { return canvas; }
    bool HasSize(int width, int height) const;
    // Where it has changed since somebody asked last.
    PixelParts TakeChanges();

private:
    friend class Renderer;

    // What has to be drawn now. While nobody sees the picture, that is an eighth of it or less, and more the next time.
    PixelParts TakeUndrawn(bool isCovered);

    Sight sight;
    TextureTarget drawn, canvas;       // as it was drawn, and with smooth edges
    std::optional<Backdrop> backdrop;  // made when it is first needed
    PixelParts oldBackdrop;            // where it doesn't show what rests now
    PixelParts newAtRest;              // where all is drawn directly the next time
    int looksFromHere = 0;             // since it was last seen from elsewhere, or covered
    int roughRows = 0;                 // of the canvas, the lowest: there it still shows what was drawn
    PixelParts changes;
    PixelParts undrawn;  // where it no longer shows what the sight does
    int nextStrip = 0;
};

}  // namespace engine
