#pragma once
// The places for chests beside the house, with the time until the next round. It opens from the chest there, and closes
// by itself.

#include <optional>

#include "engine/interface/Label.h"

namespace game {

class ChestHud : public engine::Component {
public:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::Label> resetTime;
    BOOST_DESCRIBE_CLASS(ChestHud, (), (), (resetTime), ())

private:
    std::optional<double> closes;  // in real time, once it is open
};

}  // namespace game
