/*
 * Makes storms from templates as children of its own object; every Spawn method for a kind ends in
 * the private Spawn. No list of storms is kept: whoever asks what is in the air looks through the
 * children, so a storm counts until its object is destroyed. The two waits gather their storms
 * once, when they are called, and then watch references that turn empty when a storm goes.
 */
#include "game/ui/rewards/ParticleStorms.h"

#include "engine/content/ComponentTypes.h"
#include "engine/content/Templates.h"
#include "engine/core/Log.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/util/General.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ParticleStorms)

static const bool presentsLandFirst = Arrivals::LetLandFirst(ParticleStorms::BringPresents);

int ParticleStorms::GetParticleCountForRewardSize(int rewardCount) {
    // The cast keeps the division from being one of whole numbers. A reward of 32 gives 0.25,
    // which is 4.25 between 3 and 8 and is rounded up to 5. A negative reward counts as 0 and
    // gives 3.
    const float part = std::clamp(static_cast<float>(rewardCount) / largeCount, 0.f, 1.f);
    return static_cast<int>(std::ceil(glm::mix(3.f, 8.f, part)));
}

Wait ParticleStorms::ArrivalAt(const Box* place) {
    std::vector<Ref<ParticleStorm>> coming;
    if (const ParticleStorms* storms = Instance())
        for (ParticleStorm* storm : storms->Object().GetAllInChildren<ParticleStorm>())
            if (storm->FliesTo(place) && !storm->HasArrived()) coming.emplace_back(storm);
    // The list is copied into the condition, so storms that start later play no part. With an
    // empty list the wait is over at once, and a storm destroyed before it arrived ends it too, so
    // nobody waits for something that can't come.
    return Until([coming] {
        const auto isOver = [](const Ref<ParticleStorm>& storm) { return !storm || storm->HasArrived(); };
        return coming.empty() || std::any_of(coming.begin(), coming.end(), isOver);
    });
}

Wait ParticleStorms::LandingOfAll() {
    std::vector<Ref<ParticleStorm>> flying;
    if (const ParticleStorms* storms = Instance())
        for (ParticleStorm* storm : storms->Object().GetAllInChildren<ParticleStorm>()) flying.emplace_back(storm);
    // This lasts longer than ArrivalAt: a storm holds it up until its object is destroyed, not
    // just until its first particle is there.
    return Until([flying] {
        // One that is switched off stands still for good.
        return std::ranges::none_of(
            flying, [](const Ref<ParticleStorm>& storm) { return storm && storm->Object().ActiveInHierarchy(); });
    });
}

void ParticleStorms::SwapPurses(Ref<Box>& coins, Ref<Box>& gems) {
    // The caller's references now hold the former targets, so it has to keep these same two and
    // pass them again to undo the swap. Storms already in the air keep the destination they were
    // given.
    std::swap(coinTarget, coins);
    std::swap(gemTarget, gems);
}

bool ParticleStorms::FlyTo(const Box* place) const {
    return std::ranges::any_of(Object().GetAllInChildren<ParticleStorm>(),
                               [place](const ParticleStorm* storm) { return storm->FliesTo(place); });
}

bool ParticleStorms::BringPresents() {
    const ParticleStorms* storms = Instance();
    // A payment has no anchor, so it counts here. A storm from the house stays left out even after
    // its anchor has gone, since ComesFromHouse reads a flag and not the reference.
    return storms && std::ranges::any_of(storms->Object().GetAllInChildren<ParticleStorm>(),
                                         [](const ParticleStorm* storm) { return !storm->ComesFromHouse(); });
}

void ParticleStorms::GoBehindScreens() {
    // These are already seen, so they fade first. Spawn puts a new storm behind at once, as nobody
    // has seen it yet.
    for (ParticleStorm* storm : Object().GetAllInChildren<ParticleStorm>()) storm->SinkBehindScreens();
}

ParticleStorm* ParticleStorms::Spawn(const std::string& name, Vector2 screenPos, int count, Box* target,
                                     Anchor anchor) {
    // Also the case when a target was set but its box has gone. Callers that go on to use the
    // storm must check for null.
    if (!target) {
        Log::Error("Unable to trigger " + name + ", it has nowhere to fly to.");
        return nullptr;
    }
    auto* storm = Templates::Make("rewards/" + name, &Object()).Get<ParticleStorm>();
    // What comes from the house stays behind the screen that covers it.
    const PanelManager* panels = PanelManager::Instance();
    // Only storms with an anchor go behind, and only while a panel is seen and no item is being
    // placed. Rewards that start from a place on the screen stay in front.
    if (anchor && panels && panels->IsAnyPanelSeen() && !Utils::General::IsPlacingItem()) storm->GoBehindScreens();
    storm->Initialise(screenPos, *target, count, anchor);
    return storm;
}

void ParticleStorms::SpawnCoinStorm(Vector2 screenPos, int count, Anchor anchor) {
    Spawn("CoinStorm", screenPos, count, coinTarget.Get(), anchor);
}
void ParticleStorms::SpawnPaymentStorm(int count, Box& target) {
    // The start is worked out once, so it stays where the purse was, while the target is followed.
    // Without a purse nothing flies, and no error is logged.
    if (coinTarget) Spawn("PaymentStorm", ParticleStorm::MiddleOnScreen(*coinTarget), count, &target, nullptr);
}
void ParticleStorms::SpawnGemStorm(Vector2 screenPos, int count, Anchor anchor) {
    Spawn("GemStorm", screenPos, count, gemTarget.Get(), anchor);
}
void ParticleStorms::SpawnXPStorm(Vector2 screenPos, int count, Anchor anchor) {
    Spawn("XPStorm", screenPos, count, starTarget.Get(), anchor);
}

void ParticleStorms::SpawnHardwareStorm(Vector2 screenPos, int count, SpriteWrapper image, Anchor anchor) {
    auto* button = hardwareTarget ? hardwareTarget->Object().Get<RuredButton>() : nullptr;
    // A target without such a button still gets its storm, only without the pulse.
    if (button) button->TimedPulse(2);
    // The picture can only be set once the storm exists; if Spawn made none, the image is dropped.
    if (auto* storm = Spawn("HardwareStorm", screenPos, count, hardwareTarget.Get(), anchor))
        storm->SetImage(std::move(image));
}
void ParticleStorms::SpawnTreatsStorm(Vector2 screenPos, int count, SpriteWrapper image, Anchor anchor) {
    if (auto* storm = Spawn("TreatStorm", screenPos, count, treatsTarget.Get(), anchor))
        storm->SetImage(std::move(image));
}

void ParticleStorms::SpawnCardStorm(Vector2 screenPos, int count, Box* target, Anchor anchor) {
    // The usual place stands in only for a null target, and may itself be empty; then Spawn logs
    // it and makes nothing.
    Spawn("CardStorm", screenPos, count, target ? target : cardsTarget.Get(), anchor);
}
void ParticleStorms::SpawnCandyStorm(Vector2 screenPos, int count, Box* target, Anchor anchor, SpriteRef image) {
    auto* storm = Spawn("CandyStorm", screenPos, count, target ? target : candyTarget.Get(), anchor);
    // Without an image the storm keeps the picture of its template.
    if (storm && image) storm->SetImage({std::move(image), LoadOrigins::Preloaded});
}
void ParticleStorms::SpawnChristmasCandyStorm(Vector2 screenPos, int count, Box* target, Anchor anchor) {
    Spawn("ChristmasCandyStorm", screenPos, count, target ? target : candyTarget.Get(), anchor);
}
void ParticleStorms::SpawnSmallGiftStorm(Vector2 screenPos, int count, Box* target, Anchor anchor) {
    // There is no usual place to fall back on here, nor for the other gifts, ribbons and hats: a
    // null target means an error in the log and no storm.
    Spawn("SmallGiftStorm", screenPos, count, target, anchor);
}
void ParticleStorms::SpawnMediumGiftStorm(Vector2 screenPos, int count, Box* target, Anchor anchor) {
    Spawn("MediumGiftStorm", screenPos, count, target, anchor);
}
void ParticleStorms::SpawnLargeGiftStorm(Vector2 screenPos, int count, Box* target, Anchor anchor) {
    Spawn("LargeGiftStorm", screenPos, count, target, anchor);
}
void ParticleStorms::SpawnRibbonStorm(Vector2 screenPos, int count, Box* target, Anchor anchor) {
    Spawn("RibbonStorm", screenPos, count, target, anchor);
}
void ParticleStorms::SpawnEasterEggStorm(Vector2 screenPos, int count, Box* target, Anchor anchor) {
    // Eggs share the target of the candies, so setting candyTarget moves both.
    Spawn("EggStorm", screenPos, count, target ? target : candyTarget.Get(), anchor);
}
void ParticleStorms::SpawnCowboyHatStorm(Vector2 screenPos, int count, Box* target, Anchor anchor) {
    Spawn("HatStorm", screenPos, count, target, anchor);
}

}  // namespace game
