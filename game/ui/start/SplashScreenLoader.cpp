/*
 * Runs the start as a chain of tasks: splash, a check of the game's files, a possible reset,
 * migration, consent, the search for a saved game and the loading of the home scene. LoadSequence
 * leads up to consent; LoadSceneIE carries on from there, directly or through GDPRComplete. The
 * chain can end early at bugInfoPanel or infoPanel. unrecoverableContactSupport may be set before
 * the migration or during the search, and is read after FindGame. The home scene then waits until
 * Play sets mayEnter.
 */
#include "game/ui/start/SplashScreenLoader.h"

#include "engine/Device.h"
#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/content/Templates.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "game/app/save/AutoConflictResolver.h"
#include "game/app/save/DataReset.h"
#include "game/app/save/ServerSaveUtil.h"
#include "game/app/start/GDPR.h"
#include "game/app/start/IntroFTU.h"
#include "game/app/util/Names.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/transport/CVLog.h"
#include "game/netclient/userdata/CVUserData.h"
#include "game/ui/start/SceneTransitionCanvas.h"

namespace game {

using namespace engine;

namespace {

constexpr int AndroidMApiLevel = 23;
// From this level on, nobody loses what was played for a new introduction.
constexpr int levelToKeep = 15;

constexpr TimeSpan migrationPollInterval(2 * TimeSpan::ticksPerSecond), migrationTimeout(10 * TimeSpan::ticksPerSecond);

}  // namespace

REGISTER_COMPONENT(SplashScreenLoader)

void SplashScreenLoader::OnCreated() {
    // The scene before may have ended while the game stood still.
    Time::SetScale(1);
}

void SplashScreenLoader::OnFirstFrame() {
    StartTask(LoadSequence());
}

void SplashScreenLoader::OnDestroyed() {
    CVLog::LogFormat("{0} {1}", Object().name, "was destroyed");
}

Task SplashScreenLoader::LoadSequence() {
    co_await GameSeconds(splashDuration);
    splash->SetTrigger("Hide");
    if (UnableToLoadOBB()) {
        co_await NextFrame();
        co_await NextFrame();
        if (bugInfoPanel) bugInfoPanel->Object().SetActive(true);
        co_return;
    }
    // Stands before the migration and the search for a saved game, so that both begin from what a
    // reset leaves.
    RestartOldIntroduction();
    co_await Migrate();
    GDPR::HasAnswered() ? LoadScene(false) : AskForConsent();
}

// --- Can the game run here?

bool SplashScreenLoader::UnableToLoadOBB() {
    // Both must hold: the template is missing, and the system is at level 23. A missing template
    // on another level doesn't stop the start here.
    return !Templates::Exists("settings/CVNet_LogSettings") && GetSDKInt() == AndroidMApiLevel;
}

int SplashScreenLoader::GetSDKInt() {
    return Device::Current().androidVersion;
}

// --- Can the saved game be used?

void SplashScreenLoader::RestartOldIntroduction() {
    const PreferenceStore& store = Engine::Preferences();
    if (!IntroFTU::MustRestart(store)) return;
    CVLog::Log("[Forced FTU Restart] FTU Reset conditions met");
    // Without a stored level the player counts as level 1 and is reset. Level 14 is still cleared,
    // while 15 keeps its data and is sent to the support.
    if (store.GetInt("PlayerManager_Level", 1) >= levelToKeep) {
        CVLog::Log("[Forced FTU Restart] Local Data Unrecoverable. Contact Support.");
        unrecoverableContactSupport = true;
        return;
    }
    CVLog::Log("[Forced FTU Restart] Reseting Player Progress");
    DataReset::ClearUserData();
}

Task SplashScreenLoader::Migrate() {
    const TimeSpan start = Time::Uptime();
    TimeSpan lastPoll = start;
    migrationLoader->ProcessCVNetLoading({this, [this] { migrationReady = true; }});
    while (!migrationReady) {
        co_await NextFrame();
        // The timeout is tested only at a poll, and each poll comes a little more than two seconds
        // after the last. The fifth is therefore the first past ten seconds; it ends the wait, and
        // the start goes on without the migration's answer.
        if (Time::Uptime() - lastPoll <= migrationPollInterval) continue;
        lastPoll = Time::Uptime();
        if (lastPoll - start <= migrationTimeout) continue;
        CVLog::Log("[LoadSequence] cvnet timeout: exiting before cvNetReady");
        break;
    }
}

// --- Consent

void SplashScreenLoader::AskForConsent() {
    CVLog::Log("[LoadSequence] Show GDPRPanel");
    gdprPanel->Object().SetActive(true);
    gdprPanel->hideDelegate = {this, &SplashScreenLoader::GDPRComplete};
}

void SplashScreenLoader::GDPRComplete() {
    gdprAnimator->SetTrigger("Hide");
    LoadScene(true);
}

// --- From the saved game into the house

Task SplashScreenLoader::LoadSceneIE(bool hidingGDPR) {
    if (hidingGDPR) {
        // Leaves the panel half a second for its Hide animation before it is switched off.
        co_await GameSeconds(0.5f);
        gdprPanel->Object().SetActive(false);
        CVLog::Log("[LoadSceneIE] Disabling GDPRPanel");
    }
    co_await FindGame();
    if (unrecoverableContactSupport) {
        ContactSupport();
        co_return;
    }
    // Whoever puts the device away before the house may play on another one, and come back here.
    ServerSaveUtil::AutoInstantiateBetterSingletonPrefab("managers/ServerSaveUtil");
    // A back end that fails keeps nobody out: this run goes on without it, as without a network.
    co_await LoadHome();
}

Task SplashScreenLoader::FindGame() {
    findingGame->SetActive(true);
    loadingBar->Object().SetActive(true);
    ShowProgress(0);
    // Emptied before the check starts, because the loop below takes either value, true or false,
    // as the end of the search.
    dataRecoveryResponse.reset();
    const SuccessFailDelegate onComplete(this, [this](bool success) { dataRecoveryResponse = success; });
    // A false through onComplete lets the start go on. This one also marks the saved game as
    // unusable, which makes LoadSceneIE stop at the support.
    const Action<> onFailure(this, [this] {
        dataRecoveryResponse = false;
        unrecoverableContactSupport = true;
    });
    AutoConflictResolver::Instance()->RunDataRecoveryCheck(onComplete, onFailure);
    Log::Info("[CVNetInitializeState] User is null, initializing CVNet with RecoverOrCreateNew");
    CVUserID::Initialize(CVUserID::InitMode::RecoverOrCreateNew);
    CVLog::Log("[LoadSceneIE] Waiting for CVUserID Initialize");
    while (!dataRecoveryResponse) co_await RealSeconds(0.5f);
    findingGame->SetActive(false);
    AutoConflictResolver::Instance()->CleanUpDataRecoveryCheck();
}

void SplashScreenLoader::ContactSupport() {
    loadingBar->Object().SetActive(false);
    infoPanel->Object().SetActive(true);
}

Task SplashScreenLoader::LoadHome() {
    if (IntroFTU::HasPlayedWithout(Engine::Preferences()))
        CVUserData::SetBool("Completed_Moment_Groups_IntroFTU", true);
    CVLog::Log("[LoadSceneIE] Loading Home scene Async...");
    asyncLoadSceneOperation = Engine::Current().scenes.LoadInBackground(Utils::Scenes::Home);
    // From 0.9 on the scene counts as ready, and the bar jumps to 100%. Before that a progress of
    // 0.456 is shown as 46%. Entering still waits for mayEnter.
    while (asyncLoadSceneOperation->Progress() < 0.9f) {
        ShowProgress(static_cast<int>(std::lround(asyncLoadSceneOperation->Progress() * 100)));
        co_await NextFrame();
    }
    CVLog::Log("[LoadSceneIE] Loading Home scene Async Complete");
    ShowProgress(100);
    co_await GameSeconds(0.2f);
    loadingBar->Object().SetActive(false);
    playGamePanel->SetActive(true);
    playButton->SetPulsing(true);
}

void SplashScreenLoader::ShowProgress(int percent) {
    percent = std::clamp(percent, 0, 100);
    loadingProgress->SetText(Format("{0}%", percent));
    // The cast keeps this from being a division of integers, which would give 0 for everything
    // below 100.
    const float part = static_cast<float>(percent) / 100;
    loadingBar->SetValue(part);
    title->ShowProgress(part);
}

// --- What the player touches

void SplashScreenLoader::PlayButtonPressed() {
    StartTask(Play());
}

Task SplashScreenLoader::Play() {
    // Locked at once, so that a second tap doesn't run the transition again.
    playButton->SetInteractableSilently(false);
    co_await EndOfFrame();
    title->Enter();
    SceneTransitionCanvas::Instance()->RunTransition();
    // The cover gets this time to close before the scene may enter, so the change happens beneath
    // it.
    co_await GameSeconds(1.2f);
    asyncLoadSceneOperation->mayEnter = true;
}

void SplashScreenLoader::SupportButtonPressed() {
    if (infoPanel) infoPanel->Object().SetActive(!infoPanel->Object().ActiveSelf());
}

}  // namespace game
