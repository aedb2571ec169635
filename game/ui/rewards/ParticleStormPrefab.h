#pragma once
// Lets rewards fly from the middle of the screen as soon as its object appears.

#include "engine/core/Component.h"
#include "engine/data/Fields.h"

namespace game {

class ParticleStormPrefab : public engine::Component {
public:
    enum class StormTypes { Coin, Gem, XP };
    BOOST_DESCRIBE_NESTED_ENUM(StormTypes, Coin, Gem, XP)

    void OnCreated() override;

protected:
    StormTypes stormType = StormTypes::Coin;

    BOOST_DESCRIBE_CLASS(ParticleStormPrefab, (), (), (stormType), ())
};

}  // namespace game
