// Who the player is for others: a name that may be read, and a face.

#include <gmock/gmock.h>

#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/util/ProfanityFilter.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/appearance/NamesManager.h"
#include "game/social/friends/FacebookManager.h"
#include "game/social/profile/NameSelectionPanel.h"
#include "game/social/profile/PlayerManager.h"
#include "game/social/profile/ProfileImageSelectorPanel.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/pictures/SpriteManager.h"
#include "tests/engine/interface/InterfaceFixture.h"
#include "tests/game/social/FakeNetwork.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;
using testing::ElementsAre;

namespace {

// The rare cats come first and the numbers run on: Cats(2, 10) gives R0, R1 and then C2 to C11.
// Choice counts by the first letter, so it has to agree with the rarity.
std::vector<CatRecord> Cats(int rare, int common) {
    std::vector<CatRecord> cats;
    for (int i = 0; i < rare + common; ++i) {
        CatRecord cat = std::make_shared<CustomRuredAttributes>();
        cat->rarity = i < rare ? Rarity::Rare : Rarity::Common;
        cat->catId = (i < rare ? "R" : "C") + std::to_string(i);
        cats.push_back(std::move(cat));
    }
    return cats;
}

}  // namespace

class ProfileTest : public InterfaceFixture {
protected:
    ProfileTest() {
        auto made = std::make_unique<FakeNetwork>();
        // Only borrowed from here on, as the next line gives the fake away. The managers are made
        // after that, so that they find it in place.
        network = made.get();
        SocialNetwork::Use(std::move(made));
        for (const char* manager :
             {"SpriteManager", "RuredManager", "PlayerKitties", "PlayerManager", "FacebookManager"})
            Templates::Make("managers/" + std::string(manager));
        MakePanels({"NameSelectionPanel", "ProfileImageSelectorPanel"});
        Frame(2);
    }
    // Counts sixty frames to the second, so 0.4 seconds are 24 frames.
    void Seconds(double seconds) { Frame(static_cast<int>(seconds * 60)); }
    void LogIn() {
        FacebookManager::Instance()->LogInToFacebook(false);
        network->LogIn();
        // Works only because the login made the game ask for the name. The fake throws for a path
        // that was not asked for.
        network->Tell("/me?fields=first_name", R"({"first_name":"Ann"})");
    }
    template <class T>
    static T& Open() {
        PanelManager::Instance()->ShowPanel<T>();
        // Two frames let the panel set itself up before a test looks at its parts.
        Engine::Current().Frame(0.1);
        Engine::Current().Frame(0.1);
        return PanelOf<T>();
    }
    // How many heroes, rare and common cats there are to choose from, and whether the account's picture.
    static std::vector<int> Choice() {
        std::vector<int> count(4);
        // The place of the first letter in SRCF says which number goes up: a cat R3 adds to the
        // second, and the account's picture to the last.
        for (const ProfileData& face : Open<ProfileImageSelectorPanel>().Profiles())
            ++count[std::string("SRCF").find(face.identifier[0])];
        PanelManager::Instance()->HidePanel<ProfileImageSelectorPanel>();
        // A full second in which the panel can close, so that the next call opens it afresh with
        // the cats of that moment.
        for (int i = 0; i < 10; ++i) Engine::Current().Frame(0.1);
        return count;
    }

    FakeNetwork* network;
};

// Many of the good names contain a refused word, like Peacock or Schinken, so looking for pieces
// of text is not enough. The bad ones hide theirs behind digits, signs, spaces between the letters
// or other words.
TEST_F(ProfileTest, TheFilterKnowsHarmlessNames) {
    for (const char* good :
         {"Mimi",     "Søren",   "Пушок",      "Lasse",  "Miss Cassie", "jANUSZ", "MOBY DICK",  "",          "Zoë 3000",
          "Dicker",   "Booboo",  "Torpedo",    "Georgy", "Thure",       "Manus",  "Nazir",      "Analia",    "Riddick",
          "Peacock ", "Dickie ", "Mr Peacock", "Corgy",  "Schinken",    "Luna55", "Kunterbunt", "Marschall", "Pik-Ass"})
        EXPECT_TRUE(ProfanityFilter::Check(good)) << good;
    for (const char* bad :
         {"Dickenss", "Moby  Dick", "Ass",      "My Ass",    "Jackasses", "BITCH", "b1tchy",  "oh Merde!", "СУКА",
          "Dick ",    "BigDick",    "dick69",   "Boobs",     "pedo!",     "ORGY",  "Hure",    "Anus 1",    "nazi88",
          "4anal",    "Big-Cock",   "bullshit", "Arschloch", "Gay_Porn",  "Rape",  "s h i t", "f.u.c.k",   "Twat"})
        EXPECT_FALSE(ProfanityFilter::Check(bad)) << bad;
    const NamesManager& names = NamesManager::FromContent();
    EXPECT_THAT(names.FindProfanity(), ElementsAre());
    // Odd rounds ask for male names and even ones for female, 250 of each. A whole name is checked
    // here as well as the parts it is made of.
    for (int i = 0; i < 500; ++i) {
        const std::string name = names.GenerateName(i % 2 ? Gender::Male : Gender::Female);
        EXPECT_TRUE(ProfanityFilter::Check(name)) << name;
    }
}

TEST_F(ProfileTest, ARefusedNameShakesTheField) {
    LogIn();
    NameSelectionPanel& panel = Open<NameSelectionPanel>();
    engine::InputField& field = *panel.InputField();
    const RuredButton& okay = *Object("NameSelectionPanel/Frame/Content/Okay").Get<RuredButton>();
    // The field starts with the first name from the account, which LogIn has just delivered.
    EXPECT_EQ(field.Text(), "Ann");
    const auto isTold = [] {
        const auto* said = World::Current().Find<FloatingTextPopup>();
        return said && said->Object().GetInChildren<Label>()->Text() == "That name isn't possible here.";
    };
    // Nothing, a blank and a refused word. The blank includes U+3000, the wide space of East Asian
    // scripts, which a check for ordinary spaces would miss.
    for (const char* refused : {"", " \u3000", "Bitch"}) {
        field.SetText(refused);
        panel.OnNameSelection();
        // Only the refused word earns an explanation. An empty or blank name is turned down
        // without one.
        EXPECT_EQ(isTold(), std::string(refused) == "Bitch");
        EXPECT_EQ(field.Text(), "");
        EXPECT_FALSE(okay.Interactable());
        Seconds(0.4);
        // The button is still locked after 0.4 seconds and free again after 0.6, so the lock ends
        // somewhere between the two.
        EXPECT_FALSE(okay.Interactable());
        Seconds(0.2);
        EXPECT_TRUE(okay.Interactable());
        EXPECT_TRUE(PanelManager::Instance()->IsPanelActive<NameSelectionPanel>());
    }
    // The text is typed without touching the field, so the field must have taken the focus back
    // after the refusal.
    Engine::Current().input.Type({.text = "Cassie"});
    Seconds(0.1);
    EXPECT_EQ(field.Text(), "Cassie") << "without a click";
    panel.OnNameSelection();
    Seconds(1);
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<NameSelectionPanel>());
}

TEST_F(ProfileTest, TwelveFacesToChooseFrom) {
    PlayerKitties& cats = *PlayerKitties::Instance();
    cats.SetCatCollection({});
    // Without a single cat the four heroes are still offered.
    EXPECT_THAT(Choice(), ElementsAre(4, 0, 0, 0));
    cats.SetCatCollection(Cats(5, 1));
    // Four of the five rare cats are shown, so nine faces in all although ten would be possible.
    EXPECT_THAT(Choice(), ElementsAre(4, 4, 1, 0));
    cats.SetCatCollection(Cats(2, 10));
    // Four heroes and two rare cats leave six of the twelve places for the ten common ones.
    EXPECT_THAT(Choice(), ElementsAre(4, 2, 6, 0));
    LogIn();
    EXPECT_THAT(Choice(), ElementsAre(4, 2, 6, 0)) << "without its picture";
    network->Send("/me/picture?type=square&height=128&width=128", std::make_shared<Bitmap>(128, 128));
    // The account's picture takes its place from the common cats: 4 + 2 + 5 + 1 is 12 again.
    EXPECT_THAT(Choice(), ElementsAre(4, 2, 5, 1));

    // Whoever shows that picture may come and go.
    PlayerManager::Instance()->ProfilePicture.emplace("sky", std::string(ProfilePicture::FacebookKey));
    for (int i = 0; i < 2; ++i) {
        ManagedImage& image = SceneObject::Create("Image").Add<ManagedImage>();
        PlayerManager::ShowFace(image);
        EXPECT_EQ(image.Shown()->Pixels()->width, 128);
        // The only image showing the picture goes away. The second round proves that the picture
        // itself has stayed.
        image.Object().Destroy();
        Frame();
    }
}

TEST_F(ProfileTest, TheFaceThatWasChosenLastIsKept) {
    PlayerKitties::Instance()->SetCatCollection(Cats(0, 3));
    ProfileImageSelectorPanel& panel = Open<ProfileImageSelectorPanel>();
    const auto cells = panel.Object().GetAllInChildren<ProfileImageCell>();
    const auto stored = [] { return CVPlayerPrefs::GetString("PlayerManager_ProfilePicture"); };
    cells.at(5)->OnSelect();
    // Choosing a cell stores nothing yet. That happens when the panel is closed, so a player can
    // change his mind until then.
    EXPECT_EQ(stored(), "");
    panel.Hide();
    Seconds(1);
    const std::string chosen = panel.Profiles()[5].identifier;
    EXPECT_EQ(stored(), R"({"Items":[{"colour":"apricot","rured":")" + chosen + R"("}]})");

    PlayerManager& player = *PlayerManager::Instance();
    // Forgets the face in memory, so what LoadProfileRured brings back must come from the stored
    // text.
    player.ProfilePicture.reset();
    player.LoadProfileRured();
    EXPECT_EQ(player.ProfilePicture->GetRured()->catId, chosen);
    EXPECT_EQ(PlayerManager::FrameColors(), "apricot rim:base");
    // The player may not have met that hero.
    player.ProfilePicture.emplace("sky", std::string(PlayerKitties::TacoIdentifier));
    // There is no cat behind this face, yet ShowFace must still find a picture by the identifier.
    EXPECT_EQ(player.ProfilePicture->GetRured(), nullptr);
    ManagedImage& image = SceneObject::Create("Image").Add<ManagedImage>();
    PlayerManager::ShowFace(image);
    EXPECT_THAT(image.Shown()->Name(), testing::HasSubstr(PlayerKitties::TacoIdentifier));
    // Brings back the stored cat in place of the hero set above, because the next checks are about
    // that cat.
    player.LoadProfileRured();

    // A cat that is lent is still his face.
    PlayerKitties& cats = *PlayerKitties::Instance();
    // The cat has to be fetched while it is still in the collection, which the next line empties.
    // After that it is found only among the lent ones.
    cats.KittiesOnVisitingQuests = {cats.GetRured(chosen)};
    cats.SetCatCollection({});
    EXPECT_TRUE(ProfilePicture::FindCat(chosen));
    cats.KittiesOnVisitingQuests.clear();

    // The cat may have gone, and a colour may be of another version.
    EXPECT_EQ(player.ProfilePicture->GetRured(), nullptr);
    player.ProfilePicture.emplace("nobody's", "FB");
    EXPECT_TRUE(player.ProfilePicture->IsFacebookPicture());
    // A colour that is not known falls back to light grey.
    EXPECT_EQ(PlayerManager::FrameColors(), "lightGrey rim:base");

    // Who only looks is Dive.
    Open<ProfileImageSelectorPanel>().Hide();
    Seconds(1);
    // Closing without a choice stores a face as well, here the first hero on the sky colour.
    EXPECT_EQ(stored(), R"({"Items":[{"colour":"sky","rured":"S0000"}]})");
}

namespace {

void ShowFaces() {
    for (const char* name : {"RuredManager", "PlayerKitties"}) Templates::Make("managers/" + std::string(name));
    // Made only if there is none yet, so that a manager already set up by the pictures is not
    // doubled.
    if (PlayerManager::InstanceIsNull()) Templates::Make("managers/PlayerManager");
    std::vector<CatRecord> cats;
    // An id without an item gives null and is left out, so the picture may show fewer cats than
    // are listed.
    for (const char* id : {"R0001", "R0002", "R0003", "R0004", "R0005", "R0006", "R0007", "R0008"})
        if (const RuredItem* cat = RuredManager::Instance()->GetRuredItem(id)) cats.push_back(cat->Attributes());
    // Set before the panel opens, as its faces are drawn from this collection.
    PlayerKitties::Instance()->SetCatCollection(cats);
    PanelManager::Instance()->ShowPanel<ProfileImageSelectorPanel>();
}
const PanelPicture faces("ProfileImageSelectorPanel", ShowFaces);

}  // namespace

}  // namespace game
