// Ribbons of the weekly challenge buy cats and hats.

#include "game/catcare/newcats/NewCatPanel.h"
#include "game/economy/reveals/UnlockSpecialPanel.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/shop/store/StoreRibbonItemCell.h"
#include "tests/game/shop/ShopFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {

// Opens the store on the ribbon shelf, buys there, and follows what happens to the ribbons, the
// reward and the mark on its cell. Choose opens the shelf and selects an item, and Buy presses the
// main button and returns the panel that comes up. A test has to finish that reveal before it
// chooses again.
void ShowRibbonShelf() {
    for (const char* name :
         {"ItemManager", "HatManager", "HardwareManager", "PlayerTreats", "TreatsManager", "PlayerKitties",
          "PlayerInventory", "RuredManager", "PlayerLevel", "PlayerCurrency", "RuredAdventuresManager"})
        Templates::Make("managers/" + std::string(name));
    RuredAdventuresManager::Instance()->RibbonAmount() = 235;
    HatManager::Instance()->SetHatUnlocked(HatManager::Instance()->GetHatWithId("HAT0022"));
    InventoryShopBasePanel::Open(StoreShelf::Ribbons);
}
const PanelPicture ribbonShelf("StorePanel, ribbons", ShowRibbonShelf);

}  // namespace

class RibbonStoreTest : public ShopFixture {
protected:
    static ObservablePrefInt& Ribbons() { return RuredAdventuresManager::Instance()->RibbonAmount(); }
    // Opens the shelf anew each time, so the mark is read from its current state. An item that
    // isn't on the shelf throws instead of returning a wrong cell.
    StoreRibbonItemCell& Choose(const std::string& item) {
        Open(Store(), StoreShelf::Ribbons);
        for (auto* cell : Cells<StoreRibbonItemCell>(Store())) {
            if (cell->Item()->rewardItem != item) continue;
            cell->OnCellSelected();
            return *cell;
        }
        throw std::runtime_error(item + " isn't there");
    }
    static bool IsMarked(const StoreRibbonItemCell& cell) { return cell.Object().Find("RibbonImage")->ActiveSelf(); }
    Panel* Buy(const std::string& item) {
        Choose(item);
        // Pressed twice in a row, as by an impatient player; the tests expect one item and one
        // payment from it.
        Store().MainButtonPressed();
        Store().MainButtonPressed();
        Wait(0.5);
        return PanelManager::Instance()->GetActivePanel();
    }
};

TEST_F(RibbonStoreTest, AHatIsPaidOnceRevealedAndMarked) {
    // The hat costs 40, so 39 is one ribbon short, and a press on the button must take nothing.
    Ribbons() = 39;
    EXPECT_FALSE(IsMarked(Choose("HAT0021")));
    EXPECT_FALSE(Store().MainButton()->Interactable());
    Store().MainButtonPressed();
    EXPECT_EQ(Ribbons(), 39);

    // Enough for one hat: 79 less 40 leaves 39.
    Ribbons() = 79;
    const Panel* reveal = Buy("HAT0021");
    EXPECT_EQ(Ribbons(), 39);
    ASSERT_TRUE(reveal);
    EXPECT_NE(reveal, &Store());
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<StorePanel>());
    const ShopHatItem* hat = HatManager::Instance()->GetHatWithId("HAT0021");
    EXPECT_EQ(HatManager::Instance()->GetHatOwnedCount(hat), 1);
    // The cast throws if another panel than the reveal is on top.
    dynamic_cast<UnlockSpecialPanel&>(*PanelManager::Instance()->GetActivePanel()).OnAddShopItem();
    Wait(0.5);
    EXPECT_TRUE(IsMarked(Choose("HAT0021")));
}

// Cats earn while the player looks at the shelf.
TEST_F(RibbonStoreTest, CoinsThatComeMeanwhileChangeNothing) {
    // Another shelf was open before, so the ribbon shelf has to replace what that one left in the
    // panel.
    Open(Store(), StoreShelf::Furniture);
    Close(Store());
    Choose("KADonut");
    EXPECT_EQ(Text(Store(), "PreviewTitle"), "Donut");
    PlayerCurrency::Instance()->AddCoins(5, PlayerCurrency::CurrencyTypes::Soft, "");
    EXPECT_EQ(Text(Store(), "PreviewTitle"), "Donut");
    EXPECT_FALSE(Store().MainButton()->Interactable()) << "there are no ribbons";
}

TEST_F(RibbonStoreTest, TheSameCatBoughtTwiceIsTwoCats) {
    // Exactly enough for two cats at 200 each, which is why 0 is left at the end.
    Ribbons() = 400;
    const auto dinos = [] {
        // Compared by the beginning of the id, so two cats count even if their ids end
        // differently.
        return std::ranges::count_if(PlayerKitties::Instance()->CatCollection(),
                                     [](const CatRecord& cat) { return cat->catId.starts_with("KADino"); });
    };
    EXPECT_FALSE(IsMarked(Choose("KADino")));
    for (int bought = 1; bought <= 2; ++bought) {
        Buy("KADino");
        // The cat already belongs to the player while the reveal is still open, before it is
        // confirmed below.
        EXPECT_EQ(dinos(), bought);
        dynamic_cast<NewCatPanel&>(*PanelManager::Instance()->GetActivePanel()).OnAddToCollection(false);
        Wait(0.5);
    }
    EXPECT_EQ(Ribbons(), 0);
    EXPECT_TRUE(IsMarked(Choose("KADino")));
}

}  // namespace game
