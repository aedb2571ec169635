#pragma once
// Something that belongs to a special event: a cat, a piece of furniture, a hat, or coins, gems and experience.

#include <vector>

#include "engine/data/Fields.h"
#include "engine/data/Place.h"
#include "engine/math/Vector.h"
#include "game/economy/rewards/PlayerReward.h"

namespace game {

class RuredItem;
class ShopFurnitureItem;
class ShopHatItem;
class ShopItem;

class SpecialEventReward {
public:
    using List = std::vector<const SpecialEventReward*>;

    const PlayerReward& GetReward() const { return eventReward; }
    PlayerReward::Reward GetEventRewardType() const { return eventReward.type; }
    // What it costs in the event's currency: for furniture and hats the catalogue says it.
    int CandyAmount() const;

    // --- The thing itself; none for a reward of another kind

    const RuredItem* RuredItemReward() const;
    const ShopFurnitureItem* FurnitureItemReward() const;
    const ShopHatItem* ShopHatItemReward() const;
    const ShopItem* ShopItemReward() const;  // furniture or a hat
    bool HasItem() const { return RuredItemReward() || ShopItemReward(); }

    // How likely cats find it in the event that is on; 0 for a reward that isn't part of it.
    float Chance() const;

    // See SpecialEventRewards.
    void ApplyReward() const;
    void ApplyWithParticles(const engine::Vector3& originScreenPos) const;

    // Fails for an id that no catalogue has.
    void Check(const engine::Json& json, const engine::Place& place) const;

    BOOST_DESCRIBE_CLASS(SpecialEventReward, (), (), (),
                         (eventReward, ruredItemReward, furnitureItemReward, shopHatItemReward, candyAmount))

private:
    friend void ReadValue(const engine::Json& json, SpecialEventReward& out, const engine::Place& place);

    PlayerReward eventReward;
    std::string ruredItemReward, furnitureItemReward, shopHatItemReward;  // ids; one of them at most
    int32_t candyAmount = 0;
};

// The kind of a thing follows from where its id stands.
void ReadValue(const engine::Json& json, SpecialEventReward& out, const engine::Place& place);

}  // namespace game
