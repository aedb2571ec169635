#pragma once
// The player meets a new cat: it waits behind a curtain, shows itself, and moves into the house or into the collection.
// Each cat belongs to the player from the moment in which it is announced. Several come one after the other: the next
// one when the one before has a room, or stays in the collection.

#include <deque>

#include "engine/interface/Image.h"
#include "engine/staging/LivePicture.h"
#include "game/cats/behaviour/AdoptionState.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/ui/panels/Panel.h"

namespace engine {
class Label;
}

namespace game {

class RoomManager;
class RuredButton;

class NewCatPanel : public Panel {
public:
    enum class RevealState { Unknown, Revealed };
    BOOST_DESCRIBE_NESTED_ENUM(RevealState, Unknown, Revealed)
    using NewCatSource = game::NewCatSource;
    using ButtonAddStates = game::ButtonAddStates;
    using CompletionDelegate = engine::Action<>;

    // A new cat stays in the collection, or has moved in.
    static inline engine::PerRun<engine::Event<const CatRecord&>> onCatAddedToCollection;

    // --- For the next cat alone, and before it is announced

    ButtonAddStates OverrideButtonAddStates = ButtonAddStates::None;  // in place of what its finder says
    std::string ForceAddToRoom;                                       // the only room that may be chosen

    // --- Announcing one: a cat of its own, or one of the catalogue

    void ShowWithRured(const CatRecord& kitty, NewCatSource newCatSource, ButtonAddStates buttonAddStates);
    void ShowWithRured(const RuredItem* kitty, NewCatSource newCatSource, ButtonAddStates buttonAddStates);
    // Runs once, when the player has seen to the cat that was announced last.
    void SetCompletionDelegate(CompletionDelegate whenAdopted);

    static bool CanAddToCollection(ButtonAddStates states);
    // Whether any room has a place.
    static bool CanAddToHouse();

    // --- The player's answers

    void OnReveal();
    void OnAdopt();
    void OnAddToHouse();
    void OnAddToCollection(bool showMessage);
    void OnKeep() { OnAddToCollection(true); }
    void OnRenameRured();
    void ShowCollection();

    Doing WhatPlayerDoes() const override { return Doing::MeetingCat; }
    void OnBackPressed() override {}
    void OnCreated() override;
    void OnEnabled() override;
    void OnShow() override;
    void OnFrame() override;
    void OnDisabled() override;
    void OnHide() override;

protected:
    engine::Ref<engine::Image> roomImage;  // what the stage's own camera sees
    engine::Ref<engine::Label> catName, rarityTag, personalityTag, adoptLabel;
    engine::Ref<engine::SceneObject> tags;
    engine::Ref<RuredButton> revealButton, adoptButton, renameButton, addToCollectionButton, collectionButton;
    BOOST_DESCRIBE_CLASS(NewCatPanel, (Panel), (OnReveal, OnAdopt, OnKeep, OnRenameRured, ShowCollection),
                         (roomImage, catName, rarityTag, personalityTag, adoptLabel, tags, revealButton, adoptButton,
                          renameButton, addToCollectionButton, collectionButton),
                         (revealState))

private:
    // What the player does about the first of the cats.
    enum class Phase { None, Meeting, ChoosingRoom };

    void Announce(NewCat cat);
    // Shows the next one; without any, the house goes on.
    void GoOn();
    void ShowNext();
    // Whether the first of the cats lives nowhere yet.
    bool StillNeedsHome() const;
    void UpdateRevealState(RevealState to);
    void UpdateAdoptButton();
    // What one costs the cat, in coins.
    int PriceOfRoom() const;
    // Whether "Adopt" leads into the house, maybe by way of the coin shop.
    bool LeadsHome() const;
    engine::Task Unveil();
    void ShowStage();
    // Also while another screen covers the stage.
    engine::Task LookAfterFirst();

    void OnPanelHidden(Panel& panel);
    // The curtain is shut, and the house is seen again.
    void ChooseRoom();
    void OnMovedIn(RoomManager& room);
    void Keep();
    // Once he looks at the whole house or a room again, and nothing else waits to be read.
    engine::Task TellWhoIsKept();
    bool MayTellWhoIsKept() const;
    void EndMeeting(std::string_view cue);

    std::deque<NewCat> meetings;
    std::vector<CatRecord> kept;  // for later, and the player wasn't told yet
    engine::TaskHandle telling;
    Phase phase = Phase::None;
    RevealState revealState = RevealState::Unknown;
    bool forceAddToCollection = false;  // the player was in the coin shop
    std::shared_ptr<AdoptionState> adoption;
    std::unique_ptr<engine::LivePicture> view;
};

}  // namespace game
