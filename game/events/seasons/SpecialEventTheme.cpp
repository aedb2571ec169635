/*
 * Finds themes by name in the loaded content, and paints panels with the colours of an event's
 * theme. Find hands out a pointer into the loaded map, not a copy.
 */
#include "game/events/seasons/SpecialEventTheme.h"

#include "engine/content/ContentValue.h"
#include "engine/interface/PaintedWidget.h"
#include "game/events/seasons/SpecialEventManager.h"

namespace game {

static const engine::ContentValue<std::map<std::string, SpecialEventTheme>> eventThemes("catalogue/season-themes");

std::string SpecialEventTheme::SplashTheme::SpriteResourcePath() const {
    // Without this the bare folder would come back as a path. A name such as "spring" gives
    // "SpecialEvents/SplashIntroImages/spring".
    if (introSplashFromResources.empty()) return {};
    return "SpecialEvents/SplashIntroImages/" + introSplashFromResources;
}

const SpecialEventTheme* SpecialEventTheme::Find(const std::string& name) {
    const auto found = eventThemes->find(name);
    return found == eventThemes->end() ? nullptr : &found->second;
}

void SpecialEventTheme::SetImageMaterial(engine::PaintedWidget* image, const SpecialEvent* event) {
    const SpecialEventTheme* theme = image ? SpecialEventManager::GetTheme(event) : nullptr;
    if (theme && !theme->panelMaterial.empty()) image->SetColors(theme->panelMaterial);
}

}  // namespace game
