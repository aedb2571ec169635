#pragma once
// What it takes to show the house: all looks, the stage with its figures, and who draws it.

#include "engine/draw/model/Looks.h"
#include "engine/draw/stage/Renderer.h"
#include "engine/staging/Camera.h"
#include "engine/staging/PortraitAlbum.h"

namespace engine {

struct Theatre {
    // Smooth edges are for players' eyes, and take time.
    Theatre(const std::string& looksFolder, bool smoothEdges, std::filesystem::path albumFolder = {})
        : looks(looksFolder), renderer(looks.HouseLight(), smoothEdges ? 4 : 0), album(std::move(albumFolder)) {}

    // Draws what the main camera sees for a screen of that size, and before that the pictures that others take. Returns
    // the former, if there is one. While something hides a scene that was never seen, it gets ready bit by bit, and is
    // not drawn after that.
    KeptPicture* Draw(const Target& screen, bool hidden = false);
    // What the main camera saw last.
    KeptPicture* LastSeen() const { return seen.get(); }

    // A picture of another stage, with smooth edges.
    Bitmap TakePicture(const Stage& of, const View& view, int width, int height);

    // The looks, also where nothing is drawn: the start's checks need them there.
    static const Looks& KnownLooks();
    // Fails at a place of content that names a model or a coat which no look has.
    static void NeedModel(const std::string& model, const std::string& coat, const Json& row, const Place& place);

    Looks looks;
    Stage stage;
    Renderer renderer;
    PortraitAlbum album;

private:
    std::unique_ptr<KeptPicture> seen;  // by the main camera
    Ref<Camera> covered, ready;         // whose scene lay below a cover last, and whose has come with all there was
};

}  // namespace engine
