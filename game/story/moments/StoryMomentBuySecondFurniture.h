#pragma once
// The player buys one more piece for the living room, now that he knows the way.

#include "game/story/moments/FurnitureLesson.h"

namespace game {

class StoryMomentBuySecondFurniture : public FurnitureLesson {
public:
    static constexpr auto typeName = "StoryMomentBuySecondFurniture";

    void TriggerMoment() override;

    BOOST_DESCRIBE_CLASS(StoryMomentBuySecondFurniture, (FurnitureLesson), (), (), (dialogue, completeDialogue))

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

private:
    static void HideReminder();
    void OnStoreShown();
    engine::Task Explain();
    void LetHimBuy();
    void OnItemPlaced();

    Pages dialogue, completeDialogue;  // Dive's, in the store and at the end
};

}  // namespace game
