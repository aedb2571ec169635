#pragma once

#include "engine/content/ComponentTypes.h"

namespace game {

// Hangs below a cat that the player holds over furniture, and says whether the cat can be dropped there.
class DropIndicator : public engine::Component {
public:
    void ShowDrop() { Show(true); }
    void ShowNoDrop() { Show(false); }

protected:
    engine::Ref<engine::SceneObject> drop, noDrop;
    BOOST_DESCRIBE_CLASS(DropIndicator, (), (), (drop, noDrop), ())

private:
    void Show(bool possible) {
        drop->SetActive(possible);
        noDrop->SetActive(!possible);
    }
};

}  // namespace game
