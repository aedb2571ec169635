#pragma once
// The cat brings all that the garden needs. It may hurry.

#include "game/story/moments/StoryMomentRushExploration.h"

namespace game {

class StoryMomentRoomRenovationRushExploration : public StoryMomentRushExploration {
public:
    static constexpr auto typeName = "StoryMomentRoomRenovationRushExploration";

    struct Material {
        std::string hardware;  // its key
        int32_t amount = 1;
        static constexpr auto required = {"hardware"};
        BOOST_DESCRIBE_CLASS(Material, (), (hardware, amount), (), ())
    };

    void TriggerMoment() override {}

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;
    void OnPanelHidden(Panel& panel) override;

    std::vector<Material> forcedRewards;
    BOOST_DESCRIBE_CLASS(StoryMomentRoomRenovationRushExploration, (StoryMomentRushExploration), (), (forcedRewards),
                         ())

private:
    // When no cat can bring it.
    void GiveMaterial(bool onlyMissing) const;
    std::shared_ptr<Finds> ForcedExplorationRewards() const;
    engine::Task TellSoon();
};

}  // namespace game
