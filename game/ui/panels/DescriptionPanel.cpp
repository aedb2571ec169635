#include "game/ui/panels/DescriptionPanel.h"

namespace game {

REGISTER_COMPONENT(DescriptionPanel)

void DescriptionPanel::Configure(const std::string& title, const std::string& description) {
    itemTitle->SetText(title);
    itemDescription->SetText(description);
    itemDescription->Object().SetActive(!description.empty());
    Show();
}

engine::Task DescriptionPanel::Leave() {
    co_await engine::RealSeconds(1);
    Hide();
}

}  // namespace game
