#pragma once
// Takes a piece of furniture that the player was just given straight into a room. Nothing of it is seen: it stands on
// the stack of panels as long as the player chooses a room and places the piece, and keeps others away meanwhile.

#include "game/ui/panels/Panel.h"

namespace game {

class RoomManager;
class ShopFurnitureItem;

class ExplorationFurniturePanel : public Panel {
public:
    // The action runs once, however it ends: the piece was placed, or stays in storage.
    void Show(const ShopFurnitureItem& furnitureItem, engine::Action<> onCompleteCallback);

    void OnBackPressed() override {}
    void OnHide() override;

    BOOST_DESCRIBE_CLASS(ExplorationFurniturePanel, (Panel), (), (), ())

private:
    void OnRoomChosen(RoomManager& room);
    static engine::Task EnterAndPlace(engine::Ref<ExplorationFurniturePanel> panel, engine::Ref<RoomManager> room);
    // In the current room. What can't be placed there stays in storage.
    void Place();

    const ShopFurnitureItem* item = nullptr;
    engine::Action<> onComplete;
};

}  // namespace game
