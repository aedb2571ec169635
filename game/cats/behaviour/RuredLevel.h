#pragma once

#include <optional>

#include "engine/content/ComponentTypes.h"

namespace engine {
class Animator;
class Label;
}  // namespace engine

namespace game {

// Floats over a cat and shows its level.
class RuredLevel : public engine::Component {
public:
    void SetLevel(int to);
    // Goes by itself after so many seconds of real time, or stays until it is hidden.
    void Configure(bool hidesItself, float secondsTillHide);
    // Closes, or is gone at once.
    void HideMenu(bool forceClose);

    void OnEnabled() override;

protected:
    engine::Ref<engine::Label> level;
    BOOST_DESCRIBE_CLASS(RuredLevel, (), (), (level), ())

private:
    engine::Task Hide(float delay);

    // In real time, when it goes. Other things over the cat may hide it meanwhile.
    std::optional<double> hidesAt;
};

}  // namespace game
