#pragma once
// The hub behind the HUD's "My stuff": from here the player goes to the cats, the finds and the photos. The
// introduction can leave just one way open, and point at it.

#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/RuredButton.h"
#include "game/ui/widgets/TapHand.h"

namespace game {

class CollectableManager;

class MyStuffPanel : public Panel {
public:
    // --- Where its buttons lead

    void OnCollectionSelected() { Leave("CatListPanel"); }
    void OnKeepsakesSelected();
    void OnScrapbookSelected();
    void OnPhotosSelected() { Leave("PhotoAlbumPanel"); }
    void OnActivitiesSelected() { Leave("CatPanel"); }
    void OnAlbumSelected();
    void OnToysSelected() { Leave("ToyPanel"); }
    void OnTreatsSelected();

    // --- For the introduction

    // Leaves this button alone open, and points at it as soon as the panel is seen.
    void ForceCollectionButton() { Force(catCollectionButton.Get()); }
    void ForceKeepsakeButton() { Force(keepsakesButton.Get()); }
    void ReturnToNormal();

    void TryShowHand();
    void KillHand() { tutorialHand.Remove(); }

    void OnShow() override;
    void OnHide() override;

protected:
    // There is no createCatButton yet.
    engine::Ref<RuredButton> catListButton, keepsakesButton, scrapbookButton, catCollectionButton, photoAlbumButton,
        catActivityButton, toysButton, treatsButton, createCatButton, closeButton;

    BOOST_DESCRIBE_CLASS(MyStuffPanel, (Panel),
                         (OnCollectionSelected, OnKeepsakesSelected, OnScrapbookSelected, OnPhotosSelected,
                          OnActivitiesSelected, OnAlbumSelected, OnToysSelected, OnTreatsSelected),
                         (catListButton, keepsakesButton, scrapbookButton, catCollectionButton, photoAlbumButton,
                          catActivityButton, toysButton, treatsButton, createCatButton, closeButton),
                         ())

private:
    std::vector<RuredButton*> AllButtons() const;
    void Force(RuredButton* chosen);
    // While the introduction keeps visitors away, the hub does not wait below the next screen.
    void HideDuringIntroduction();
    void Leave(std::string_view panel);
    void ShowFinds(CollectableManager* finds, std::string_view category);

    TapHand tutorialHand;
    engine::Ref<engine::Box> showHandTarget;  // where the next hand taps
};

}  // namespace game
