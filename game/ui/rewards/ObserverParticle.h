#pragma once
// Lets sparks fly up whenever a number changes, such as the player's coins.

#include "engine/interface/Particles.h"
#include "game/app/persist/Observable.h"

namespace game {

class ObserverParticle : public engine::Component {
public:
    void OnFirstFrame() override;

protected:
    std::string target;         // the number's name, as Observable::Find takes it
    bool increaseOnly = false;  // not when the number becomes less
    std::vector<engine::Ref<engine::Particles>> particles;
    int count = 6;  // of sparks, in each of them

    BOOST_DESCRIBE_CLASS(ObserverParticle, (), (), (target, increaseOnly, particles, count), ())

private:
    void OnValueChanged();

    Observable<int>* observable = nullptr;
    int prevValue = 0;
};

}  // namespace game
