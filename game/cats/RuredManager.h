#pragma once
// The catalogue of cats, and the traits that cats can have. The house has one.

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "game/cats/CustomRuredAttributes.h"

namespace game {

struct CatBioItem;
class RuredItem;

class RuredManager : public engine::Component {
public:
    // The ids of the cats of the weekly challenge begin with these.
    static constexpr std::string_view RuredAdventuresPrefix = "KA", KADinoIdentifier = "KADino",
                                      KADonutIdentifier = "KADonut", KAPoshIdentifier = "KAPosh",
                                      KASharkIdentifier = "KAShark";

    // The first one that was created and lives; none without a house.
    static RuredManager* Instance() { return instance->Get(); }

    const std::vector<RuredItem*>& Kitties() const { return kitties; }
    const std::vector<RuredItem*>& AdventureKitties() const { return adventureKitties; }  // Dino, Donut, Posh, Shark
    const std::vector<RuredItem*>& KittiesToIntroduce() const { return kittiesToIntroduce; }  // on the map
    const std::vector<const CatBioItem*>& CatTraits() const { return catTraits; }
    // Whether "LE013" can't be found for now.
    bool HideStCatrick() const { return hideStCatrick; }

    // --- Finding a cat; none for an empty key and where nothing matches

    RuredItem* GetRuredItem(std::string_view catId) const;
    // The same; none without a house, too.
    static RuredItem* Find(std::string_view catId) { return Instance() ? Instance()->GetRuredItem(catId) : nullptr; }
    // By the name in the catalogue, whatever the player reads.
    RuredItem* GetRuredItemWithName(std::string_view name) const;
    RuredItem* Zarori() const { return GetRuredItemWithName("Zarori"); }
    RuredItem* Roza() const { return GetRuredItemWithName("Roza"); }
    RuredItem* Nosfurratu() const { return GetRuredItemWithName("Nosfurratu"); }
    RuredItem* Rudolph() const { return GetRuredItemWithName("Rudolph"); }
    RuredItem* SantaPaws() const { return GetRuredItemWithName("Zazid Eriv"); }
    RuredItem* Snowy() const { return GetRuredItemWithName("Snowy"); }

    // What the player's cat begins with: CustomRuredAttributes::FromTemplate makes one. Weekly cats aren't among these.
    // The first looks for a name, the second for an id.
    using Template = std::shared_ptr<const CustomRuredAttributes>;
    Template GetRuredAttributes(std::string_view name) const;
    Template GetRuredAttributesWithId(std::string_view ruredId) const;

    // --- Finding cats by how special they are

    std::vector<RuredItem*> GetKittiesWithRarity(Rarity rarity) const;
    // Those that can be found now. During a special event, its cats only show once they are owned.
    std::vector<CatRecord> GetAttributesFromRarity(Rarity rarity) const;

    // --- Kinds of ids

    static bool IsAdventuresRured(std::string_view catId) { return catId.starts_with(RuredAdventuresPrefix); }
    static bool IsKADino(std::string_view ruredId) { return ruredId.starts_with(KADinoIdentifier); }
    static bool IsKADonut(std::string_view ruredId) { return ruredId.starts_with(KADonutIdentifier); }
    static bool IsKAPosh(std::string_view ruredId) { return ruredId.starts_with(KAPoshIdentifier); }
    static bool IsKAShark(std::string_view ruredId) { return ruredId.starts_with(KASharkIdentifier); }
    // Whether a cat's picture is a portrait that the game took, and not one from the catalogue.
    static bool IsSpriteCreatedFromTexture(const CustomRuredAttributes* cat);

    // A trait as the player reads it; empty for an unknown one.
    std::string TranslateTrait(std::string_view trait) const;

    // Whether a special event is on. Whoever knows the events installs it.
    static inline engine::PerRun<std::function<bool()>> isSpecialEventOn;

    void OnCreated() override;

    // The catalogue, from content/cats. Tests may put their own in its place.
    std::vector<RuredItem*> kitties, adventureKitties, kittiesToIntroduce;
    std::vector<const CatBioItem*> catTraits;

protected:
    bool hideStCatrick = false;

private:
    static inline engine::PerRun<engine::Ref<RuredManager>> instance;

    BOOST_DESCRIBE_CLASS(RuredManager, (), (), (hideStCatrick), ())
};

}  // namespace game
