/*
 * Shows how far the current present is filled, with a picture, a text and a slider. Configure sets
 * them from the stored progress whenever the bar is enabled, while IncrementProgress plays one
 * step that isn't stored yet. Both move the same slider, so each stops the fill that Configure may
 * have left running.
 */
#include "game/events/gifts/GiftBoxProgressBar.h"

#include "engine/content/ComponentTypes.h"
#include "engine/data/Format.h"
#include "game/events/gifts/GiftBoxProgress.h"
#include "game/ui/rewards/ParticleStorms.h"
#include "game/ui/widgets/FillBar.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(GiftBoxProgressBar)

namespace {

const char* PresentPicture(GiftBoxData::Gift gift) {
    if (gift == GiftBoxData::Gift::Large) return "GiftBoxProgression/Present_XmasL";
    return gift == GiftBoxData::Gift::Medium ? "GiftBoxProgression/Present_XmasM" : "GiftBoxProgression/Present_XmasS";
}

// The casts come before the division: 3 of 12 gives 0.25, where whole numbers would give 0.
float PartOf(int done, const GiftBoxData& data) {
    return static_cast<float>(done) / static_cast<float>(data.BarsToUnlock());
}

}  // namespace

void GiftBoxProgressBar::Configure() {
    const GiftBoxData data = GiftBoxProgress::LoadGiftBoxProgress();
    if (data.gift == GiftBoxData::Gift::None) return Object().SetActive(false);
    // The number of the gift's enumerator is the index of its divider, so the list must follow the
    // order of that enum.
    for (size_t i = 0; i < dividers.size(); ++i) dividers[i]->SetActive(i == static_cast<size_t>(data.gift));
    present->SetSprite(PresentPicture(data.gift));
    ShowSteps(data.progress, data);
    filling.Stop();
    // Starting at the lower value keeps the bar from running backwards: from 0.2 it fills up to
    // 0.6, but when a new present stands at 0.1 and the slider at 0.8, both ends are 0.1.
    filling = StartTask(FillBar(progressSlider, std::min(progressSlider->Value(), PartOf(data.progress, data)),
                                PartOf(data.progress, data)));
}

void GiftBoxProgressBar::ShowSteps(int done, const GiftBoxData& data) {
    progress->SetText(Format("{0} / {1}", done, data.BarsToUnlock()));
}

Task GiftBoxProgressBar::IncrementProgress(Ref<GiftBoxProgressBar> bar, float delay) {
    const GiftBoxData data = GiftBoxProgress::LoadGiftBoxProgress();
    // Asked again after each wait, since the bar may be hidden or destroyed in the meantime. The
    // task itself holds no more than a Ref.
    const auto isSeen = [&] { return bar && bar->Object().ActiveInHierarchy(); };
    if (data.gift == GiftBoxData::Gift::None || !isSeen()) co_return;
    bar->SpawnParticleStorm(data.gift);
    co_await RealSeconds(delay);
    if (!isSeen()) co_return;
    bar->filling.Stop();
    const float before = bar->progressSlider->Value();
    // The loaded progress doesn't contain this step, hence the 1: with 4 of 10 stored, the bar
    // fills to 0.5.
    co_await FillBar(bar->progressSlider, before, PartOf(data.progress + 1, data));
    if (!isSeen()) co_return;
    bar->ShowSteps(data.progress + 1, data);
    co_await RealSeconds(delay / 2);
}

void GiftBoxProgressBar::SpawnParticleStorm(GiftBoxData::Gift gift) const {
    ParticleStorms* storms = ParticleStorms::Instance();
    if (!storms || !bought) return;
    const Vector2 from = ParticleStorm::MiddleOnScreen(*bought);
    Box* target = present->Object().Get<Box>();
    if (gift == GiftBoxData::Gift::Small) storms->SpawnSmallGiftStorm(from, ParticleStorms::smallCount, target);
    if (gift == GiftBoxData::Gift::Medium) storms->SpawnMediumGiftStorm(from, ParticleStorms::smallCount, target);
    if (gift == GiftBoxData::Gift::Large) storms->SpawnLargeGiftStorm(from, ParticleStorms::smallCount, target);
}

}  // namespace game
