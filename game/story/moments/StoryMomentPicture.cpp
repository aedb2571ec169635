/*
 * Shows a sequence of pictures and hands out the gifts as the step completes. TriggerMoment fills
 * the panel and passes WhenDone as its callback, and TriggerComplete then pays coins, gems and
 * materials. WhatIsInside builds the text about the gifts from the same settings that the payment
 * reads.
 */
#include "game/story/moments/StoryMomentPicture.h"

#include "game/app/tuning/PlayerDataManager.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/economy/rewards/HardwareReward.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool pictureMomentKnown = StoryMoment::Join<StoryMomentPicture>();

void StoryMomentPicture::TriggerMoment() {
    CVLog::Log("Trigger picture moment: " + momentId);
    PicturePanel* panel = PanelManager::Find<PicturePanel>();
    // Without anything to see the story goes on.
    if (!panel || pictureSequence.empty()) return Complete();
    // The caption goes into a copy, so the configured sequence stays as it was. The test for an
    // empty sequence above must come first, since back() needs an element.
    std::vector<PicturePanel::PictureData> pictures = pictureSequence;
    if (terms.size() > 1) pictures.back().caption = WhatIsInside();
    panel->ShowPicture(std::move(pictures), WhenDone(), autoCycle);
    if (!Caption().empty()) panel->ShowCaption(Caption());
}

std::string StoryMomentPicture::WhatIsInside() const {
    const PlayerDataCurrency& start = PlayerDataManager::Instance().currency;
    // The order gives the placeholders their numbers: coins {0}, gems {1}, then two values for
    // each material, so the first takes {2} and {3} and the second {4} and {5}. A material that
    // isn't found is left out, and later ones move up by two.
    std::vector<FormatValue> gifts{start.coins, start.gems};
    for (const HardwareGift& gift : hardwareRewards)
        if (const MaterialItem* item = HardwareManager::Instance()->GetHardwareItem(gift.hardware))
            gifts.insert(gifts.end(), {gift.amount, item->QuestRequirementForCount(gift.amount)});
    return Format(GetReminderText(1), gifts);
}

// In the frame in which the step is done, so that nobody gets it twice or not at all.
void StoryMomentPicture::TriggerComplete() {
    const std::string source = "FTU_GiftBox";
    if (giftStartingCoinsAndGems) {
        const PlayerDataCurrency& start = PlayerDataManager::Instance().currency;
        PlayerCurrency& purse = *PlayerCurrency::Instance();
        purse.AddCoins(start.coins, PlayerCurrency::CurrencyTypes::Soft, source);
        purse.AddGems(start.gems, PlayerCurrency::CurrencyTypes::Soft, source);
    }
    // The same lookup as in WhatIsInside, so a material that is unknown there is skipped here as
    // well.
    for (const HardwareGift& gift : hardwareRewards)
        if (const MaterialItem* item = HardwareManager::Instance()->GetHardwareItem(gift.hardware))
            HardwareReward({PlayerReward::Reward::Hardware, gift.amount, source}, item).ApplyReward();
    StoryMoment::TriggerComplete();
}

}  // namespace game
