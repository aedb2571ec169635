#pragma once
// A cat of the living room jumps onto furniture by itself, the camera follows it, and Dive says something about that.

#include "game/story/StoryMoment.h"

namespace game {

class FurnitureItem;
class RuredController;

class StoryMomentDiveUseFurniture : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentDiveUseFurniture";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override;

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void SetReminder() override {}

    Pages dialogue;
    int catIndex = 0;               // in the room, where there is no such cat
    std::string catId;              // see CatSelector.h
    std::string targetFurnitureId;  // or else the first piece
    float dialogueDelay = 2;        // seconds of real time
    BOOST_DESCRIBE_CLASS(StoryMomentDiveUseFurniture, (StoryMoment), (),
                         (dialogue, catIndex, catId, targetFurnitureId, dialogueDelay), ())

private:
    static engine::Task StayThere(engine::Ref<RuredController> cat);
    static engine::Task Use(engine::Ref<RuredController> cat, engine::Ref<FurnitureItem> item);
    engine::Task SpeakLater();
};

}  // namespace game
