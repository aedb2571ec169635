#pragma once
// The chests of the island. In each round, cats can find one for each of its places; some hours later the places are
// empty again, and the next round begins. Two of the places are bought, and each of these opens an area of the island.
//
// Whoever has a chest for the player opens it by its size, and the cards in it are the player's at once:
//
//     Do(rewardFeatures->revealChest, RuredChestType::Large);
//
// A present that holds one makes a ChestReward, which does so when it is applied.

#include "game/app/modules/Singleton.h"
#include "game/app/persist/KeptWait.h"
#include "game/events/cards/RuredCardManager.h"
#include "game/events/chests/RuredChest.h"

namespace game {

class RuredChestsManager : public Singleton<RuredChestsManager> {
public:
    using Chests = std::vector<RuredChestItem>;

    // --- The places of this round

    const Chests& DefaultChestFoundStates() const { return defaultChests; }  // as they are in a new game
    const Chests& FoundChests();
    int GetAvailableCount() { return Count(ChestFoundStates::Locate); }
    int GetFoundCount() { return Count(ChestFoundStates::Found); }
    int GetLockedCount() { return Count(ChestFoundStates::Locked); }
    // A place has changed.
    engine::Event<> onChestsChanged;

    ObservablePrefInt FoundIndex{"RuredChestsManager_FoundIndex", 0};  // the next place to fill
    ObservablePrefInt LockedChestsCount{"RuredChestsManager_LockedChestsCount", 2};

    // Whether there is a place for one more.
    bool HasFreePlace();
    // A chest was found. Where there is no place for it, nothing changes.
    void UpdateChest(const RuredChestItem& chest);
    // Whether one more cat on the island could find one: the player knows it, and not every place has its cat there.
    bool CanFindChestCells();

    // --- The next round

    KeptWait& GatherDate() { return gatherDate; }
    bool CanGatherChests() { return gatherDate.IsOver(); }
    std::string GatherDateTimeFormat();
    void ResetChests();
    void SetRuredChestsNotification();

    // --- Places that are bought. They are counted from 0, as all are.

    // A tap on a locked one.
    void UnlockChest(int index);
    static bool HasPurchasedBonusChestSlot(int slot);  // 1 or 2
    // The areas of the island that would come with them.
    static std::vector<std::string> AreasNotBought();

    // --- What is in a chest

    int AmountOfCardsForChestType(RuredChestType type) const;
    // By chance, but each is for somebody: for Dive, or for any of the player's cats.
    RuredCardManager::Cards GetCardsThatMatchDive(RuredChestType type) const;
    RuredCardManager::Cards GetCardsForGivenChestType(RuredChestType type) const;

    // The end of the picture's path follows `prefix`: "Big", or "Big_Box" for an open one.
    static std::string GetSpriteResourcePathForChestType(RuredChestType type, bool open,
                                                         const std::string& prefix = "RuredChests/Chest_");

    void OnCreated() override;
    void OnFirstFrame() override;

protected:
    Chests defaultChests;
    int cardsForSmallChest = 0, cardsForMediumChest = 0, cardsForLargeChest = 0;
    BOOST_DESCRIBE_CLASS(RuredChestsManager, (), (),
                         (defaultChests, cardsForSmallChest, cardsForMediumChest, cardsForLargeChest), ())

private:
    void AnswerFeatures();
    int Count(ChestFoundStates state);
    int NextPlace() const;
    void LoadRuredChests();
    void SaveRuredChests();
    // What was bought counts, whenever that was.
    void OpenBoughtPlaces();
    void BeginRound();

    static engine::TimeSpan RoundLength();

    KeptWait gatherDate{"RuredChestsManager_GatherDate", RoundLength, {.keepsEnd = true}};
    Chests foundChests;
};

}  // namespace game
