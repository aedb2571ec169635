#pragma once
// Leads to what the player has in stock: materials, lures and treats.

#include "game/ui/panels/Panel.h"

namespace game {

class StoragePanel : public Panel {
public:
    void OnHardwareSelected();
    void OnLuresSelected();
    void OnTreatsSelected();

    BOOST_DESCRIBE_CLASS(StoragePanel, (Panel), (OnHardwareSelected, OnLuresSelected, OnTreatsSelected), (), ())
};

}  // namespace game
