/*
 * Tries the purse of coins and gems with nothing around it but an engine, and the text in which a
 * price is shown. The fixture listens to coin changes, analytics events and gains before a test
 * body runs, so a test moves money and then compares the balance with what was heard, reported and
 * gained. The test of ShopItemCost at the end uses no purse.
 */
#include "game/economy/PlayerCurrency.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/content/Texts.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/economy/catalogue/ShopItemCost.h"

namespace game {

using CostTypes = ShopItemCost::CostTypes;

class PlayerCurrencyTest : public testing::Test {
protected:
    static constexpr auto Soft = PlayerCurrency::CurrencyTypes::Soft;
    static constexpr auto Furniture = PlayerCurrency::SpendTypes::Furniture;

    PlayerCurrencyTest() {
        purse.onCoinChange.Add([this](int balance) { heard.push_back(balance); });
        CVAnalytics::onEvent->Add([this](const std::string& event, const CVAnalytics::Details& details) {
            reports.push_back(event + ":");
            // Details are appended in the order they were sent, so the expected texts also fix
            // that order.
            for (const auto& [name, value] : details) reports.back() += " " + name + "=" + value.Text();
        });
        CVAnalytics::onCurrencyGained->Add([this](const std::string& source, int amount) { gained[source] += amount; });
    }

    engine::Engine engine;
    // Stands after the engine because members are built in this order; the scene object is created
    // once the engine exists.
    PlayerCurrency& purse = engine::SceneObject::Create("Purse").Add<PlayerCurrency>();
    std::vector<int> heard;
    std::vector<std::string> reports;
    std::map<std::string, int64_t> gained;
};

TEST_F(PlayerCurrencyTest, PaysWhatThereIsAndNoMore) {
    purse.AddCoins(100, Soft, "Reward_Quest");
    purse.AddCoins(0, Soft, "Reward_Quest");
    EXPECT_TRUE(purse.SpendCoins(100, Furniture, "Sofa", "Seating"));
    EXPECT_FALSE(purse.SpendCoins(1, Furniture));
    // The gain of 0 is announced too, hence 100 twice; the refused payment of 1 is not.
    EXPECT_EQ(heard, (std::vector<int>{100, 100, 0}));
    // The default of -1 tells a stored 0 from a key that was not written.
    EXPECT_EQ(CVPlayerPrefs::GetInt("PlayerCurrency_Coins", -1), 0);

    purse.AddGems(5, Soft, "Reward_Quest");
    EXPECT_TRUE(purse.SpendGems(2, "Planks", "buyHardware"));
    EXPECT_FALSE(purse.SpendGems(4));
    EXPECT_EQ(purse.Gems(), 3);
    EXPECT_EQ(heard.size(), 3u) << "gems are no coins";

    EXPECT_EQ(reports, (std::vector<std::string>{
                           "currency_spent: currency_name=coins amount_spent=100 item_purchase_type=Furniture "
                           "item_purchased_name=Sofa item_purchased_category=Seating",
                           "currency_spent: currency_name=gems amount_spent=2 item_purchased_name=Planks "
                           "item_purchased_category=buyHardware"}));
    EXPECT_EQ(gained, (std::map<std::string, int64_t>{{"Reward_Quest_coins", 100}, {"Reward_Quest_gems", 5}}));
}

TEST_F(PlayerCurrencyTest, CannotBePaidByPaying) {
    // Taking away -5 would add 5, so a negative price is refused, while a price of 0 is met even
    // by an empty purse.
    EXPECT_FALSE(purse.SpendCoins(-5, Furniture));
    EXPECT_FALSE(purse.SpendGems(-5));
    EXPECT_TRUE(purse.SpendCoins(0, Furniture));
    EXPECT_TRUE(purse.SpendGems(0));
    EXPECT_EQ(purse.Coins() + purse.Gems(), 0);
}

TEST_F(PlayerCurrencyTest, StopsAtTheLargestBalance) {
    constexpr int most = std::numeric_limits<int32_t>::max();
    purse.AddCoins(most, Soft, "");
    // One more than 2147483647 does not fit into an int, so the balance stays where it is instead
    // of wrapping to a negative one.
    purse.AddCoins(1, Soft, "");
    purse.AddCurrency({CostTypes::Gem, most});
    purse.AddCurrency({CostTypes::Gem, 7});
    purse.AddCurrency({CostTypes::Candy, 7});
    EXPECT_EQ(purse.Coins(), most);
    EXPECT_EQ(purse.Gems(), most);
}

TEST_F(PlayerCurrencyTest, KnowsWhatIsAffordable) {
    purse.AddCurrency({CostTypes::Coin, 10});
    EXPECT_TRUE(purse.CanAffordItem({CostTypes::Coin, 10}));
    EXPECT_FALSE(purse.CanAffordItem({CostTypes::Coin, 11}));
    EXPECT_FALSE(purse.CanAffordItem({CostTypes::Gem, 1}));
    EXPECT_TRUE(purse.CanAffordItem({CostTypes::Candy, 1000})) << "candy is kept elsewhere";
}

TEST(ShopItemCostTest, ReadsLikeAPrice) {
    EXPECT_EQ((ShopItemCost{CostTypes::Coin, 1234}.CostString()), R"(<sprite name="Coin"> 1,234)");
    EXPECT_EQ((ShopItemCost{CostTypes::Gem, 5}.CostStringWithIconSize(20)),
              R"(<size=+20><sprite name="Gem"></size> 5)");
    // The word for no price depends on the language, which the numbers above do not. Zero and less
    // give that word alone, without icon or size.
    engine::Texts::SetLanguage(engine::Language::English);
    EXPECT_EQ((ShopItemCost{CostTypes::Coin, 0}.CostString()), "Free");
    EXPECT_EQ((ShopItemCost{CostTypes::Coin, -3}.CostStringWithIconSize(1)), "Free");
}

}  // namespace game
