#pragma once
// Presents a new challenge: what the cats are to look for this week.

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "game/ui/panels/Panel.h"

namespace game {

class RuredAdventureEvent;

class RuredAdventuresInfoPanel : public Panel {
public:
    // Does nothing for none.
    void ShowWithAdventureEvent(std::shared_ptr<RuredAdventureEvent> challenge);

    void OnShow() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::Label> title, description;
    engine::Ref<engine::Image> challengeItem;
    BOOST_DESCRIBE_CLASS(RuredAdventuresInfoPanel, (Panel), (), (title, description, challengeItem), ())

private:
    // Empty once it has begun.
    std::string TimeToStart() const;
    void Describe();

    std::shared_ptr<RuredAdventureEvent> ruredAdventureEvent;
    std::string shownTime;
};

}  // namespace game
