#pragma once
// Lets the lights of a chain take turns: each shines in the colour of the next one. Lanterns keep theirs and flicker.

#include "engine/content/ComponentTypes.h"

namespace game {

class LightChain : public engine::Component {
public:
    void OnFrame() override;

protected:
    std::vector<std::string> colors;  // as the model has them
    float seconds = 0.8f;
    float flicker = 0;  // that part of their light comes and goes
    BOOST_DESCRIBE_CLASS(LightChain, (), (), (colors, seconds, flicker), ())

private:
    engine::Color ColorOf(size_t light, size_t now) const;

    size_t turn = 0;
};

}  // namespace game
