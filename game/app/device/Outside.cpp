#include "game/app/device/Outside.h"

#include "engine/core/PerRun.h"
#include "game/app/device/DesktopSocialNetwork.h"
#include "game/app/device/DesktopStandIns.h"
#include "game/app/device/DesktopStore.h"
#include "game/app/device/PlayerService.h"

namespace game {

namespace {

template <class Service, class StandIn>
Service& InPlace(engine::PerRun<std::unique_ptr<Service>>& service) {
    if (!*service) *service = std::make_unique<StandIn>();
    return **service;
}

engine::PerRun<std::unique_ptr<Links>> links;
engine::PerRun<std::unique_ptr<Permissions>> permissions;
engine::PerRun<std::unique_ptr<Reminders>> reminders;
engine::PerRun<std::unique_ptr<Purchasing>> purchasing;
engine::PerRun<std::unique_ptr<RewardedVideos>> rewardedVideos;
engine::PerRun<std::unique_ptr<Attribution>> attributionService;
engine::PerRun<std::unique_ptr<AnalyticsService>> analyticsService;
engine::PerRun<std::unique_ptr<SocialNetwork>> socialNetwork;
engine::PerRun<std::unique_ptr<PlayerService>> playerService;

}  // namespace

Links& Links::Current() {
    return InPlace<Links, DesktopLinks>(links);
}
// The former service is destroyed here, so a reference that Current gave out earlier must not be
// used after this. The same goes for every other Use below.
void Links::Use(std::unique_ptr<Links> other) {
    *links = std::move(other);
}

Permissions& Permissions::Current() {
    return InPlace<Permissions, DesktopPermissions>(permissions);
}
void Permissions::Use(std::unique_ptr<Permissions> other) {
    *permissions = std::move(other);
}

Reminders& Reminders::Current() {
    return InPlace<Reminders, DesktopReminders>(reminders);
}
void Reminders::Use(std::unique_ptr<Reminders> other) {
    *reminders = std::move(other);
}

Purchasing& Purchasing::Current() {
    return InPlace<Purchasing, DesktopStore>(purchasing);
}
// Only the pointer changes hands: products and listener that were given to the former store aren't
// passed on, so the new one needs its own Initialize.
void Purchasing::Use(std::unique_ptr<Purchasing> other) {
    *purchasing = std::move(other);
}

RewardedVideos& RewardedVideos::Current() {
    return InPlace<RewardedVideos, DesktopVideos>(rewardedVideos);
}
void RewardedVideos::Use(std::unique_ptr<RewardedVideos> other) {
    *rewardedVideos = std::move(other);
}

Attribution& Attribution::Current() {
    return InPlace<Attribution, DesktopAttribution>(attributionService);
}
void Attribution::Use(std::unique_ptr<Attribution> other) {
    *attributionService = std::move(other);
}

AnalyticsService& AnalyticsService::Current() {
    return InPlace<AnalyticsService, DesktopAnalytics>(analyticsService);
}
void AnalyticsService::Use(std::unique_ptr<AnalyticsService> other) {
    *analyticsService = std::move(other);
}

SocialNetwork& SocialNetwork::Current() {
    return InPlace<SocialNetwork, DesktopSocialNetwork>(socialNetwork);
}
void SocialNetwork::Use(std::unique_ptr<SocialNetwork> other) {
    *socialNetwork = std::move(other);
}

PlayerService& PlayerService::Current() {
    return InPlace<PlayerService, PlayerService>(playerService);
}
void PlayerService::Use(std::unique_ptr<PlayerService> other) {
    *playerService = std::move(other);
}

}  // namespace game
