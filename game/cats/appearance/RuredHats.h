#pragma once

#include "engine/content/ComponentTypes.h"

namespace game {

// The hat that a cat wears. Its object carries the model on the cat's head.
class RuredHats : public engine::Component {
public:
    // With its payoff it grows onto the head, and glitters.
    void ShowHat(const std::string& hatId, bool showPayoff);
    void HideHats();

    // The model of a hat; empty for none, and for one that only a newer version of the game knows.
    static std::string ModelOf(const std::string& hatId);

protected:
    std::string spawnParticle;  // a template
    BOOST_DESCRIBE_CLASS(RuredHats, (), (), (spawnParticle), ())

private:
    engine::Task Glitter();

    engine::Ref<engine::SceneObject> glitter;
};

}  // namespace game
