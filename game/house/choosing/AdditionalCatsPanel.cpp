/*
 * Lets the player pick places for cats and pays for them with gems. The lit slots are the choice
 * itself: Taken counts them, Take lights them from the first on and adds up the price, and
 * OnAddCatSlot spends that sum and stores the new number in the room.
 */
#include "game/house/choosing/AdditionalCatsPanel.h"

#include "engine/interface/Label.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/PlayerCurrency.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/choosing/CatSlotButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(AdditionalCatsPanel)

void AdditionalCatsPanel::ShowForRoom(RoomManager& forRoom, CompletionDelegate completion) {
    // Set before Show, because OnShow reads the bought places from the room.
    room = &forRoom;
    completionDelegate = std::move(completion);
    title->SetText(room->Name());
    Show();
}

void AdditionalCatsPanel::OnShow() {
    // Offers the next place ready to buy. With all three bought, the price is 0 and the button
    // stays off.
    Take(Bought() + 1);
}

int AdditionalCatsPanel::Bought() const {
    return room ? room->RoomKitties()->AdditionalNumberOfCats() : 0;
}

int AdditionalCatsPanel::Taken() const {
    return static_cast<int>(std::ranges::count_if(Slots(), &CatSlotButton::IsActive));
}

void AdditionalCatsPanel::Take(int count) {
    const PlayerDataAdditionalCats& prices = PlayerDataManager::Instance().additionalCats;
    const int costs[] = {prices.firstCatCost, prices.secondCatCost, prices.thirdCatCost};
    count = std::max(count, Bought());
    totalGemCost = 0;
    for (int i = 0; i < 3; ++i) {
        Slots()[static_cast<size_t>(i)]->SetIsActive(i < count);
        // Bought places cost nothing again: with one bought and a count of 3, the sum is the
        // second and third price.
        if (i < count && i >= Bought()) totalGemCost += costs[i];
    }
    addCatGemCost->SetText(Format("<sprite name=\"Gem\"> {0}", totalGemCost));
    addCatsButton->SetInteractable(totalGemCost > 0);
    addCatsButton->SetPulsing(totalGemCost > 0);
}

void AdditionalCatsPanel::OnAddCatSlot() {
    // A second tap while the panel goes must not pay again.
    if (!room || totalGemCost == 0) return;
    const int cost = std::exchange(totalGemCost, 0);
    const bool paid = PlayerCurrency::Instance()->SpendGems(cost, "", "additionCatSlot");
    if (paid) room->RoomKitties()->SetAdditionalCats(Taken());
    Hide();
    if (paid)
        completionDelegate.RunOnce();
    else
        OnCannotAfford(ShopItemCost::CostTypes::Gem);
}

}  // namespace game
