// The albums of what the player has found, and the reader of a single find.

#include "game/house/finds/CollectablePanel.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/interface/Label.h"
#include "engine/paint/Theme.h"
#include "game/app/util/StoryCue.h"
#include "game/economy/inventory/PlayerInventory.h"
#include "game/house/dialogue/CharacterItem.h"
#include "game/house/finds/CollectableInfoPanel.h"
#include "game/house/finds/KeepsakesManager.h"
#include "game/house/finds/ScrapbookController.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/SpriteManager.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;

namespace {

// Both catalogues and the inventory must exist before a panel is filled, because the callers reach
// them through Instance(). The sprite manager is made only if there is none yet.
void MakeFinds() {
    if (SpriteManager::InstanceIsNull()) Templates::Make("managers/SpriteManager");
    SceneObject& finds = SceneObject::Create("Finds");
    finds.Add<PlayerInventory>();
    finds.Add<KeepsakesManager>();
    finds.Add<ScrapbookController>();
}

void ReadKeepsake(const char* id) {
    MakeFinds();
    PanelOf<CollectableInfoPanel>().Configure(KeepsakesManager::Instance()->GetCollectableWithID(id));
}

const PanelPicture album("CollectablePanel, keepsakes", [] {
    MakeFinds();
    // Only these five are added, so the picture shows found keepsakes beside cells that are still
    // empty.
    for (const char* id : {"MantelClock", "LoveLetter", "TeddyBear", "Violin", "Vase"})
        PlayerInventory::Instance()->AddKeepsake(id);
    PanelOf<CollectablePanel>().Show(*KeepsakesManager::Instance(),
                                     Translation::Get("Panels/MyStuffPanel/Category/Keepsakes"));
});
const PanelPicture scrapbook("CollectablePanel, scrapbook", [] {
    MakeFinds();
    // Fills the whole album without adding a single page to the inventory.
    ScrapbookController::Instance()->DebugUnlockAll = true;
    PanelOf<CollectablePanel>().Show(*ScrapbookController::Instance(),
                                     Translation::Get("Panels/MyStuffPanel/Category/Scrapbook"));
});
const PanelPicture clockStory("CollectableInfoPanel, clock", [] { ReadKeepsake("MantelClock"); });
const PanelPicture compassStory("CollectableInfoPanel, compass", [] { ReadKeepsake("Compass"); });

}  // namespace

class CollectablePanelTest : public testing::Test {
protected:
    CollectablePanelTest() {
        MakePanels({"CollectablePanel", "CollectableInfoPanel"});
        MakeFinds();
        Frames(2);
    }
    void Frames(int count) {
        while (count-- > 0) engine.Frame(0.1);
    }

    // What the cells say, without those that are still empty.
    std::vector<std::string> NamesInAlbum() {
        // Shows the album anew and collects its cells, found or not, in `cells`. Only those with a
        // name are returned, so the result can be shorter than `cells`.
        Album().Show(*ScrapbookController::Instance(), "Scrapbook");
        Frames(3);
        std::vector<std::string> names;
        cells = Album().Object().GetAllInChildren<CollectableCell>();
        for (const CollectableCell* cell : cells)
            if (!TextOf(cell->Object(), "DisplayName").empty()) names.push_back(TextOf(cell->Object(), "DisplayName"));
        return names;
    }
    static std::string TextOf(const SceneObject& in, const char* label) { return TextIn(in, label); }
    static bool Sees(const char* part) { return PartOf(Reader().Object(), part).ActiveInHierarchy(); }

    static CollectablePanel& Album() { return PanelOf<CollectablePanel>(); }
    static CollectableInfoPanel& Reader() { return PanelOf<CollectableInfoPanel>(); }

    Engine engine;
    // Filled by NamesInAlbum and owned by the album's scene objects, so call that first and don't
    // keep these pointers once the album is gone.
    std::vector<CollectableCell*> cells;
};

TEST_F(CollectablePanelTest, ListsWhatWasFoundInItsOrder) {
    for (const char* id : {"Picnic", "Harvest", "FirstNight"}) PlayerInventory::Instance()->AddScrapbook(id);
    // The catalogue does not know this id. It must neither get a cell nor be counted, so the label
    // below says 3/12 and not 4/12.
    PlayerInventory::Instance()->AddScrapbook("Page of a newer version");
    // The names come in the order in which the ids were added above.
    EXPECT_EQ(NamesInAlbum(), (std::vector<std::string>{"The Great Picnic", "The Big Pumpkin", "The First Night"}));
    EXPECT_EQ(cells.size(), 12);
    EXPECT_EQ(TextOf(Album().Object(), "Count"), "3/12");

    // Three pages were found, so index 5 is an empty cell, and selecting it must not open the
    // reader. Index 1 is \"Harvest\", the second one added.
    cells[5]->Select();
    Frames(3);
    EXPECT_FALSE(Reader().Object().ActiveSelf()) << "nothing was found there yet";
    cells[1]->Select();
    Frames(3);
    EXPECT_EQ(TextOf(Reader().Object(), "Title"), "The Big Pumpkin");
    Reader().Hide();
    Frames(5);

    // Testers see all of it; what they found stays what it is.
    Album().Hide();
    Frames(5);
    ScrapbookController::Instance()->DebugUnlockAll = true;
    // Unlocking everything fills all twelve cells, while the count still comes from what was
    // really found.
    EXPECT_EQ(NamesInAlbum().size(), 12);
    EXPECT_EQ(TextOf(Album().Object(), "Count"), "3/12");
}

TEST_F(CollectablePanelTest, ReadsPageByPage) {
    int read = 0, told = 0;
    // The comparison adds 1 for the cue of a viewed keepsake and 0 for others.
    onStoryCue->Add([&](std::string_view cue) { told += cue == "ViewKeepsake"; });
    Reader().SetCompletionDelegate([&] { ++read; });
    Reader().Configure(KeepsakesManager::Instance()->GetCollectableWithID("KU001"));
    Frames(3);
    // This keepsake has a single page, so there is nothing to turn to.
    EXPECT_FALSE(Sees("NextButton"));
    EXPECT_EQ(TextOf(Reader().Object(), "CharacterName"), "Helena Winthrop");
    Reader().Hide();
    Frames(5);
    EXPECT_EQ(read, 1);

    Reader().Configure(KeepsakesManager::Instance()->GetCollectableWithID("Compass"));
    Frames(3);
    EXPECT_TRUE(Sees("NextButton"));
    EXPECT_EQ(TextOf(Reader().Object(), "CharacterName"), "Commodore Spindle");
    const std::string first = TextOf(Reader().Object(), "Description");
    // Going back from the first page stays there and does not wrap round to the last.
    Reader().PreviousPage();
    EXPECT_EQ(TextOf(Reader().Object(), "Description"), first);
    Reader().NextPage();
    const std::string last = TextOf(Reader().Object(), "Description");
    EXPECT_NE(last, first);
    // The same at the other end: a step beyond the last page neither changes the text nor closes
    // the reader.
    Reader().NextPage();
    EXPECT_EQ(TextOf(Reader().Object(), "Description"), last);
    Reader().Hide();
    Frames(5);
    // The delegate was used up by the first hiding, so closing the second keepsake does not call
    // it again. The cue came for both, hence two.
    EXPECT_EQ(read, 1);
    EXPECT_EQ(told, 2);
}

// Each thing has a name, a story and a picture, and so has who tells it. Rooms hide keepsakes that exist, each once.
TEST_F(CollectablePanelTest, CataloguesAreComplete) {
    const Theme& theme = engine.interface.Look();
    for (const CollectableManager* kind : std::initializer_list<const CollectableManager*>{
             KeepsakesManager::Instance(), ScrapbookController::Instance()}) {
        for (const CollectableItem* item : kind->Items()) {
            SCOPED_TRACE(item->ID());
            // An untranslated term would show its path here, and paths contain slashes.
            EXPECT_EQ(item->DisplayName().find('/'), std::string::npos) << "it has no name";
            EXPECT_FALSE(item->Text().empty());
            EXPECT_TRUE(theme.HasPicture(item->GetSpriteResourcePath(false)));
            // A teller is optional. Where one is named, it must be the enum name of an existing
            // character.
            if (item->Character().empty()) continue;
            const auto tells = [&](const CharacterItem& person) {
                return EnumName(person.DialogueCharacter()) == item->Character();
            };
            EXPECT_TRUE(std::any_of(CharacterItem::All().begin(), CharacterItem::All().end(), tells));
        }
    }

    std::set<std::string> hidden;
    for (const auto& [name, room] : Templates::File("house/Rooms").json["children"].items()) {
        const std::string keepsake = room["RoomKeepsake"]["keepsake"];
        // insert reports false for an id that is already in the set, which finds a keepsake hidden
        // in two rooms.
        EXPECT_TRUE(hidden.insert(keepsake).second) << keepsake;
        EXPECT_TRUE(KeepsakesManager::Instance()->GetCollectableWithID(keepsake)) << keepsake;
    }
    // This test adds no keepsakes, so the inventory holds only what it starts with. Those and the
    // hidden ones together must make up the catalogue, or some keepsake could never be found.
    EXPECT_EQ(hidden.size() + PlayerInventory::Instance()->Keepsakes().size(),
              KeepsakesManager::Instance()->Items().size());
}

}  // namespace game
