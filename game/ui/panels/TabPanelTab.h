#pragma once
// The looks of one tab of a drawer, of which it shows one.

#include "engine/content/ComponentTypes.h"

namespace game {

class TabPanelTab : public engine::Component {
public:
    void SetTabReady() { ShowOnly(readyTab); }
    void SetTabActive() { ShowOnly(activeTab); }
    void SetTabInactive() { ShowOnly(inactiveTab); }

protected:
    engine::Ref<engine::SceneObject> readyTab, activeTab, inactiveTab;

    BOOST_DESCRIBE_CLASS(TabPanelTab, (), (), (readyTab, activeTab, inactiveTab), ())

private:
    void ShowOnly(const engine::Ref<engine::SceneObject>& look) {
        for (const auto& each : {readyTab, activeTab, inactiveTab}) each->SetActive(each == look);
    }
};

}  // namespace game
