#include "game/catcare/profile/ProfileCell.h"

namespace game {

REGISTER_COMPONENT(ProfileCell)

void ProfileCell::Configure(const std::string& title, const std::string& info) {
    key->SetText(title);
    value->SetText(info);
    HighlightCell(false);
}

void ProfileCell::HighlightCell(bool highlight) {
    value->SetColors(highlight ? highlightColors : regularColors);
}

}  // namespace game
