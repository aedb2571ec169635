#pragma once
// The places for chests beside the house, with the time until the next round. It opens from the chest there, and closes
// by itself.

#include "engine/interface/Label.h"

namespace game {

class ChestHud : public engine::Component {
public:
    // For some seconds from now on.
    void StayOpen();

    void OnCreated() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::Label> resetTime;
    BOOST_DESCRIBE_CLASS(ChestHud, (), (), (resetTime), ())

private:
    double closes = 0;  // in real time: also while photos are taken, and nobody sees it
};

}  // namespace game
