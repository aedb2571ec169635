// Once the house runs, nobody on the lower floors asks a feature in vain.

#include <gmock/gmock.h>

#include "game/catcare/collection/CollectionFeatures.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/exploration/ExplorationFeatures.h"
#include "game/exploration/map/MapFeatures.h"
#include "game/exploration/trips/TripFeatures.h"
#include "game/house/hud/HudFeatures.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

// Lists the public members of six structs of callbacks, so that a test can walk through them and
// name those still empty once the home has been entered. The fixture's template first compares the
// size of a struct with the length of its list at compile time, then adds the names of empty
// callbacks to one vector shared by all six calls. The home must be entered before that, since
// only the state at that moment counts. A member added to a struct has to be added to its list
// here too, or the build stops.
BOOST_DESCRIBE_STRUCT(HudFeatures, (),
                      (timeToNextVisit, catsExploring, ownsCards, treatSelected, showsEventCandy, islandCompleted,
                       pawPointsInto, challengeEnabled, challengeUnlocked, challengeReady, challengeEntered,
                       ownsXPDoubler, showCurrencyShop, showChallenge, cancelTreats, candyStoreShown, introduceIsland,
                       showQuests, lockQuests, closeWish, showProfile, advertReady, showAdvert, showMapFor,
                       showCatCollection, showInventoryCatCollection, showCardGiving, cancelPurchase, finishPlacement,
                       editFurniture, furnishes, placesPurchase, hasMoreFurniture, furnitureLocked))
BOOST_DESCRIBE_STRUCT(ExplorationFeatures, (),
                      (soughtFurniture, soughtMaterial, eventWithCandy, candyChances, challengeIsOn, givesRibbons,
                       areasNotBought, keepFoundChest, chestRoundBegan, showFinds, mapGivesWay))
BOOST_DESCRIBE_STRUCT(MapFeatures, (),
                      (packLures, showExplorers, whoSent, introduceCat, showsEvent, leadsToEvent, showsGiftBox,
                       eventCandy, eventFinds, offerEventCat, chestSlots, canFindChest, timeToChests, chestsAreDue,
                       resetChests, refreshChests))
BOOST_DESCRIBE_STRUCT(RewardFeatures, (),
                      (showNewCat, nameCat, newCatMet, countWeeklyCat, currentEvent, eventOfPurse, candyPicture,
                       candyRewardPicture, addCandy, addRibbons, awardChallengeItems, challengeItemPicture, revealChest,
                       closedChestPicture, makeTreatReward, showStoreAt, showCandyStoreAt, showMapAt, showDailyRewards,
                       say, endDailyRewards, hatRewardClaimed))
BOOST_DESCRIBE_STRUCT(TripFeatures, (), (errand, seeksFurniture, storyGoesOn))
BOOST_DESCRIBE_STRUCT(CollectionFeatures, (), (sell))

class FeaturesTest : public HouseFixture {
protected:
    template <class Features>
    void Look(const Features& features) {
        using Lines = boost::describe::describe_members<Features, boost::describe::mod_public>;
        // This counts on each member being a std::function that takes as much room as
        // std::function<void()>, whatever its signature. TripFeatures lists three names, so it
        // must be exactly three of them large.
        static_assert(sizeof(Features) == boost::mp11::mp_size<Lines>::value * sizeof(std::function<void()>),
                      "there are more lines than the list above");
        // Each descriptor carries a pointer to a member and its name. An empty std::function
        // converts to false, so the callbacks are tested without being called.
        boost::mp11::mp_for_each<Lines>([&](auto line) {
            if (!(features.*line.pointer)) unanswered.emplace_back(line.name);
        });
    }
    std::vector<std::string> unanswered;
};

TEST_F(FeaturesTest, NoneIsAskedInVain) {
    EnterHome();
    Look(*hudFeatures);
    Look(*explorationFeatures);
    Look(*mapFeatures);
    Look(*rewardFeatures);
    Look(*tripFeatures);
    Look(*collectionFeatures);
    // The one line that is told, not asked.
    std::erase(unanswered, "hatRewardClaimed");
    // Comparing the whole vector at the end shows all the empty callbacks in one failure, not just
    // the first.
    EXPECT_THAT(unanswered, testing::IsEmpty());
}

}  // namespace game
