#pragma once
// What the screen shows: flat pictures on top of the house. It is kept, and drawn only where it has changed. All that a
// list of pictures holds decides on its look, so nothing old can stay behind.

#include <optional>

#include "engine/draw/PictureBatch.h"
#include "engine/draw/stage/KeptPicture.h"

namespace engine {

class ScreenPicture {
public:
    // Shows these pictures from now on. Without a house, all behind them is black.
    void Show(PictureList& pictures, KeptPicture* house, const Target& screen);
    // Draws all that it has just shown once more. Should that ever change a pixel, something has been overlooked.
    void ShowAgain(const Target& screen);
    // A picture of others, with nothing behind them. The screen stays as it is.
    Picture Alone(const PictureList& pictures, const Target& screen);

private:
    // All of it, if it has another size or another house than before.
    PixelParts ChangesBehind(KeptPicture* house, const Target& screen);
    void DrawParts(const std::vector<PixelPart>& parts);

    PictureBatch batch;
    std::optional<TextureTarget> canvas;
    PictureList shown;
    const KeptPicture* shownHouse = nullptr;
};

}  // namespace engine
