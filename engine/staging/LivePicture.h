#pragma once
// What another camera than the player's sees, as a picture for the interface. It is brought up to date in every frame,
// for as long as somebody holds it:
//
//     view = std::make_unique<LivePicture>(*stageCamera, 1200, 800);
//     image->Show(view->Shown());

#include <memory>
#include <vector>

#include "engine/draw/stage/KeptPicture.h"
#include "engine/interface/Sprite.h"
#include "engine/staging/Camera.h"

namespace engine {

class LivePicture {
public:
    // Only where something is drawn. The size is in pixels.
    LivePicture(Camera& camera, int width, int height);
    ~LivePicture();
    LivePicture(const LivePicture&) = delete;

    bool HasSize(int width, int height) const { return picture.HasSize(width, height); }
    const std::shared_ptr<const Sprite>& Shown() const { return sprite; }

    // Whether it hides the whole screen. What the player's camera sees is not drawn then.
    bool fillsScreen = false;

    // --- For the theatre

    static const std::vector<LivePicture*>& All();
    Camera* From() const { return camera.Get(); }
    KeptPicture& Kept() { return picture; }

private:
    Ref<Camera> camera;
    KeptPicture picture;
    std::shared_ptr<const Sprite> sprite;
};

}  // namespace engine
