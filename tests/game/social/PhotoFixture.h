/*
 * Starts an engine with a folder of its own and the panels for photos, and gives tests the means
 * to run frames, reach parts of a panel and paint a plain picture. Time passes in steps of a
 * thirtieth of a second.
 */
#pragma once
// All screens for photos on one stack, and a folder for the photos.

#include "engine/paint/Png.h"
#include "game/social/photos/PhotoUtils.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/pictures/SpriteManager.h"
#include "tests/engine/interface/InterfaceFixture.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

class PhotoFixture : public testing::Test {
protected:
    explicit PhotoFixture(std::optional<engine::Display::Options> display)
        : engine({.dataFolder = folder.Path(), .display = display}) {
        engine::Templates::Make("managers/SpriteManager");
        MakePanels({"TakePhotoPanel", "PhotoPanel", "EditPhotoPanel", "PhotoAlbumPanel", "PhotoViewerPanel"});
        Frame(2);
    }

    void Frame(int count = 1) {
        while (count-- > 0) engine.Frame(1 / 30.0);
    }
    // Rounded up, so the wait is not cut short: 0.25 seconds are 7.5 frames and become 8.
    void Wait(double seconds) { Frame(static_cast<int>(std::ceil(seconds * 30))); }

    static engine::SceneObject& Part(std::string_view panel, std::string_view path) {
        return PartOf(PanelManager::Instance()->GetPanel(panel)->Object(), path);
    }
    static engine::Bitmap Plain(int width, int height, std::array<uint8_t, 3> color) {
        engine::Bitmap bitmap(width, height);
        // A pixel has four bytes. The fourth is opacity and gets 255, the others repeat the
        // colour.
        for (size_t i = 0; i < bitmap.pixels.size(); ++i) bitmap.pixels[i] = i % 4 == 3 ? 255 : color[i % 4];
        return bitmap;
    }

    // Declared before the engine, which needs its path when it is built. It is also destroyed
    // after the engine.
    TemporaryFolder folder;
    engine::Engine engine;
};

}  // namespace game
