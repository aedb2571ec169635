#include "game/app/device/DesktopStandIns.h"

#include <SDL_messagebox.h>

#include "engine/Engine.h"
#include "engine/content/Texts.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Digest.h"
#include "engine/data/Format.h"
#include "game/app/modules/CoroutineHelper.h"
#include "game/netclient/services/CVNetAnalytics.h"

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
    const bool everyDeviceOpensIt =
        link.starts_with("http") || link.starts_with("mailto:") || link.starts_with("market:");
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

// --- Reminders

std::vector<int> DesktopReminders::Waiting() {
    std::vector<int> ids;
    for (const auto& [id, reminder] : waiting) ids.push_back(id);
    return ids;
}

// --- Videos

void DesktopVideos::Initialise(const std::string&, Notices theirs) {
    notices = std::move(theirs);
    ready = true;
}

void DesktopVideos::Show(const std::string&) {
    CoroutineHelper::Instance().StartTask(Play(notices));
}

Task DesktopVideos::Play(Notices notices) {
    co_await NextFrame();
    const int watched = 0;
    const int answer = ShowSimulated(Texts::Get("Simulated/Video"),
                                     {Texts::Get("Simulated/Video/Watch"), Texts::Get("Simulated/Video/Close")});
    co_await NextFrame();
    if (answer == watched) notices.rewarded();
    notices.closed();
}

void DesktopVideos::CheckIntegration() {
    Log::Info("No videos are played on this computer, so there is nothing to check");
}

// --- Analytics

std::string DesktopAnalytics::SessionId() {
    if (!sessionId.empty()) return sessionId;
    // Made of what is known, so that nothing is taken from the game's own chance.
    PreferenceStore& store = Engine::Preferences();
    const auto makeId = [&, now = Time::UtcNow().IsoText()](const std::string& of) {
        return Md5OfAscii(of + now + store.GetString(CVNetAnalytics::sessionIdKey));
    };
    const DataFolder* files = Engine::Current().files.get();
    if (!store.HasKey(CVNetAnalytics::userIdKey))
        store.SetString(CVNetAnalytics::userIdKey, makeId(files ? files->DeviceId() : "player"));
    sessionId = makeId(store.GetString(CVNetAnalytics::userIdKey));
    store.SetString(CVNetAnalytics::sessionIdKey, sessionId);
    return sessionId;
}

void DesktopAnalytics::OnAppPaused(bool paused) {
    const TimeSpan longAbsence = TimeSpan::FromMinutes(30);
    if (paused)
        left = Time::UtcNow();
    else if (Time::UtcNow() - left >= longAbsence)
        sessionId.clear();
}

}  // namespace game
