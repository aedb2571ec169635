#pragma once
// Lets the lights of a chain take turns: each shines in the colour of the next one.

#include "engine/content/ComponentTypes.h"

namespace game {

class LightChain : public engine::Component {
public:
    void OnFrame() override;

protected:
    std::vector<std::string> colors;  // as the model has them
    float seconds = 0.8f;
    BOOST_DESCRIBE_CLASS(LightChain, (), (), (colors, seconds), ())

private:
    size_t turn = 0;
};

}  // namespace game
