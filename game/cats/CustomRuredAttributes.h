#pragma once
// All there is to know about one cat: who it is, where it lives, how it looks and what it is doing. The collection
// keeps one for each of the player's cats, the catalogue one for each cat that can be found.

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/PerRun.h"
#include "engine/math/Color.h"
#include "game/app/persist/JsonDateTime.h"
#include "game/app/util/Waiting.h"
#include "game/cats/Gender.h"
#include "game/cats/Rarity.h"
#include "game/cats/TreatTier.h"

namespace game {

struct Bio;
class CustomRuredAttributes;

// The collection, the cat in its room and an open panel share a cat's record.
using CatRecord = std::shared_ptr<CustomRuredAttributes>;

class CustomRuredAttributes {
public:
    // A place on the map that opens up when the cat reaches a level.
    struct UnlockLocation {
        int32_t level = 0;
        std::string location;
    };
    // What saved records have where designers once noted a trait. It says nothing, and nothing is read from it.
    struct TraitNote {};

    // --- Who it is, and where it lives

    bool owned = false;
    bool placed = false;  // in a room; an owned cat that isn't waits in the collection
    bool isNew = false;
    bool isLocked = false;
    bool isVisiting = false;
    Gender gender = Gender::Male;
    Rarity rarity = Rarity::Common;
    std::string catId;
    std::string roomNumber;  // the room's id; empty when it has none
    // Its room is one that only a newer version of the game has. Here it waits in the collection, but it goes on being
    // saved as placed, and on the device that knows the room it lives there.
    bool livesElsewhere = false;
    int32_t playerAgeOnCreation = 0, playerSessionCountOnCreation = 0;  // days and sessions played until then
    bool isSpecialEventCat = false;
    bool isRuredAdventuresCat = false;

    // --- How far it has come

    int32_t level = 1, levelXP = 0;  // the points count within the level
    // What is saved of both where the cat has come further than here, in a newer version of the game with more levels.
    struct Growth {
        int32_t level = 0, levelXP = 0;
    };
    std::optional<Growth> grownElsewhere;
    std::string cardId;
    std::vector<UnlockLocation> unlockLocations;

    // --- What it likes: keys of traits

    std::string interests, personalities, favouriteFoods, favouriteToys;
    TraitNote interest, personality, favouriteFood;

    // --- How it looks

    std::string bodyId, headId, furId;
    engine::Color mainColor{0, 0, 0, 0}, secondaryColor{0, 0, 0, 0}, tertiaryColor{0, 0, 0, 0},
        outlineColor{0, 0, 0, 0}, eyeColor{0, 0, 0, 0};

    // --- What it is doing

    std::string lastUsedItemId;     // the furniture it used last
    engine::DateTime lastUsedDate;  // not saved
    bool exploring = false;
    std::string location;  // which it explores
    JsonDateTime explorationStart, explorationReturn;
    JsonDateTime giveawayStart, visitingStart;
    std::string hatId;
    JsonDateTime hatStart;
    bool hatNotAllowed = false;
    std::string treatId;
    int32_t treatIdx = 0;  // which model of the treat stands beside the cat
    JsonDateTime treatStart;
    // What treat and hat make of the rewards it earns.
    float xpMultiplier = 0, luckMultiplier = 0, coinMultiplier = 0;

    // --- Making one

    CustomRuredAttributes() = default;
    // A cat that never was before.
    CustomRuredAttributes(std::string catId, Gender gender, std::string name, std::string roomNumber);
    // The player's own copy of a cat of the catalogue. It begins at level 1, and leaves the catalogue's notes behind.
    static CatRecord FromTemplate(const CustomRuredAttributes& original);

    // --- Names and texts

    // For labels and within texts, where signs that the player typed are no tags. The catalogue's cats have a
    // translated name, which a new name doesn't hide. All others show their stored one.
    std::string Name() const;
    std::string NameTerm() const;
    // As it was typed.
    const std::string& GeneratedOrUserDefinedName() const { return name; }
    void SetGeneratedOrUserDefinedName(std::string newName) { name = std::move(newName); }
    std::string GenderText() const;
    std::string GenderPronoun() const;
    std::string GetRarityString() const { return RarityName(rarity); }
    // The traits as the player reads them; empty when there is none.
    std::string Interests() const;
    std::string Personalities() const;
    std::string FavouriteFoods() const;

    // --- Home

    bool IsInHouse() const { return owned && placed; }
    // A place in one of the rooms, also while it is out. All others wait in the collection.
    bool HasHome() const { return IsInHouse() || exploring; }
    bool IsInCollection() const { return owned && !placed; }
    // Gives the cat a room for good. A visitor stays then.
    void MoveIn(std::string room);
    void SetVisiting(bool visiting);
    void SetGiveawayTime();

    // --- Looks and traits

    void SetRarity(Rarity newRarity) { rarity = newRarity; }
    void SetComponents(std::string head, std::string body, std::string fur);
    void SetColors(engine::Color main, engine::Color secondary, engine::Color tertiary, engine::Color outline,
                   engine::Color eye);
    void SetBio(const Bio& bio);

    // --- Exploring

    void SetExploring(bool isExploring, JsonDateTime returns, std::string locationId);
    // Also true for a cat that isn't exploring.
    bool HasFinishedExploring() const;
    double ExplorationDuration() const { return Trip().length.TotalMinutes(); }
    // The chance for special finds, as a factor. What is set comes back 1 higher.
    float LuresChanceModifier() const { return chanceModifier + 1; }
    void SetLuresChanceModifier(float modifier) { chanceModifier = modifier; }

    // --- What takes its time. Each counts only while the cat is exploring, has a treat, visits or was given away.

    Waiting Trip() const;
    Waiting Treat() const;
    Waiting Visit() const;
    Waiting Giveaway() const;
    // Mends beginnings that lie ahead. True when the record is to be saved.
    bool CorrectWaits();

    // --- Levels

    void SetLevel(int32_t newLevel);  // its points start anew
    bool CanLevelUp() const;
    std::optional<UnlockLocation> GetUnlockLocationForCatLevel(int catLevel) const;

    // --- Hats and treats

    bool HasHat() const { return !hatId.empty(); }
    void SetHat(std::string id);
    void ClearHat();
    bool IsHatComplete() const;  // wears no hat of the catalogue

    // One that works now.
    bool HasTreat() { return !IsTreatComplete() && !Treat().IsOver(); }
    void SetTreat(std::string id, int32_t idx);
    void ClearTreat();
    // Whether no treat works any more. Ends one whose time is up.
    bool IsTreatComplete();
    // Works out what treat and hat make of rewards.
    void SetMultipliers();

    void SetLastUsedItem(std::string itemId, const engine::DateTime& usedDate);

    // What a treat does, by its id; nothing for an unknown one. Whoever knows the treats installs it.
    static inline engine::PerRun<std::function<std::optional<TreatTier>(const std::string& treatId)>> findTreat;

    // --- Pictures

    // The drawn picture of a cat of the catalogue.
    std::string GetSpriteResourcePath(bool thumbnail) const { return GetSpriteResourcePath(catId, thumbnail); }
    static std::string GetSpriteResourcePath(std::string_view catId, bool thumbnail);
    // The file with a cat's portrait. Empty for an id that can't be a file's name: ids also come from friends.
    std::string GetSpriteTexturePath(bool thumbnail) const;
    static int GetSpriteTextureSize(bool thumbnail) { return thumbnail ? 128 : 1024; }

    // Whether a cat can be found or bought at a time. Cats that aren't in the catalogue can't, but for common ones.
    static bool IsAvailableAt(const CustomRuredAttributes* cat, const engine::DateTime& dateTime);

private:
    void NoteCreation();
    std::optional<TreatTier> FindTreat() const;

    std::string name;
    float chanceModifier = 0;

    // In the order in which saved games have them, all as if public: content names them, too.
    BOOST_DESCRIBE_CLASS(CustomRuredAttributes, (),
                         (owned, placed, isNew, isLocked, isVisiting, name, gender, rarity, catId, roomNumber,
                          playerAgeOnCreation, playerSessionCountOnCreation, isSpecialEventCat, isRuredAdventuresCat,
                          level, levelXP, cardId, lastUsedItemId, interests, personalities, favouriteFoods,
                          favouriteToys, interest, personality, favouriteFood, exploring, location, explorationStart,
                          explorationReturn, chanceModifier, bodyId, headId, furId, hatId, hatStart, hatNotAllowed,
                          giveawayStart, mainColor, secondaryColor, tertiaryColor, outlineColor, eyeColor,
                          visitingStart, treatId, treatIdx, treatStart, xpMultiplier, luckMultiplier, coinMultiplier,
                          unlockLocations),
                         (), ())
};
BOOST_DESCRIBE_STRUCT(CustomRuredAttributes::UnlockLocation, (), (level, location))
BOOST_DESCRIBE_STRUCT(CustomRuredAttributes::TraitNote, (), ())

}  // namespace game
