#include "game/app/device/DesktopStandIns.h"

#include <SDL_messagebox.h>

#include "engine/Engine.h"
#include "engine/content/Texts.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"

namespace game {

using namespace engine;

int ShowSimulated(const std::string& message, std::vector<std::string> buttons) {
    Engine& engine = Engine::Current();
    const std::string title = Texts::Get("Simulated/Title");
    Log::Info(title + ": " + message);
    int pressed = 0;
    if (engine.display && !engine.display->Hidden()) {
        std::vector<SDL_MessageBoxButtonData> choices;
        for (const std::string& button : buttons)
            choices.push_back({0, static_cast<int>(choices.size()), button.c_str()});
        choices.front().flags = SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT;
        const SDL_MessageBoxData box = {
            SDL_MESSAGEBOX_INFORMATION,       engine.display->Window(), title.c_str(), message.c_str(),
            static_cast<int>(choices.size()), choices.data(),           nullptr};
        if (SDL_ShowMessageBox(&box, &pressed) != 0) pressed = 0;
    }
    return pressed;
}

// On a phone the game goes to the background for this, and hears when it is back.
void DesktopLinks::Open(const std::string& link) {
    const bool everyDeviceOpensIt = link.starts_with("http") || link.starts_with("mailto:");
    if (!everyDeviceOpensIt) return Log::Info("No other app is here to open " + link);
    Engine::Current().SetPaused(true);
    ShowSimulated(Format(Texts::Get("Simulated/Link"), link), {Texts::Get("Panels/Common/Term/Okay")});
    Engine::Current().SetPaused(false);
}

void DesktopPermissions::Request(const std::string& permission) {
    const int no = 1;
    Engine::Current().SetPaused(true);
    answers[permission] =
        ShowSimulated(Texts::Get(Format("Simulated/Permission/{0}", permission)),
                      {Texts::Get("Panels/Common/Term/YES"), Texts::Get("Panels/Common/Term/NO")}) != no;
    Engine::Current().SetPaused(false);
}

}  // namespace game
