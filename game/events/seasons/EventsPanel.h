#pragma once
// The season on the map: what it is called, and how long it lasts. A tap shows what there is to get.

#include "engine/interface/Label.h"
#include "engine/interface/Skin.h"
#include "game/events/seasons/ThemeUIGroup.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class EventsPanel : public engine::Component {
public:
    void ConfigureWithEvent(const SpecialEvent* event);
    void UpdateThemeUI(const SpecialEvent* event) { ThemeUIGroup::UpdateThemeUI(themesUIGroups, event); }
    void UpdateUI();
    // Whether it is seen, and can be tapped now.
    void ConfigureForMapPanel(const SpecialEvent* event, bool canShow);
    static bool IsSpecialEventPanelInteractable(const SpecialEvent* event);
    // Whether a tap does something: also before the event has begun, where the story points at it.
    static bool LeadsOn(const SpecialEvent* event);
    void OnSelect();

    // The map shows it anew each time when its place is free.
    void OnEnabled() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::Label> eventTitle, eventTimeRemaining;
    engine::Ref<engine::Skin> panelBackground;
    engine::Ref<RuredButton> button;
    ThemeUIGroup::List themesUIGroups;
    BOOST_DESCRIBE_CLASS(EventsPanel, (), (OnSelect),
                         (eventTitle, eventTimeRemaining, panelBackground, button, themesUIGroups), ())

private:
    const SpecialEvent* specialEvent = nullptr;
};

}  // namespace game
