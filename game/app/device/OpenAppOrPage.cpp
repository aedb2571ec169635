/*
 * Tries an app link first and falls back to a web page when the game isn't paused before the wait
 * runs out. Open queues the page with its deadline, then opens the app link; OnAppPaused empties
 * the queue, and OnFrame opens each page whose deadline has passed.
 */
#include "game/app/device/OpenAppOrPage.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Time.h"
#include "game/app/device/Outside.h"

namespace game {

using namespace engine;

bool OpenAppOrPage::OpenURL(const std::string& link) {
    if (link.empty()) return false;
    Links::Current().Open(link);
    return true;
}

void OpenAppOrPage::Open(const std::string& appLink, const std::string& pageLink, TimeSpan waitTime) {
    if (appLink.empty() || pageLink.empty()) {
        // One link at most is filled here, so joining them gives that one, opened without a wait,
        // or an empty one that OpenURL turns down.
        OpenURL(appLink + pageLink);
        return;
    }
    if (InstanceIsNull()) SceneObject::Create("OpenAppOrPage").Add<OpenAppOrPage>();
    const double wait = std::max(waitTime.TotalSeconds(), 1.0);
    Instance()->requests.push_back({pageLink, Time::Real() + wait});
    OpenURL(appLink);
}

void OpenAppOrPage::OnAppPaused(bool) {
    // The app has opened: no page is needed.
    requests.clear();
}

void OpenAppOrPage::OnFrame() {
    for (size_t i = 0; i < requests.size();) {
        if (Time::Real() <= requests[i].deadline) {
            ++i;
            continue;
        }
        const std::string page = requests[i].pageLink;
        // The next request moves to this index, so i stays as it is.
        requests.erase(requests.begin() + static_cast<std::ptrdiff_t>(i));
        OpenURL(page);  // which may clear the requests
    }
}

REGISTER_COMPONENT(OpenAppOrPage)

}  // namespace game
