/*
 * Tests values that tell observers of their changes, and their variants that keep themselves under
 * a preference key. An assignment that changes the value first stores it, for the kept ones, and
 * then calls the observers; assigning an equal value calls nobody. When CVPlayerPrefs reports that
 * keys have changed, the kept ones compare themselves with the store and follow it. Observables
 * can also be looked up by a "Type.Property" name, which goes through the static Instance of the
 * type.
 */
#include "game/app/persist/ObservablePrefDictionary.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "game/app/persist/ObservableNames.h"

namespace game {

using engine::DateTime;

namespace {
struct Hud : engine::Referable {
    int refreshed = 0;
    void Refresh() { ++refreshed; }
};

// What the lookup by name needs: a static Instance, a method that returns the observable by
// reference, and the OFFER_OBSERVABLE entry. The instance is null until a test sets it.
struct Purse {
    ObservablePrefInt coins;
    Observable<int32_t>& Coins() { return coins; }
    static inline Purse* instance = nullptr;
    static Purse* Instance() { return instance; }
};
OFFER_OBSERVABLE(Purse, Coins)
}  // namespace

TEST(ObservableTest, ReadsLikeAValueAndTellsOfChanges) {
    Observable<int32_t> guests = 3, others = 9;
    Hud hud;
    guests.AddObserver(&hud, &Hud::Refresh);
    guests = 3;
    EXPECT_EQ(hud.refreshed, 0);
    guests += 2;
    EXPECT_EQ(guests, 5);
    // Takes over the value 9 and not the identity: the Hud stays registered with guests. This is
    // the second change after 3 to 5, so the count is 2.
    guests = others;
    EXPECT_EQ(guests.ToString(), "9");
    EXPECT_EQ(hud.refreshed, 2);
    guests.RemoveObserver(&hud, &Hud::Refresh);
    guests = 1;
    EXPECT_EQ(hud.refreshed, 2);
    EXPECT_EQ(Observable<bool>(true).ToString(), "True");

    guests = 2'000'000'000;
    // The sum of 3,000,000,000 doesn't fit into 32 bits. It stops at the largest int32_t instead
    // of wrapping round to a negative number.
    guests += 1'000'000'000;
    EXPECT_EQ(guests, 2'147'483'647);
}

TEST(ObservableTest, IsFoundByName) {
    // Gives the text of the std::invalid_argument that a lookup throws, or "none" if it throws
    // nothing, so that the exact messages can be compared.
    auto problem = [](auto find, const char* name) -> std::string {
        try {
            find(name);
        } catch (const std::invalid_argument& error) {
            return error.what();
        }
        return "none";
    };
    EXPECT_EQ(problem(Observable<int32_t>::Find, "Purse.Coins"), "Property (Instance) in (Purse) was null");
    Purse purse;
    Purse::instance = &purse;
    EXPECT_EQ(&Observable<int32_t>::Find("Purse.Coins"), &purse.coins);
    EXPECT_EQ(problem(Observable<int32_t>::Find, "Coins"), "Parameter must be of the form (Type.Property)");
    EXPECT_EQ(problem(Observable<int32_t>::Find, "game.Purse.Coins"), "Type (game.Purse) not defined");
    EXPECT_EQ(problem(Observable<int32_t>::Find, "Purse.Gems"), "No public property (Gems) found in (Purse)");
    EXPECT_EQ(problem(Observable<bool>::Find, "Purse.Coins"),
              "Property (Coins) in (Purse) of type (game::Observable<int>) could not be cast to "
              "(game::Observable<bool>)");
    // The purse ends with this test; a pointer left behind would dangle for any later lookup.
    Purse::instance = nullptr;
}

class ObservablePrefTest : public testing::Test {
protected:
    // The key named here belongs to none of the values in the tests. They must look at the store
    // anyway and not rely on the list of names.
    static void Notify() { CVPlayerPrefs::OnKeysChanged({"unrelated"}); }
    engine::Engine engine;
};

TEST_F(ObservablePrefTest, KeepsItselfUnderItsKey) {
    ObservablePrefInt coins("Coins", 5);
    EXPECT_EQ(coins, 5);
    EXPECT_FALSE(CVPlayerPrefs::HasKey("Coins")) << "the default is not written";
    int seen = 0;
    // The observer reads the store and not the value, which shows the order: had it been called
    // before the write, it would have seen something other than 6.
    coins.AddObserver([&] { seen = CVPlayerPrefs::GetInt("Coins"); });
    coins += 1;
    EXPECT_EQ(seen, 6) << "the value is kept before anybody hears of it";
    EXPECT_EQ(ObservablePrefInt("Coins", 0), 6);

    ObservablePrefInt gems("Gems", 5);
    gems.Save();
    EXPECT_TRUE(CVPlayerPrefs::HasKey("Gems"));
    gems = coins;
    EXPECT_EQ(CVPlayerPrefs::GetInt("Gems"), 6) << "it takes the value and not the key";
    EXPECT_EQ(CVPlayerPrefs::GetInt("Coins"), 6);
}

TEST_F(ObservablePrefTest, FollowsWhenStoredValuesAreReplaced) {
    ObservablePrefInt coins("Coins", 5);
    ObservablePrefString name("Name", "Ann");
    ObservablePrefDateTime start("Start", {});
    // Local kind and a quarter of a second are details that a stored text can easily lose.
    // Comparing with the store must still find no change, or the Hud would be refreshed for
    // nothing.
    start = DateTime(2024, 1, 1, 12, 0, 0, DateTime::Kind::Local) + engine::TimeSpan::FromMilliseconds(250);
    auto gone = std::make_unique<ObservablePrefInt>("Gone", 0);
    Hud hud;
    coins.AddObserver(&hud, &Hud::Refresh);
    // This observer destroys another kept value while the round of notifications is under way.
    // "Gone" gets a new stored value below as well, so the round must cope with a member that
    // disappears before or after its own turn.
    coins.AddObserver([&] { gone.reset(); });
    start.AddObserver(&hud, &Hud::Refresh);
    Notify();
    EXPECT_EQ(hud.refreshed, 0) << "nothing has changed";

    CVPlayerPrefs::SetInt("Coins", 9);
    CVPlayerPrefs::SetInt("Gone", 9);
    CVPlayerPrefs::SetString("Name", "Ben");
    Notify();
    EXPECT_EQ(coins, 9);
    EXPECT_EQ(name.Value(), "Ben");
    // One refresh comes from coins. The Hud watches start too, whose stored value is the same as
    // before.
    EXPECT_EQ(hud.refreshed, 1);

    CVPlayerPrefs::DeleteKey("Coins");
    Notify();
    EXPECT_EQ(coins, 9) << "a missing value changes nothing";
}

TEST_F(ObservablePrefTest, AFamilySharesAPrefix) {
    ObservablePrefDictionary<ObservablePrefInt> owned("P_", 0);
    ObservablePrefDictionary<ObservablePrefBool> placed("Q_", true);
    // Entries are made when first asked for, under prefix plus name, here "P_3". The reference
    // must stay good, since asking again has to give the same object. Asking alone writes nothing,
    // as "Q_3" shows.
    ObservablePrefInt& three = owned["3"];
    three = 7;
    EXPECT_EQ(&owned["3"], &three);
    EXPECT_EQ(CVPlayerPrefs::GetInt("P_3"), 7);
    EXPECT_EQ(placed["3"], true);
    EXPECT_FALSE(CVPlayerPrefs::HasKey("Q_3"));
}

}  // namespace game
