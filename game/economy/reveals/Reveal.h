#pragma once
// What the player was just given, and the way that it takes from there: into the house, or into storage. The panel that
// reveals it goes while a room is still furnished or a cat still gets its name; this lasts as long as any of that.

#include <memory>

#include "engine/core/Action.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/house/HouseController.h"

namespace game {

class RuredItem;
class ShopFurnitureItem;
class ShopHatItem;
class UnlockSpecialPanel;

class Reveal : public std::enable_shared_from_this<Reveal> {
public:
    // --- One of these

    CatRecord rured;
    const RuredItem* ruredItem = nullptr;  // the catalogue's entry of that cat, if it has one
    const ShopFurnitureItem* shopFurnitureItem = nullptr;
    const ShopHatItem* shopHatItem = nullptr;

    // --- How it came

    bool forceAddToHouse = false;
    bool isLuckySpin = false;            // it has its room free
    engine::Action<> luckySpinDelegate;  // the player has seen to the prize
    engine::Ref<UnlockSpecialPanel> panel;

    // What a room costs the cat, in coins.
    int PriceOfRoom() const;

    // --- The answers

    void AddToHouse();
    void AddToCollection();
    // A piece of furniture or a hat stays in storage.
    void Keep();

private:
    // Calls a method later, on behalf of the house: the panel may be gone by then.
    template <class... Args>
    engine::Action<Args...> Then(void (Reveal::*method)(Args...)) {
        return {HouseController::Instance(),
                [self = shared_from_this(), method](Args... args) { (self.get()->*method)(args...); }};
    }

    // --- A cat

    void ChooseRoom();
    void RoomChosen(RoomManager& room);
    void RoomDeclined();
    void DeclineAndClose();
    void MoveInto(RoomManager& room);
    // A common cat gets the name that the player gives it.
    void NameCat();
    // The player's own record of the cat, which joins the collection if it isn't there yet.
    CatRecord OwnCat() const;
    // Tells of the new cat, once.
    void Announce();
    void CountAsMet();

    // --- A thing

    void FurniturePlaced();
    // The people of an event say something about what was bought for it.
    static void IntroduceSelectedItem();

    void EndLuckySpin() { luckySpinDelegate.RunOnce(); }
    void Close();

    bool announced = false, met = false;
};

}  // namespace game
