#pragma once
// A button over a cat: a tap on it chooses that cat, for what its picture shows. Kinds of it say which picture that is.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Action.h"

namespace game {

class ManagedImage;
class RuredController;

class CatChoice : public engine::Component {
public:
    using SelectedDelegate = engine::Action<RuredController*>;

    // Runs once, with the cat.
    void SetSelectedDelegate(SelectedDelegate delegate) { selectedDelegate = std::move(delegate); }
    // The camera comes close to the cat then.
    void OnChosen();

protected:
    engine::Ref<ManagedImage> picture;
    BOOST_DESCRIBE_CLASS(CatChoice, (), (OnChosen), (picture), ())

private:
    SelectedDelegate selectedDelegate;
};

}  // namespace game
