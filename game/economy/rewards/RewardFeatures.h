#pragma once
// What features that come later do for rewards, levels and reveals. Each fills in its own lines when it starts:
//
//     rewardFeatures->nameCat = [](const CatRecord& cat, Action<> whenNamed) { namePanel->Configure(cat, whenNamed); };
//
// What nobody has filled in yet is left out: a card does nothing, and a reward that needs it waits in the ledger.

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Action.h"
#include "engine/core/PerRun.h"
#include "game/app/util/Feature.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

class BaseReward;
class RuredItem;
class ShopItem;
struct PendingItem;

// Who brings a new cat, and where the player may send it.
enum class NewCatSource { Exploration, DailyReward, LuckySpin };
enum class ButtonAddStates { None, House, Collection, HouseAndCollection };

// A cat that the player is about to meet: a record, or one of the catalogue.
struct NewCat {
    CatRecord record;
    const RuredItem* ruredItem = nullptr;
    NewCatSource source = NewCatSource::Exploration;
    ButtonAddStates buttonAddStates = ButtonAddStates::None;
    std::string forceAddToRoom;  // the only room that may be chosen; empty for any
    engine::Action<> onCompletion;
};

// What somebody says to the player. Above all else, with a neutral face.
struct Saying {
    std::string character;  // "Dive"
    std::string text;       // translated
    engine::Action<> onComplete;
};

enum class EventCategory {
    None,
    Halloween,
    Christmas,
    Easter,
    LunarNewYear,
    ReleaseDayAnniversary,
    Summer,
    InternationalCatDay
};
BOOST_DESCRIBE_ENUM(EventCategory, None, Halloween, Christmas, Easter, LunarNewYear, ReleaseDayAnniversary, Summer,
                    InternationalCatDay)
enum class RuredChestType { Small, Medium, Large };

// The words in which Dive tells where to find what was bought: "{name}" and the picture of the button that leads
// there are filled in.
std::string TellWhereItIs(const std::string& term, const std::string& name);

struct RewardFeatures {
    // --- Cats

    std::function<void(const NewCat&)> showNewCat;
    // The action runs when the player has given the name, or none.
    std::function<void(const CatRecord&, engine::Action<> whenNamed)> nameCat;
    std::function<void(const CatRecord&)> newCatMet;  // quests count it
    // How many cats of the weekly challenge were given before this one, which counts from now on.
    std::function<int()> countWeeklyCat;

    // --- What else can be won

    // The event that is on; none when there is none.
    std::function<std::optional<EventCategory>()> currentEvent;
    // The one whose candy the purse takes: also one that has ended, until it is paid out.
    std::function<std::optional<EventCategory>()> eventOfPurse;
    // What an event is paid in, as it flies and as a reward above its shadow.
    std::function<SpriteRef(EventCategory)> candyPicture, candyRewardPicture;
    // Each adds to a balance, and answers what it is now.
    std::function<int(int amount)> addCandy, addRibbons;
    std::function<void(int amount)> awardChallengeItems;
    std::function<SpriteWrapper()> challengeItemPicture;
    std::function<void(RuredChestType)> revealChest;
    std::function<SpriteWrapper(RuredChestType)> closedChestPicture;
    // Makes a reward of treats from its entry in the ledger; none for a treat that there isn't.
    std::function<std::unique_ptr<BaseReward>(const PendingItem&)> makeTreatReward;

    // --- What cards and reveals lead to

    std::function<void(const ShopItem&)> showStoreAt, showCandyStoreAt;
    std::function<void(const std::string& location)> showMapAt;  // empty for the whole map
    std::function<void()> showDailyRewards;
    std::function<void(const Saying&)> say;

    // --- What goes on when a reveal has closed

    std::function<void()> endDailyRewards;   // the house waits for the player to have seen the day's reward
    std::function<void()> hatRewardClaimed;  // of the weekly challenge
};
inline engine::PerRun<RewardFeatures> rewardFeatures;

}  // namespace game
