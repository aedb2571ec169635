/*
 * Opens the storage panel for each kind of stock and reads its cards and the bubble that explains
 * a card. The fixture writes a small catalogue of three materials, builds the panel and the
 * manager, and lets time pass in steps of 0.1 seconds. Open shows a kind and collects its cards,
 * so the pointers in cells belong to the latest call.
 */
#include "game/economy/storage/StorageInfoPanel.h"

#include "engine/content/Templates.h"
#include "engine/interface/Label.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/pictures/SpriteManager.h"
#include "tests/engine/interface/InterfaceFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;
using StorageType = StorageInfoPanel::StorageType;

namespace {

void ShowStock(StorageType type) {
    if (SpriteManager::InstanceIsNull()) Templates::Make("managers/SpriteManager");
    PanelOf<StorageInfoPanel>().ShowWithType(type);
}

const PanelPicture materials("StorageInfoPanel, materials", [] {
    HardwareManager& hardware = *HardwareManager::Instance();
    int count = 2;
    // Each material gets a number of its own: 9, 16, 23 and so on.
    for (const MaterialItem* item : hardware.AllHardware()) hardware.SetHardware(item, count += 7);
    ShowStock(StorageType::Hardware);
});
const PanelPicture lures("StorageInfoPanel, lures", [] { ShowStock(StorageType::Lures); });
const PanelPicture treats("StorageInfoPanel, no treats", [] {
    Templates::Make("managers/PlayerTreats");
    ShowStock(StorageType::Treats);
});

}  // namespace

class StorageInfoPanelTest : public testing::Test {
protected:
    StorageInfoPanelTest() {
        // The catalogue has to be on disk before the manager is added, as its list comes from
        // there. The stream is a temporary, so the file is closed at the end of this statement.
        std::ofstream(content.Path() / "catalogue/materials.json") << R"([
            { "materialKey": "N1", "id": "N1" }, { "materialKey": "S1", "id": "S1", "category": "Special" },
            { "materialKey": "N2", "id": "N2" }])";
        MakePanels({"StorageInfoPanel"});
        hardware = &SceneObject::Create("Materials").Add<HardwareManager>();
        // The digit in the ID is the count: N2 gives 2, both N1 and S1 give 1.
        for (const MaterialItem* item : hardware->AllHardware()) hardware->SetHardware(item, item->ID()[1] - '0');
        Frames(2);
    }
    void Frames(int count) {
        while (count-- > 0) engine.Frame(0.1);
    }
    void Open(StorageType type) {
        ShowStock(type);
        Frames(3);
        cells = Panel().Object().GetAllInChildren<StorageCell>();
    }
    // What is seen of the bubble that says what a card shows; empty without one.
    static std::string Said() {
        const SceneObject& bubble = PartOf(World::Current().SceneRoot(), "DescriptionPanel");
        return bubble.ActiveInHierarchy() ? TextIn(bubble, "ItemTitle") : "";
    }
    static std::string CountOf(const StorageCell* cell) { return TextIn(cell->Object(), "Amount"); }
    static StorageInfoPanel& Panel() { return PanelOf<StorageInfoPanel>(); }

    TestContent content;
    Engine engine;
    HardwareManager* hardware = nullptr;
    std::vector<StorageCell*> cells;
};

TEST_F(StorageInfoPanelTest, ListsMaterialsAndSaysWhatTheyAre) {
    Open(StorageType::Hardware);
    // S1 stands second in the catalogue but last on the panel, behind the ordinary materials.
    ASSERT_EQ(cells.size(), 3);
    cells[0]->OnSelection();
    Frames(6);
    EXPECT_EQ(Said(), "Hardware/N1/Name");
    // The second card takes over, for a second of its own.
    cells[1]->OnSelection();
    // This is 1.4 seconds after the first tap and 0.8 after the second: the first card's time
    // mustn't close the bubble of the second.
    Frames(8);
    EXPECT_EQ(Said(), "Hardware/N2/Name");
    Frames(6);
    EXPECT_EQ(Said(), "");
    cells[2]->OnSelection();
    Frames(2);
    EXPECT_EQ(Said(), "Hardware/S1/Name");

    EXPECT_EQ(CountOf(cells[1]), "2");
    hardware->AddHardware(hardware->GetHardwareItem("N2"), 1500);
    Panel().Refresh();
    // 2 and 1500 more, written with a comma. Refresh fills the cards in place, so the pointers
    // collected earlier still hold.
    EXPECT_EQ(CountOf(cells[1]), "1,502");

    Panel().Hide();
    Frames(8);
    EXPECT_EQ(Said(), "");
}

TEST_F(StorageInfoPanelTest, ListsLuresAndTreats) {
    Open(StorageType::Lures);
    ASSERT_EQ(cells.size(), 3);
    // A lure the player has none of is still listed.
    EXPECT_EQ(CountOf(cells[0]), "0");
    Panel().Hide();
    Frames(6);

    *StorageInfoPanel::treats = [] {
        return std::vector<StoredThing>{{"Treats/Cookie", [] { return 4; }, "Cookie", ""}};
    };
    Open(StorageType::Treats);
    ASSERT_EQ(cells.size(), 1);
    EXPECT_EQ(CountOf(cells[0]), "4");
}

}  // namespace game
