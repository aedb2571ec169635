#pragma once
// A present before the player: a tap opens it, and what is inside belongs to the player once it is collected. There is
// no other way out.
//
//     GiftBoxRevealPanel::Find()->ConfigureWithGiftBoxType(&box, GiftBoxRevealPanel::GiftBoxType::Large, [] { ... });

#include "engine/core/PerRun.h"
#include "engine/interface/Particles.h"
#include "game/events/gifts/RuredAdventuresGiftBox.h"
#include "game/ui/panels/Panel.h"

namespace game {

class BaseReward;
class ShopHatItem;

class GiftBoxRevealPanel : public Panel {
public:
    enum class GiftBoxType { Large, Medium, Small, Participation };
    BOOST_DESCRIBE_NESTED_ENUM(GiftBoxType, Large, Medium, Small, Participation)
    using OnGiftClaimedDelegate = engine::Action<>;

    // None in a scene without presents.
    static GiftBoxRevealPanel* Find();

    // --- Each shows a present, of which it keeps a copy. The action runs in the moment in which the player gets it.

    // From the weekly challenge.
    void ConfigureWithGiftBoxType(const RuredAdventuresGiftBox* box, GiftBoxType type,
                                  OnGiftClaimedDelegate whenClaimed = {});
    // For an advert. Whoever has seen it gets coins, gems and treats even if the game ends before the present is open.
    void ConfigureForAd(const RuredAdventuresGiftBox* box, GiftBoxType type, OnGiftClaimedDelegate whenClaimed = {});
    // With coins all over the screen.
    void ConfigureWithFacebookFirstLoginGiftbox(const RuredAdventuresGiftBox* box, GiftBoxType type,
                                                OnGiftClaimedDelegate whenClaimed = {});

    // The weekly challenge says here what it gives a player who took no part in it: none for one who did.
    static inline engine::PerRun<std::function<const RuredAdventuresGiftBox*()>> boxWithoutParticipation;

    // --- What the player does

    void OnGiftTapped();
    void OnGiftClaimed();

    // --- Steps of its animation

    void PlayGiftBoxRattle();
    void PlayGiftBoxOpen();
    void PlayGiftBoxRewards();

    Doing WhatPlayerDoes() const override { return Doing::ReadingResult; }
    void OnBackPressed() override {}
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::Image> presentImage, openImage;
    std::vector<std::shared_ptr<const engine::Sprite>> presentSprites, openSprites;  // for each type
    engine::Ref<engine::SceneObject> rewardsContainer;
    std::string rewardsCellPrefab;  // a template
    engine::Ref<engine::Particles> coinExplosion;
    BOOST_DESCRIBE_CLASS(GiftBoxRevealPanel, (Panel),
                         (OnGiftTapped, OnGiftClaimed, PlayGiftBoxRattle, PlayGiftBoxOpen, PlayGiftBoxRewards),
                         (presentImage, openImage, presentSprites, openSprites, rewardsContainer, rewardsCellPrefab,
                          coinExplosion),
                         (giftBoxType))

private:
    void Present(const RuredAdventuresGiftBox* box, GiftBoxType type, OnGiftClaimedDelegate whenClaimed);
    void Pack();
    void PackTreats();
    void Pack(std::unique_ptr<BaseReward> reward, const std::string& identifier);
    void FillItems();
    void DetermineGiftBoxRewards();

    GiftBoxType giftBoxType = GiftBoxType::Large;
    std::optional<RuredAdventuresGiftBox> giftBox;
    OnGiftClaimedDelegate onGiftClaimed;
    // Coins, gems and treats: each is shown as it comes.
    std::vector<std::unique_ptr<BaseReward>> packed;
    const ShopHatItem* hat = nullptr;  // drawn at once, so that the player gets the one that is shown
    bool doCoinExplosion = false, isClaimed = false;
};

}  // namespace game
