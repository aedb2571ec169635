#pragma once
// The hats of the game, and how many of each the player has in store. A hat that a cat wears is not among those.

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/content/ComponentTypes.h"
#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "engine/core/Present.h"

namespace game {

class CustomRuredAttributes;
class RoomManager;
class RuredController;
class ShopHatItem;

// What the player has of one kind of hat.
struct Hat {
    std::string identifier;
    int32_t ownedCount = 0;
    bool rewarded = false;  // comes as a reward, not from the store
    bool unlocked = false;
};
BOOST_DESCRIBE_STRUCT(Hat, (), (identifier, ownedCount, rewarded, unlocked))

class HatManager : public engine::Component {
public:
    // The newest one; none without a house.
    static HatManager* Instance() { return instance->Get(); }

    const std::vector<ShopHatItem*>& HatItems() const { return hatItems; }
    const std::vector<Hat>& Hats() const { return hats; }

    // --- Finding a hat; none for an empty id and where nothing matches

    Hat* GetHat(std::string_view identifier);
    ShopHatItem* GetHatWithId(std::string_view hatId) const;
    ShopHatItem* CowboyHat() const { return GetHatWithId("HAT0001"); }
    // Any that can be had at any time.
    ShopHatItem* GetRandomHat() const;

    // --- What the player has. Every change is saved.

    std::vector<ShopHatItem*> AllOwnedHats();
    bool GetHatOwned(std::string_view itemID) { return GetHat(itemID) && GetHat(itemID)->ownedCount > 0; }
    bool GetHatOwned(const ShopHatItem* item) { return GetHatOwnedCount(item) > 0; }
    int GetHatOwnedCount(const ShopHatItem* item);
    void IncreaseHatOwned(const ShopHatItem* item);
    void RemoveHatOwned(const ShopHatItem* item);
    // What a cat wore; nothing for an empty id. It may be a hat that only a newer version of the game knows.
    void ReturnHatToInventory(const std::string& hatId);
    bool IsHatUnlocked(const ShopHatItem* item);
    void SetHatUnlocked(const ShopHatItem* item);
    void SaveHatOwnedCounts();
    // Before they are saved: the store shows them.
    engine::Event<> onHatCountsChanged;

    // Whether a cat is one that wears hats, and has none on if that matters.
    static bool CanWearHat(const CustomRuredAttributes* cat, bool checkAlreadyWearing);

    // --- Giving a hat. One that the cat wears goes back into the store.

    // The player chooses a cat, after a room if the whole house is seen. Who looks at a cat means that one.
    void GiveHat(ShopHatItem* hat);
    // Begins again with the room.
    void ChangeRooms(ShopHatItem* hat);
    void OnCancelled();
    // To the cat that the open screens are about.
    void AssignHatToCat(ShopHatItem* hat);
    // Any hat of the player's, to one cat or to all of a room.
    void AssignHatToCat(RuredController* kitty);
    void RandomHatForAllCatsInRoom(RoomManager* room);
    ShopHatItem* SelectedHat = nullptr;      // while the player looks for a cat to wear it
    bool HasSelectedStoreHatOption = false;  // the last hat that was found went into the store, not onto a cat

    // The catalogue's. Tests may put others in their place before they call Load.
    std::vector<ShopHatItem*> hatItems;
    void Load();

    void OnCreated() override;

private:
    Hat* HatOf(const ShopHatItem* item);
    // `shown` is the cat in its room; none while it is away.
    void PutOn(const std::shared_ptr<CustomRuredAttributes>& cat, RuredController* shown, const ShopHatItem& hat,
               bool save);
    void JoinDebugMenu();

    void ChooseRoom(ShopHatItem& hat);
    void ChooseCat(ShopHatItem& hat);
    void OnHatButton(RuredController* cat);
    void OnCatChosen(RuredController* cat);
    // Leaves everything as it was before, however the choice ended.
    void EndChoice();

    std::vector<engine::Ref<RuredController>> candidates, leftOut;  // while a cat is chosen

    std::vector<Hat> hats;
    static inline engine::PerRun<engine::Ref<HatManager>> instance;

    BOOST_DESCRIBE_CLASS(HatManager, (), (), (), (hats))
};

}  // namespace game
