#pragma once
// How the screens of an event look: its currency, its splash, its summary, and the colours of its panels. Stands in
// content/catalogue/season-themes.json under the name by which events ask for it.

#include "game/events/seasons/SeasonLook.h"
#include "game/events/seasons/SpecialEvent.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace engine {
class PaintedWidget;
}

namespace game {

class SpecialEventTheme {
public:
    struct ThemeCurrency {
        std::string identifier;
        SpriteRef icon;
        SpriteRef reward;              // the same above its shadow
        std::string hudBarBackground;  // the colours of the bar that shows how much there is
        static constexpr auto required = {"identifier", "icon", "reward"};
    };
    struct SplashTheme {
        std::string introSplashFromResources;  // the picture's name
        std::string logoPrefab;                // a template

        // Empty without a picture.
        std::string SpriteResourcePath() const;
    };
    struct EndPanelTheme {
        std::string titlePrefab;  // a template
        SpriteRef candyConversionImage;
    };

    const ThemeCurrency& Currency() const { return currency; }
    const SplashTheme& Splash() const { return splash; }
    const EndPanelTheme& EndEventPanel() const { return endEventPanel; }
    const std::string& PanelMaterial() const { return panelMaterial; }
    const SeasonLook& House() const { return house; }

    // None for an empty name.
    static const SpecialEventTheme* Find(const std::string& name);
    // Gives a panel the colours of the event's theme. Without any it stays as it is.
    static void SetImageMaterial(engine::PaintedWidget* image, const SpecialEvent* event);

    BOOST_DESCRIBE_CLASS(SpecialEventTheme, (), (), (), (currency, splash, endEventPanel, panelMaterial, house))

private:
    ThemeCurrency currency;
    SplashTheme splash;
    EndPanelTheme endEventPanel;
    std::string panelMaterial;
    SeasonLook house;
};
BOOST_DESCRIBE_STRUCT(SpecialEventTheme::ThemeCurrency, (), (identifier, icon, reward, hudBarBackground))
BOOST_DESCRIBE_STRUCT(SpecialEventTheme::SplashTheme, (), (introSplashFromResources, logoPrefab))
BOOST_DESCRIBE_STRUCT(SpecialEventTheme::EndPanelTheme, (), (titlePrefab, candyConversionImage))

}  // namespace game
