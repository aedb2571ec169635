#pragma once
// The player sends a cat to a certain place, and it brings home what the story wants: a new cat, or furniture.

#include "game/story/moments/MapLesson.h"

namespace game {

class StoryMomentForceExplore : public MapLesson {
public:
    static constexpr auto typeName = "StoryMomentForceExplore";

    bool IsUIMoment() const override { return true; }
    void TriggerMoment() override { Complete(); }

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void SetReminder() override {}
    void TriggerComplete() override;

    DialogueComponent dialogueComponent;  // Dive's
    std::string forcedLocation;
    bool forcedCat = false;         // somebody whom nobody has met yet
    std::string forcedFurnitureId;  // empty for none
    std::string forceRoomSelectionRoom;
    bool forceAddToHouse = false;
    bool focusOnRoom = true;
    BOOST_DESCRIBE_CLASS(StoryMomentForceExplore, (MapLesson), (),
                         (dialogueComponent, forcedLocation, forcedCat, forcedFurnitureId, forceRoomSelectionRoom,
                          forceAddToHouse, focusOnRoom),
                         ())

private:
    void ForceFinds() const;
    void LeadToMap();
    void OnPanelHidden(Panel& panel) override;
    engine::Task ForceRush();
};

}  // namespace game
