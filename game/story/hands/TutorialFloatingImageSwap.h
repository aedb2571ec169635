#pragma once
// A hint that floats in the house, such as two fingers that pinch: some pictures in turn.

#include "engine/content/ComponentTypes.h"
#include "engine/interface/Image.h"

namespace game {

class TutorialFloatingImageSwap : public engine::Component {
public:
    // Goes softly, and for good.
    void Hide();

    void OnCreated() override;
    void OnFrame() override;

protected:
    std::vector<std::shared_ptr<const engine::Sprite>> sprites;
    float swapTime = 1;  // seconds of game time for each
    engine::Ref<engine::Image> image;
    BOOST_DESCRIBE_CLASS(TutorialFloatingImageSwap, (), (Hide), (sprites, swapTime, image), (currentImage))

private:
    void Show();
    engine::Task DestroyLater();

    float waitTime = 0;
    int currentImage = 0;
};

}  // namespace game
