#pragma once
// Makes new common cats: their look, name, likes and id. The house has one.

#include "engine/content/ComponentTypes.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/appearance/RuredComponent.h"

namespace game {

class RuredGenerator : public engine::Component {
public:
    // The newest one; none without a house.
    static RuredGenerator* Instance() { return instance->Get(); }

    // A cat that never was before. It joins the player's collection, and sits for its portrait if that is wanted.
    CatRecord GenerateNewRuredAttributes(Gender gender, const std::string& roomNumber, bool savePhoto);
    // From content/cats/components.json. Tests may put others in their place.
    RuredComponents components;

    void OnCreated() override;

private:
    void DrawLook(CustomRuredAttributes& cat) const;
    std::string NextId();

    static inline engine::PerRun<engine::Ref<RuredGenerator>> instance;

    BOOST_DESCRIBE_CLASS(RuredGenerator, (), (), (), ())
};

}  // namespace game
