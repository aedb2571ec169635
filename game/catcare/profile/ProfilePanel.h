#pragma once
// All about one cat: its portrait, what it likes, and how far it has come. Here the player lets a visitor stay. Who is
// still a visitor when this closes by itself goes on its way.

#include "game/cats/CustomRuredAttributes.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/TapHand.h"

namespace engine {
class Label;
}

namespace game {

class InventoryCatCollectionBonusView;
class LevelProgress;
class ManagedImage;
class RoomManager;
class RuredButton;

class ProfilePanel : public Panel {
public:
    using ProfilePanelOpenedDelegate = engine::Action<>;

    // A visitor stays, in the house or in the collection.
    static inline engine::PerRun<engine::Event<const CatRecord&>> onCatAddedToCollection;

    // As a modal panel it lies above all others; else stories can still be told over it.
    void ConfigureRured(const CatRecord& kitty, bool showAsModal);
    // Runs once, when it shows next.
    void SetOpenDelegate(ProfilePanelOpenedDelegate whenOpened) { openedDelegate = std::move(whenOpened); }

    // --- What the player does

    void OnInfoSelected();  // another name
    void OnAddToCollection();
    void OnAddToHome();
    void ClosePressed();

    // --- For the introduction, which teaches to let a cat stay

    void LockClose();
    void ForceAddToCollection() { Force(*addToCollection); }
    void ForceAddToHouse() { Force(*addToHome); }
    // True lets the player rename the cat.
    void LockRuredInfo(bool unlock);
    void ReturnToNormal();

    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::Label> title, rarityLabel, addToHomeText;
    engine::Ref<ManagedImage> catImage, profileBadge;
    std::string profilePrefab;  // a template
    engine::Ref<engine::SceneObject> profileScrollParent;
    engine::Ref<RuredButton> infoButton, addToCollection, addToHome, closeButton;
    engine::Ref<LevelProgress> levelProgress;
    engine::Ref<InventoryCatCollectionBonusView> multipliersView;  // its treat and its hat
    BOOST_DESCRIBE_CLASS(ProfilePanel, (Panel), (OnInfoSelected, OnAddToCollection, OnAddToHome, ClosePressed),
                         (title, rarityLabel, addToHomeText, catImage, profileBadge, profilePrefab, profileScrollParent,
                          infoButton, addToCollection, addToHome, closeButton, levelProgress, multipliersView),
                         (locked))

private:
    void ShowButtons(bool modal);
    void AddTraits();
    void ClearTraits();
    void Force(RuredButton& button);
    void OnMovedIn(RoomManager& room);
    // All that follows when a visitor stays.
    void Accept(const char* mode, const char* cue);
    void ShowCollection() const;

    CatRecord attributes;
    ProfilePanelOpenedDelegate openedDelegate;
    TapHand tutorialHand;
    int placeCatCost = 0;  // as the player saw it
    bool locked = false, visits = false;
};

}  // namespace game
