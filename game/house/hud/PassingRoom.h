#pragma once
// Where words in passing may stand: at the top of the house, below a hint of the story, and beside what is on offer.

#include "engine/content/ComponentTypes.h"
#include "engine/interface/Box.h"

namespace game {

class PassingRoom : public engine::Component {
public:
    static constexpr auto needs = {"bubble"};

    void OnCreated() override { OnFrame(); }
    void OnFrame() override;

protected:
    engine::Ref<engine::Box> bubble;
    BOOST_DESCRIBE_CLASS(PassingRoom, (), (), (bubble), ())

private:
    float top = 92;  // as that of the hints. Who reads isn't disturbed once a hint has gone.
};

}  // namespace game
