// A cat's profile, its name, and how a visitor stays.

#include "game/catcare/profile/ProfilePanel.h"

#include "engine/interface/Label.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/catcare/profile/NamePanel.h"
#include "game/cats/CatLevelManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/appearance/CatPortraits.h"
#include "game/cats/appearance/RuredGenerator.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/economy/AddCatToHouseCost.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/RuredButton.h"
#include "tests/TemporaryFolder.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {

ProfilePanel& Profile() {
    return PanelOf<ProfilePanel>();
}

// Pictures are drawn without entering the house, so the managers are made here. RuredManager has
// to exist before the last line, which asks it for R0006. The caller gets a record that it may
// change to suit its picture.
CatRecord PicturedCat() {
    for (const char* name : {"RuredManager", "CatLevelManager", "PlayerKitties"})
        Templates::Make("managers/" + std::string(name));
    return CustomRuredAttributes::FromTemplate(*RuredManager::Instance()->GetRuredItem("R0006")->Attributes());
}

const PanelPicture visitorsProfile("ProfilePanel", [] {
    // Its portrait is a file.
    static const TemporaryFolder portraits;
    // The data folder is put in place before CatPortraits is created, and portraits is static, so
    // the folder is still there after the lambda has returned.
    Engine::Current().files = std::make_unique<DataFolder>(portraits.Path());
    PicturedCat();
    SceneObject::Create("CatPortraits").Add<CatPortraits>();
    const CatRecord cat = Templates::Make("managers/RuredGenerator")
                              .Get<RuredGenerator>()
                              ->GenerateNewRuredAttributes(Gender::Female, "", true);
    cat->rarity = Rarity::Common;
    cat->isVisiting = true;
    PlayerCurrency::Instance()->Coins() = 5000;
    Profile().ConfigureRured(cat, false);
});
const PanelPicture ownCatsProfile("ProfilePanel, own cat", [] {
    const CatRecord cat = PicturedCat();
    cat->owned = true;
    cat->levelXP = 8;
    cat->SetTreat("Cookie", 0);
    Profile().ConfigureRured(cat, false);
});
const PanelPicture naming("NamePanel", [] { PanelOf<NamePanel>().Configure(PicturedCat()); });

}  // namespace

// Enters the house with 500 coins and writes down what is reported: added counts the cats that
// came to stay, cues holds the story cues, and modes holds the way in which each visitor was kept.
class ProfilePanelTest : public HouseFixture {
protected:
    ProfilePanelTest() {
        EnterHome();
        Wait(1);
        PlayerCurrency::Instance()->Coins() = 500;
        ProfilePanel::onCatAddedToCollection->Add([this](const CatRecord&) { ++added; });
        onStoryCue->Add([this](std::string_view cue) { cues.emplace_back(cue); });
        CVAnalytics::onEvent->Add([this](const std::string& event, const CVAnalytics::Details& details) {
            // Only the value of the first detail is read, which the tests expect to be collection
            // or home.
            if (event == "cat_keep_accepted") modes.push_back(details.at(0).second.Text());
        });
    }

    static PlayerKitties& Cats() { return *PlayerKitties::Instance(); }
    static NamePanel& Names() { return PanelOf<NamePanel>(); }

    // Goes the whole way from the spawner to an open profile. front() needs a visitor to be there,
    // which is why a second passes first, and it is sure to be the new cat only while no other one
    // is visiting.
    CatRecord LetAStrayIn() {
        RuredSpawner::Instance()->AddCat(false, true);
        Wait(1);
        const CatRecord visitor = HouseCats::GetVisitingCats().front();
        hudFeatures->showProfile(visitor);
        Wait(1);
        return visitor;
    }

    int added = 0;
    std::vector<std::string> modes, cues;
};

// Closing a visitor's profile is an answer: the cat joins the collection, leaves the rooms, and
// the lock on visits is lifted. The album is opened on Dive beforehand, so that its selection has
// to move to the new cat.
TEST_F(ProfilePanelTest, AVisitorStaysWhenThePlayerClosesItsProfile) {
    auto& collection = PanelOf<InventoryCatCollectionPanel>();
    collection.ShowWithRured(Cats().Dive());
    collection.Hide();
    Wait(1);
    const CatRecord cat = LetAStrayIn();
    Profile().ClosePressed();
    Wait(1);
    EXPECT_TRUE(cat->IsInCollection());
    EXPECT_FALSE(cat->isVisiting);
    EXPECT_EQ(Cats().GetRured(cat->catId), cat);
    EXPECT_FALSE(HouseCats::FindCatInRooms(cat->catId));
    EXPECT_EQ(collection.SelectedRured(), cat);
    EXPECT_EQ(modes, std::vector<std::string>{"collection"});
    EXPECT_EQ(added, 1);
    EXPECT_THAT(cues, testing::Contains("AddVisitingCatToCollection"));
    EXPECT_FALSE(storyLocks->lockCatVisits);
}

TEST_F(ProfilePanelTest, WhatTheStoryLocksForTheNextLessonStaysLocked) {
    LetAStrayIn();
    HUDPanel& hud = PanelOf<HUDPanel>();
    // The listener locks the buttons when the cue for the kept cat sounds. The profile closes as
    // well, and closing it must not undo that lock.
    onStoryCue->Add([&](std::string_view) { hud.LockButtons(HUDPanel::AllButtons()); });
    Profile().OnAddToCollection();
    Wait(1);
    EXPECT_FALSE(Profile().Object().ActiveSelf());
    EXPECT_FALSE(hud.Button(HUDPanel::Buttons::Map)->Interactable());
}

// One visitor is reported twice, on its arrival and again when it is kept, so met goes from 0 to 1
// to 2. Looking at a cat that has long been there adds nothing.
TEST_F(ProfilePanelTest, AStrayCountsAsItComesAndAsItStays) {
    int met = 0;
    rewardFeatures->newCatMet = [&](const CatRecord&) { ++met; };
    LetAStrayIn();
    EXPECT_EQ(met, 1);
    Profile().ClosePressed();
    Wait(1);
    EXPECT_EQ(met, 2);
    hudFeatures->showProfile(Cats().GetRured("S0000"));
    Wait(1);
    Profile().ClosePressed();
    Wait(1);
    EXPECT_EQ(met, 2) << "Dive is an old friend";
}

TEST_F(ProfilePanelTest, AVisitorGoesWhenItsProfileIsHiddenOtherwise) {
    const CatRecord cat = LetAStrayIn();
    // Hide() differs from ClosePressed(): nobody has decided for the cat, so it leaves both the
    // rooms and the player's cats. The lock on visits has to go all the same, or it would outlast
    // the visitor.
    Profile().Hide();
    Wait(1);
    EXPECT_FALSE(Cats().ContainsRuredId(cat->catId));
    EXPECT_FALSE(HouseCats::FindCatInRooms(cat->catId));
    EXPECT_EQ(added, 0);
    EXPECT_FALSE(storyLocks->lockCatVisits);
}

// Moving in takes two steps. OnAddToHome() takes the visitor out of the rooms and opens the
// chooser. Cancelling leads back to the profile with the cat still a visitor, and only confirming
// takes the price, places the cat and opens the name panel.
TEST_F(ProfilePanelTest, AVisitorMovesInForItsPriceAndGetsAName) {
    const CatRecord cat = LetAStrayIn();
    RoomSelectorPanel& chooser = *RoomSelectionManager::RoomSelectorPanelRef();
    Profile().OnAddToHome();
    Wait(1);
    EXPECT_FALSE(HouseCats::FindCatInRooms(cat->catId)) << "it comes back in the room that is chosen";
    chooser.OnCancel();
    Wait(1);
    EXPECT_TRUE(Profile().Object().ActiveSelf()) << "it asks again";
    EXPECT_TRUE(cat->isVisiting);
    Profile().OnAddToHome();
    Wait(1);
    chooser.SelectedRoom = &Room("R01");
    chooser.OnConfirm();
    Wait(1);
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), 500 - AddCatToHouseCost());
    EXPECT_EQ(HouseCats::FindRoomWithCat(cat->catId), &Room("R01"));
    EXPECT_EQ(modes, std::vector<std::string>{"home"});
    EXPECT_EQ(added, 1);
    EXPECT_FALSE(Profile().Object().ActiveSelf());
    EXPECT_TRUE(Names().Object().ActiveSelf());
}

TEST_F(ProfilePanelTest, AVisitorWaitsForTheAnswer) {
    constexpr double longerThanAVisit = 2 * 3600;
    const CatRecord cat = LetAStrayIn();
    // Time is stretched twice by 2 * 3600 = 7200 seconds, once in the profile and once in the room
    // question. The cat must not leave while the player has yet to answer.
    Frame(2, longerThanAVisit);
    Profile().OnAddToHome();
    Wait(1);
    Frame(2, longerThanAVisit);
    RoomSelectorPanel& chooser = *RoomSelectionManager::RoomSelectorPanelRef();
    chooser.SelectedRoom = &Room("R01");
    chooser.OnConfirm();
    Wait(1);
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), 500 - AddCatToHouseCost());
    EXPECT_EQ(Cats().GetRured(cat->catId), cat);
    EXPECT_EQ(HouseCats::FindRoomWithCat(cat->catId), &Room("R01"));
}

TEST_F(ProfilePanelTest, LookingAtACatChangesNothing) {
    // One cat is the player's, the other is the catalogue's own entry. Ten rounds with both make
    // 20 openings and closings, and as neither is visiting, ClosePressed() must not take it as
    // kept.
    const CatRecord own = Cats().CreateRured(), unknown = RuredManager::Instance()->GetRuredItem("R0002")->Attributes();
    own->owned = true;
    for (int time = 0; time < 10; ++time)
        for (const CatRecord& cat : {own, unknown}) {
            Profile().ConfigureRured(cat, false);
            Wait(0.5);
            Profile().ClosePressed();
            Wait(0.5);
        }
    EXPECT_EQ(added, 0);
    EXPECT_TRUE(modes.empty());
    EXPECT_FALSE(unknown->owned);
    EXPECT_FALSE(Cats().ContainsRuredId("R0002"));
}

TEST_F(ProfilePanelTest, TheIntroductionLeavesOneWay) {
    LetAStrayIn();
    const auto works = [](const char* button) {
        return PartOf(Profile().Object(), button).Get<RuredButton>()->Interactable();
    };
    // After both calls only the way home is left, and even the back key does nothing.
    // ReturnToNormal() takes back both.
    Profile().LockClose();
    Profile().ForceAddToHouse();
    EXPECT_TRUE(works("AddToHome"));
    EXPECT_FALSE(works("AddToCollection") || works("CloseButton"));
    Profile().OnBackPressed();
    Wait(1);
    EXPECT_TRUE(Profile().Object().ActiveSelf());
    Profile().ReturnToNormal();
    EXPECT_TRUE(works("AddToCollection") && works("CloseButton"));
}

TEST_F(ProfilePanelTest, ANameIsReadAsItWasTypedAndNeverBlank) {
    const CatRecord cat = Cats().CreateRured();
    std::vector<std::string> heard, renamed;
    NamePanel::onRenamed->Add([&](const CatRecord&, const std::string& old) { renamed.push_back(old); });
    const auto open = [&] {
        Names().Configure(cat);
        Names().SetConfirmDelegate([&](const std::string& name) { heard.push_back(name); });
        Wait(0.5);
    };
    open();
    const std::string before = cat->Name();
    InputField& input = *Names().Object().GetInChildren<InputField>();
    EXPECT_EQ(input.Text(), before);
    // The first is an ideographic space and a plain one, so it counts as blank; the second is
    // refused for its word. Both leave the panel open and the cat unchanged, but the popup belongs
    // to the second alone. The blank one goes first, as a popup that still hung there would spoil
    // its check.
    for (const char* refused : {"\u3000 ", "Bitchy"}) {
        input.SetText(refused);
        Names().OnConfirm();
        Wait(0.5);
        EXPECT_TRUE(Names().Object().ActiveSelf());
        EXPECT_EQ(cat->Name(), before);
        EXPECT_NE(input.Text(), refused) << "the dice help";
        EXPECT_EQ(World::Current().Find<FloatingTextPopup>() != nullptr, std::string(refused) == "Bitchy");
    }
    // Markup is stored just as it was typed, while the delegate hears the name in the form that
    // AsTyped() gives it.
    input.SetText("<b>Bo");
    Names().OnConfirm();
    Wait(0.5);
    EXPECT_EQ(cat->GeneratedOrUserDefinedName(), "<b>Bo");
    EXPECT_EQ(renamed, std::vector{before});

    // A new player may throw the dice or type.
    open();
    const auto okay = [] {
        for (RuredButton* button : Names().Object().GetAllInChildren<RuredButton>())
            if (button->Object().name == "ConfirmButton") return button->Interactable();
        return false;
    };
    // ForceRandom() switches the confirm button off, and typing brings it back. The text goes
    // through the engine's input like real keys, and Enter confirms just as the button would.
    Names().ForceRandom();
    EXPECT_FALSE(okay());
    engine.input.Type({.text = "Momo"});
    Frame();
    EXPECT_TRUE(okay());
    engine.input.Type({.key = Key::Enter});
    Wait(0.5);
    EXPECT_EQ(cat->GeneratedOrUserDefinedName(), "Momo");
    EXPECT_FALSE(Names().Object().ActiveSelf());

    // Whoever waits for the name goes on without a new one, too.
    open();
    Names().OnBackPressed();
    Wait(0.5);
    // Going back calls the delegate too, with the name the cat already has. So heard holds three
    // entries: the first confirmation, Momo as confirmed with Enter, and Momo again from the back
    // key.
    EXPECT_EQ(heard, (std::vector{AsTyped("<b>Bo"), cat->Name(), cat->Name()}));
    open();
    Names().ForceRandom();
    Names().OnBackPressed();
    Wait(0.5);
    EXPECT_TRUE(Names().Object().ActiveSelf());
}

}  // namespace game
