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
    // In seconds of real time.
    void CloseAfter(float seconds);

    void OnEnabled() override;

protected:
    engine::Ref<engine::Label> level;
    BOOST_DESCRIBE_CLASS(RuredLevel, (), (), (level), ())

private:
    engine::Task Close(float delay);

    // In real time. Other things over the cat may hide it meanwhile.
    std::optional<double> closesAt;
};

}  // namespace game
