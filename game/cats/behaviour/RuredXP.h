#pragma once

#include "engine/content/ComponentTypes.h"
#include "engine/core/Event.h"

namespace engine {
class Group;
class Label;
}  // namespace engine

namespace game {

// Floats over a cat and shows what its play has just earned, for two seconds and a half.
class RuredXP : public engine::Component {
public:
    void SetAmounts(int xp, int coins);
    // The cat has a treat, which makes it earn more.
    void HasTreatBonus(bool bonus);
    // Over its cat.
    void FloatAt(const engine::Vector3& newPlace) { place = newPlace; }
    // Appears within so many seconds, and goes by itself.
    void Animate(float duration);

    engine::Event<> onHide;

    void OnAfterFrame() override;

protected:
    engine::Ref<engine::SceneObject> star, coin;  // each with its amount, and gone without one
    engine::Ref<engine::Label> xpGain, coinGain;
    engine::Ref<engine::SceneObject> fireworks, bonus;
    engine::Ref<engine::Group> group;
    BOOST_DESCRIBE_CLASS(RuredXP, (), (), (star, coin, xpGain, coinGain, fireworks, bonus, group), ())

private:
    engine::Task Show(float duration);

    std::optional<engine::Vector3> place;  // over its cat
};

}  // namespace game
