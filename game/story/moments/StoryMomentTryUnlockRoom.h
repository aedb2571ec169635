#pragma once
// The player wants to renovate a room, and learns that cats bring home what is missing. While none can go, he waits
// first: one of those who are out hurries home.

#include "game/story/StoryMoment.h"

namespace game {

class LocationItem;
class RoomManager;

class StoryMomentTryUnlockRoom : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentTryUnlockRoom";

    bool IsUIMoment() const override { return false; }
    // The panel with all that is missing is shown.
    void TriggerMoment() override;

    BOOST_DESCRIBE_CLASS(StoryMomentTryUnlockRoom, (StoryMoment), (), (),
                         (dialogueComponent, waitRequiredDialogue, targetRoom, exploringRuredRoom, forceFreeExploring))

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

    void NameCat();
    // The player had all that the room takes, and has renovated it, or will have soon.
    bool HasWorkBegun() const;

    // --- Can a cat be sent?

    // Or is nobody out who could come home?
    static bool IsReady();
    static std::vector<CatRecord> Explorers(std::string_view location);
    static CatRecord FirstExploringCat();

    // --- What is said

    engine::Task SpeakLater();
    void OnDialogueDone();
    static engine::Task PointAtClose();
    void OnWaitDone();
    engine::Task ShowPanelWhenReady();

    Pages dialogueComponent;     // Dive's; "[CatName]" is who may go
    Pages waitRequiredDialogue;  // while nobody can
    std::string targetRoom, exploringRuredRoom;
    bool forceFreeExploring = false;  // the next trip costs nothing

    Pages dialogueComponentsEditable;
    engine::TaskHandle speaking;
};

}  // namespace game
