#pragma once
// Sells up to three more places for cats in a room, one after another.

#include "game/ui/panels/Panel.h"

namespace engine {
class Label;
}

namespace game {

class CatSlotButton;
class RoomManager;
class RuredButton;

class AdditionalCatsPanel : public Panel {
public:
    static constexpr auto needs = {"title", "addCatGemCost", "firstSlot", "secondSlot", "thirdSlot", "addCatsButton"};

    using CompletionDelegate = engine::Action<>;

    // The action runs once the player has bought some.
    void ShowForRoom(RoomManager& forRoom, CompletionDelegate completion);

    // Each takes or leaves a place. Those before a taken one are taken, too, and those behind one that is left are
    // left.
    void OnFirstAction() { Toggle(0); }
    void OnSecondAction() { Toggle(1); }
    void OnThirdAction() { Toggle(2); }
    void OnAddCatSlot();

    void OnShow() override;

protected:
    engine::Ref<engine::Label> title, addCatGemCost;
    engine::Ref<CatSlotButton> firstSlot, secondSlot, thirdSlot;
    engine::Ref<RuredButton> addCatsButton;
    BOOST_DESCRIBE_CLASS(AdditionalCatsPanel, (Panel), (OnFirstAction, OnSecondAction, OnThirdAction, OnAddCatSlot),
                         (title, addCatGemCost, firstSlot, secondSlot, thirdSlot, addCatsButton), (totalGemCost))

private:
    std::vector<CatSlotButton*> Slots() const { return {firstSlot.Get(), secondSlot.Get(), thirdSlot.Get()}; }
    int Bought() const;
    int Taken() const;
    void Toggle(int slot) { Take(Taken() > slot ? slot : slot + 1); }
    // So many places, from the first one on. Those that were bought before stay.
    void Take(int count);

    engine::Ref<RoomManager> room;
    int totalGemCost = 0;
    CompletionDelegate completionDelegate;
};

}  // namespace game
