#pragma once
// Somebody tells of the house that the player has inherited. Then he chooses his first cat.

#include "game/story/moments/StoryMomentDialogue.h"

namespace game {

class RuredItem;

class StoryMomentIntroInheritedMansion : public StoryMomentDialogue {
public:
    static constexpr auto typeName = "StoryMomentIntroInheritedMansion";

    void TriggerMoment() override;

    BOOST_DESCRIBE_CLASS(StoryMomentIntroInheritedMansion, (StoryMomentDialogue), (), (), ())

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;

private:
    static std::vector<const RuredItem*> Candidates();
    void ShowAdoptedCat();
    void OnAdopted();

    const RuredItem* item = nullptr;
    bool isChoosing = false;
};

}  // namespace game
