#pragma once
// The first picture: the game's name on the roof of a doll's house. It shows how far the start has come: letter by
// letter the name falls into place, and one by one the cats come home.

#include "engine/interface/Canvas.h"
#include "engine/staging/Camera.h"

namespace game {

class TitleScreen : public engine::Component {
public:
    // How far the start has come, from 0 to 1. The picture follows at its own pace, and nobody needs to wait for it.
    void ShowProgress(float part);
    // The player goes into the house, and the camera a little way along.
    void Enter();

    void OnFirstFrame() override;
    void OnAfterFrame() override;

protected:
    using Things = std::vector<engine::Ref<engine::SceneObject>>;

    engine::Ref<engine::Camera> camera;
    engine::Ref<engine::Canvas> screen;
    engine::Ref<engine::SceneObject> wool;  // rolls along the loading bar
    // The letters come all the way along, the neighbours at even parts of it, and the cats when all is ready.
    Things letters, neighbours, cats;

    BOOST_DESCRIBE_CLASS(TitleScreen, (), (), (camera, screen, wool, letters, neighbours, cats), ())

private:
    // Lets one after the other appear, `pause` seconds apart: the first once the start has come to `first`, each other
    // `step` later.
    engine::Task LetIn(const Things& things, float first, float step, float pause);

    float progress = 0;
    float closeness = 1;
};

}  // namespace game
