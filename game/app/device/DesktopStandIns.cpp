/*
 * Answers for the services of a phone by way of questions to the player. AskAsPhone logs a
 * question and hands it to showPhoneQuestion, or answers it itself if nobody can see it;
 * AskOutsideTheGame wraps that in a pause of the game. Links and permissions use the pausing way,
 * while a video asks from a task and waits there frame by frame. Analytics asks nothing: it makes
 * session ids and keeps them in the preferences.
 */
#include "game/app/device/DesktopStandIns.h"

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

void AskAsPhone(PhoneQuestion question) {
    Log::Info(Texts::Get("Simulated/Title") + ": " + question.message);
    const Engine& engine = Engine::Current();
    const bool isSeen = engine.display && !engine.display->Hidden() && *showPhoneQuestion;
    // Unseen, the callback runs before this function returns, so callers must have everything it
    // touches ready beforehand.
    isSeen ? (*showPhoneQuestion)(std::move(question)) : question.then(0);
}

void AskOutsideTheGame(PhoneQuestion question) {
    Engine::Current().SetPaused(true);
    question.then = [then = std::move(question.then)](int answer) {
        // The answer is dealt with while the game still stands still. What it changes, such as a
        // permission, is therefore in place when the game goes on.
        then(answer);
        Engine::Current().SetPaused(false);
    };
    AskAsPhone(std::move(question));
}

// --- Links

namespace {

// What would open, in words that somebody can read and write down.
std::string NameOfLink(const std::string& link) {
    if (link.starts_with("market:")) return Texts::Get("Simulated/Link/Store");
    const bool isMail = link.starts_with("mailto:");
    // Drops "mailto:" and then everything from the question mark on: "mailto:someone?subject=Hi"
    // is shown as "someone". A link without a question mark stays whole.
    const std::string address = link.substr(isMail ? std::string_view("mailto:").size() : 0);
    return Format(Texts::Get(isMail ? "Simulated/Link/Mail" : "Simulated/Link/Page"),
                  address.substr(0, address.find('?')));
}

}  // namespace

void DesktopLinks::Open(const std::string& link) {
    const bool everyDeviceOpensIt =
        link.starts_with("http") || link.starts_with("mailto:") || link.starts_with("market:");
    if (!everyDeviceOpensIt) return Log::Info("No other app is here to open " + link);
    AskOutsideTheGame({NameOfLink(link), {Texts::Get("Panels/Common/Term/Okay")}, [](int) {}});
}

void DesktopPermissions::Request(const std::string& permission) {
    // Any number but 0 is a no, PhoneQuestion::none included. Asking again replaces the earlier
    // answer.
    AskOutsideTheGame({Texts::Get(Format("Simulated/Permission/{0}", permission)),
                       {Texts::Get("Panels/Common/Term/YES"), Texts::Get("Panels/Common/Term/NO")},
                       [this, permission](int answer) { answers[permission] = answer == 0; }});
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
    // Shared between this task and the callback, so that it lives as long as either needs it. It
    // stays empty until there is an answer; none, being -1, also fills it and ends the wait,
    // without a reward.
    const auto answer = std::make_shared<std::optional<int>>();
    AskAsPhone({Texts::Get("Simulated/Video"),
                {Texts::Get("Simulated/Video/Watch"), Texts::Get("Simulated/Video/Close")},
                [answer](int number) { *answer = number; }});
    while (!*answer) co_await NextFrame();
    co_await NextFrame();
    // The reward is told before the closing, so whoever hears of the closing already knows whether
    // there was one.
    if (**answer == 0) notices.rewarded();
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
    // Hashes the given text, the time and the id of the session before. The last is still in the
    // store here, since the new one is written only after it has been made; so two sessions begun
    // at the same moment get different ids.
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

// Leaving only notes the time. A return after 29 minutes keeps the session; after 30 the id is
// cleared, and the next call of SessionId makes a new one.
void DesktopAnalytics::OnAppPaused(bool paused) {
    const TimeSpan longAbsence = TimeSpan::FromMinutes(30);
    if (paused)
        left = Time::UtcNow();
    else if (Time::UtcNow() - left >= longAbsence)
        sessionId.clear();
}

}  // namespace game
