/*
 * Keeps the providers of videos in one component that outlives scenes, and hands a request to the
 * first provider that has a video ready. Static calls reach it through adManager. ShowAd stops
 * time and sound; the provider later reports the end through OnAdWatchComplete, which sets both
 * going, fetches anew and raises onShown.
 */
#include "game/app/adverts/CVAdManager.h"

#include <algorithm>

#include "engine/core/PerRun.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "game/app/adverts/RewardedAdModule.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

namespace {
constexpr const char* ADS_SAVE_KEY = "CV_AdsEnabled";
PerRun<Ref<CVAdManager>> adManager;
}  // namespace

void CVAdManager::Init() {
    if (*adManager) return;
    CVPlayerPrefs::Init();
    SceneObject& object = SceneObject::Create("CVAdManager");
    object.KeepAcrossScenes();
    *adManager = &object.Add<CVAdManager>();
    CVLog::Log("CVAdManager created", "green");
    // Needs adManager set already, because Providers() would otherwise hand out the list of
    // nobody.
    AddProvider(std::make_unique<RewardedAdModule>());
}

void CVAdManager::AddProvider(std::unique_ptr<CVAdModule> provider) {
    // Refers to the module itself, not to its place in the vector, so it stays valid when the
    // vector grows.
    CVAdModule& added = *Providers().emplace_back(std::move(provider));
    added.Configure();
    added.Fetch(false);
}

std::vector<std::unique_ptr<CVAdModule>>& CVAdManager::Providers() {
    static std::vector<std::unique_ptr<CVAdModule>> nobody;
    return *adManager ? (*adManager)->adProviders : nobody;
}

// --- What there is

bool CVAdManager::AdsEnabled() {
    return CVPlayerPrefs::GetBool(ADS_SAVE_KEY, true);
}

void CVAdManager::SetAdsEnabled(bool enabled) {
    CVPlayerPrefs::SetBool(ADS_SAVE_KEY, enabled);
    if (enabled) Fetch();
}

// The first with a video wins, so the order of adding is the order of preference. The manager
// keeps ownership.
CVAdModule* CVAdManager::Ready() {
    for (const auto& provider : Providers())
        if (provider->AdAvailable()) return provider.get();
    return nullptr;
}

bool CVAdManager::AdAvailable() {
    return AdsEnabled() && Ready();
}

bool CVAdManager::AdProviderAvailable() {
    return !Providers().empty();
}

std::string CVAdManager::GetProvider() {
    const CVAdModule* ready = Ready();
    return ready ? ready->Name() : "N//A";
}

void CVAdManager::Fetch(bool forceFetch) {
    if (!AdsEnabled()) return;
    for (const auto& provider : Providers()) provider->Fetch(forceFetch);
}

// --- Showing one

void CVAdManager::ShowAd(const std::string& placementID, Action<> onSuccess, Action<const std::string&> onFailure) {
    if (!AdProviderAvailable()) return onFailure(SHOW_AD_ERROR_NO_PROVIDERS);
    // An impatient finger taps again before the first one appears.
    if (IsShowing()) return;
    CVAdModule* provider = Ready();
    if (!provider) return onFailure(SHOW_AD_ERROR_NO_ADS);
    // Before Show, as a provider may fail at once inside it: OnAdWatchComplete would then run
    // first, and time and sound would stay stopped after it.
    OnAdWatchStart();
    provider->Show(placementID, std::move(onSuccess), std::move(onFailure));
}

bool CVAdManager::IsShowing() {
    return std::ranges::any_of(Providers(), [](const auto& provider) { return provider->IsShowing(); });
}

void CVAdManager::OnAdWatchStart() {
    Time::SetScale(0);
    CVAudioManager::PauseAll(0);
}

// onShown comes last: a listener that wants time held again can stop it, and nothing here sets it
// going after that.
void CVAdManager::OnAdWatchComplete() {
    Time::SetScale(1);
    Fetch();
    CVAudioManager::ResumeAll(0);
    (*onShown)();
}

void CVAdManager::ShowTestSuite(size_t providerIndex) {
    // An index behind the last provider does nothing.
    if (providerIndex < Providers().size()) Providers()[providerIndex]->ShowTestSuite();
}

void CVAdManager::OnAppPaused(bool paused) {
    if (!paused) Fetch();
    for (const auto& provider : adProviders) provider->OnApplicationPause(paused);
}

}  // namespace game
