#pragma once
// The little theatre round a new cat. Its colours tell how rare the cat is, before anybody has said so.

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "game/cats/Rarity.h"

namespace engine {
class ModelView;
}

namespace game {

class CurtainStage : public engine::Component {
public:
    // None outside the house.
    static CurtainStage* Instance() { return instance->Get(); }

    // Closes the curtain before a cat of this kind, until it opens.
    void Prepare(Rarity rarity);
    void Open();
    // The meeting is over.
    void Shut();
    // The curtain opens at once, before somebody who has known the cat for long, on a screen of that shape.
    void OpenFor(Rarity rarity, float widthByHeight);
    // Puts the drapes at the edges of a picture of that shape.
    void Frame(float widthByHeight);

    void OnCreated() override { *instance = this; }

protected:
    engine::Ref<engine::ModelView> drum, back;
    engine::Ref<engine::SceneObject> leftDrape, rightDrape, curtain;
    std::vector<engine::Ref<engine::SceneObject>> hall;  // what stands and hangs round the podium
    BOOST_DESCRIBE_CLASS(CurtainStage, (), (), (drum, back, leftDrape, rightDrape, curtain, hall), ())

private:
    // All but the podium, which stays as large as its cat.
    void Enlarge(float by);
    // The edge of the picture is so far from its middle.
    void PlaceDrapes(float edge);

    float larger = 1;
    static inline engine::PerRun<engine::Ref<CurtainStage>> instance;
};

}  // namespace game
