/*
 * Dresses the panel in the picture, logo and colours of an event's theme. Showing it configures it
 * for the current event, and hiding it takes picture and logo away again, so nothing of an old
 * season is left for the next time.
 */
#include "game/events/seasons/SplashPanel.h"

#include "engine/content/Templates.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/events/seasons/SpecialEventTheme.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(SplashPanel)

void SplashPanel::OnCreated() {
    splashImage->SetSpriteAsTransparent();
    Panel::OnCreated();
}

void SplashPanel::OnShow() {
    Configure(SpecialEventManager::CurrentSpecialEvent());
}

void SplashPanel::Configure(const SpecialEvent* event) {
    // Comes before the early returns, so that without an event or a theme no earlier picture
    // stays.
    splashImage->SetSpriteAsTransparent();
    if (!event) return CVLog::LogError("no event");
    const SpecialEventTheme* theme = SpecialEventManager::GetTheme(event);
    if (!theme) return;
    if (background) SpecialEventTheme::SetImageMaterial(background->Get<PaintedWidget>(), event);
    // Configure may run again while the panel is open; otherwise two logos would stand in the
    // container.
    if (logoPrefab) logoPrefab->Destroy();
    const std::string& logo = theme->Splash().logoPrefab;
    if (logoContainer && !logo.empty()) logoPrefab = &Templates::Make(logo, logoContainer.Get());
    if (!splashImage->SetSprite(theme->Splash().SpriteResourcePath(), SpriteManager::TransparentSprite())) Hide();
}

void SplashPanel::OnHide() {
    splashImage->SetSpriteAsTransparent();
    if (logoPrefab) logoPrefab->Destroy();
}

}  // namespace game
