#pragma once
// A button over a cat: a tap on it chooses that cat, for what its picture shows. Kinds of it say which picture that is.
// Where cats lie close together, their buttons move apart.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Action.h"
#include "engine/core/PerRun.h"
#include "engine/interface/Box.h"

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

    // The cat whose button a finger just missed, by so many pixels at most; none where no button is near.
    static RuredController* CatBeside(const engine::Vector2& finger, float reach);

    void OnEnabled() override { all->push_back(this); }
    void OnDisabled() override { std::erase(*all, this); }
    void OnAfterFrame() override;

protected:
    engine::Ref<engine::Box> button;
    engine::Ref<ManagedImage> picture;
    BOOST_DESCRIBE_CLASS(CatChoice, (), (OnChosen), (button, picture), ())

private:
    static inline engine::PerRun<std::vector<CatChoice*>> all;

    SelectedDelegate selectedDelegate;
};

}  // namespace game
