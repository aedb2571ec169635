#pragma once
// A cat of the list of all that live in the house, and the way to it.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Action.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/ui/widgets/RuredButton.h"

namespace engine {
class Label;
}

namespace game {

class ManagedImage;

class CatListCell : public engine::Component {
public:
    void Configure(const CatRecord& cat);
    // Runs before the player is taken to the cat.
    void SetFindDelegate(engine::Action<> delegate) { findDelegate = std::move(delegate); }
    void OnFind();

protected:
    engine::Ref<ManagedImage> catImage;
    engine::Ref<engine::Label> catName;
    engine::Ref<RuredButton> findButton;
    engine::Ref<engine::SceneObject> exploreImage;
    BOOST_DESCRIBE_CLASS(CatListCell, (), (OnFind), (catImage, catName, findButton, exploreImage), ())

private:
    CatRecord attributes;
    engine::Action<> findDelegate;
};

}  // namespace game
