#pragma once
// What a cat has in its paws, and what flies about it, during a part of its animation: a biscuit, a puff, some notes.
// It moves in time with the cat, and is gone when that does something else.

#include "engine/animation/StateHook.h"
#include "engine/core/SceneObject.h"

namespace game {

class CatPlaythings : public engine::StateHook {
public:
    CatPlaythings() = default;
    CatPlaythings(const CatPlaythings& other) : things(other.things), turnWithCat(other.turnWithCat) {}
    ~CatPlaythings() override { PutAway(); }

    void OnEnter(engine::Animator& animator) override;
    void OnUpdate(engine::Animator& animator) override;
    void OnLeave(engine::Animator&) override { PutAway(); }

    // A template of content/playthings. Its "Thing" is what the piece of furniture gives to the cat.
    std::string things;
    bool turnWithCat = true;  // also when that turns to the player; what belongs to the furniture doesn't
    BOOST_DESCRIBE_CLASS(CatPlaythings, (), (things, turnWithCat), (), ())

private:
    void PutAway();

    engine::Ref<engine::SceneObject> shown;
};

}  // namespace game
