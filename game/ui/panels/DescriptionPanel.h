#pragma once
// Says what something is, and goes by itself after a second.

#include "engine/interface/Label.h"
#include "game/ui/panels/Panel.h"

namespace game {

class DescriptionPanel : public Panel {
public:
    // Shows it with these texts, for a second from now on.
    void Configure(const std::string& title, const std::string& description);

    void OnShow() override { leaving = StartTask(Leave()); }

protected:
    engine::Ref<engine::Label> itemTitle, itemDescription;

    BOOST_DESCRIBE_CLASS(DescriptionPanel, (Panel), (), (itemTitle, itemDescription), ())

private:
    engine::Task Leave();

    engine::TaskHandle leaving;
};

}  // namespace game
