#pragma once
// The player's cats: those in the house, those kept for later, those out exploring and those on a visit. Most of the
// game reaches cats through here. The collection is read at its first use, and saved with every change of its size.
//
//   for (const CatRecord& cat : PlayerKitties::Instance()->CatCollectionInHouse()) ...

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Event.h"
#include "game/app/modules/BetterSingleton.h"
#include "game/cats/BoughtCats.h"
#include "game/cats/CatFacts.h"

namespace game {

class RuredItem;

class PlayerKitties : public BetterSingleton<PlayerKitties>, public BoughtCats, public CatFacts {
public:
    // The ids of cats that matter to the game's course.
    static constexpr std::string_view DiveIdentifier = "S0000", VivadIdentifier = "S1000", CustardIdentifier = "S2000",
                                      TacoIdentifier = "S3000", DevErezuzuRizadizIdentifier = "R0004",
                                      ZaroriIdentifier = "R0011", RozaIdentifier = "LE005",
                                      NosfurratuIdentifier = "P0001", JinxyIdentifier = "LE008",
                                      MerlinTheWiseIdentifier = "LE009", SkellyTheThirdIdentifier = "LE010",
                                      MrsPawsIdentifier = "LE011", FrostyIdentifier = "LE012",
                                      RudolphIdentifier = "P0002", SantaPawsIdentifier = "P0003",
                                      SnowyIdentifier = "UR004", StCatrickIdentifier = "LE013";
    // Shown for cats that the player hasn't found.
    static constexpr std::string_view UnknownCatSilhouetteSpriteResourcePath = "UnfoundCats/Silhouette Unknown";

    // --- The collection

    const std::vector<CatRecord>& CatCollection();
    // Puts other cats in its place, for a preview. Nothing is saved until the player's own are loaded again.
    void SetCatCollection(std::vector<CatRecord> cats);

    // The player's cat with that id; none when there is none.
    CatRecord GetRured(std::string_view catId);
    CatRecord GetCat(std::string_view identifier) { return GetRured(identifier); }
    static CatRecord GetCustomRuredAttributes(std::string_view ruredId);
    // The same, also while it is lent to somebody.
    static CatRecord FindHomeOrLent(std::string_view catId);
    bool ContainsRuredId(std::string_view identifier) { return GetRured(identifier) != nullptr; }

    // Adds a cat and saves. Returns the one that the collection has under its id, which may be an older one.
    CatRecord AddToCatCollection(const CatRecord& cat);
    void RemoveCatFromCollection(std::string_view catId);
    // A camera that follows the cat goes back to the room; `instant` lets it jump.
    void RemoveCatFromCollection(CatRecord cat, bool instant);
    // The same for a visitor. A hat that it got here stays with the player.
    void LetVisitorGo(const CatRecord& cat, bool instant);
    void ClearAllCatsInCollection(bool saveClear);

    // Saves, unless cats are missing that nobody took out: then something went wrong, and what is stored stays.
    // With `ignoreClear` it saves in any case.
    void SaveCats(bool ignoreClear = false);
    // Not in a preview, nor in a run of the game that can't read the stored cats or misses some: whoever joins the
    // collection then is gone with the next start.
    bool KeepsNewCats();

    // --- Loading

    // Reads the stored cats. Those that are here already stay. The very first time, Dive moves in.
    void ForceLoadPlayerCats(bool createObject);
    // What the house does when it starts: reads the cats, mends what older versions left behind, and brings them to
    // their rooms. A preview only reads them.
    void LoadCats(bool dontAddToHouse);
    // Lets the cats that live in a room appear there, or all.
    void AddCatsToMansion(std::string_view roomId = {});

    // --- Cats that are elsewhere

    std::vector<CatRecord> AdoptedCollection;        // chosen since the game started
    std::vector<CatRecord> KittiesOnVisitingQuests;  // handed over for a quest

    void LoadAdoptedCats();
    void SaveAdoptedCats();
    void LoadVisitingQuestCats();
    void SaveVisitingQuestCats();
    // A cat wears this hat from now on, also in its portrait; none without an id. It may be away just now.
    static void KeepHat(const CatRecord& cat, const std::string& hatId, bool save);
    // A cat comes home from a quest.
    void ReturnToHouse(const CatRecord& cat);

    // --- Special cats

    CatRecord Dive() { return GetCat(DiveIdentifier); }
    CatRecord Vivad() { return GetCat(VivadIdentifier); }
    CatRecord Custard() { return GetCat(CustardIdentifier); }
    CatRecord Taco() { return GetCat(TacoIdentifier); }
    CatRecord DevErezuzuRizadiz() { return GetCat(DevErezuzuRizadizIdentifier); }
    CatRecord Zarori() { return GetCat(ZaroriIdentifier); }
    CatRecord Roza() { return GetCat(RozaIdentifier); }
    CatRecord Nosfurratu() { return GetCat(NosfurratuIdentifier); }
    CatRecord Jinxy() { return GetCat(JinxyIdentifier); }
    CatRecord MerlinTheWise() { return GetCat(MerlinTheWiseIdentifier); }
    CatRecord SkellyTheThird() { return GetCat(SkellyTheThirdIdentifier); }
    CatRecord MrsPaws() { return GetCat(MrsPawsIdentifier); }
    CatRecord Frosty() { return GetCat(FrostyIdentifier); }
    CatRecord Rudolph() { return GetCat(RudolphIdentifier); }
    CatRecord SantaPaws() { return GetCat(SantaPawsIdentifier); }

    // Gives the player a cat of the catalogue: into a room, or into the collection only.
    void AddRuredToCollection(const RuredItem* kitty, bool addToHouse, const std::string& roomNumber);
    // Lets a hero cat move in, unless the player has it: into the room that the catalogue names, or into another.
    // With `createObject`, it shows itself there at once.
    void AddHeroCat(std::string_view catId, bool createObject, std::optional<std::string> room = {});
    void AddDive(bool createObject) { AddHeroCat(DiveIdentifier, createObject); }
    void AddVivad(bool createObject) { AddHeroCat(VivadIdentifier, createObject); }
    void AddCustard(bool createObject) { AddHeroCat(CustardIdentifier, createObject); }
    void AddTaco(bool createObject) { AddHeroCat(TacoIdentifier, createObject); }

    // A new common cat, which has no home yet.
    CatRecord CreateRured();

    // --- Questions about a cat. What counts is the collection's record with its id.

    bool CatIsAvailableToExplore(const CatRecord& cat);
    bool IsExploring(const CatRecord& cat);
    bool IsPlaced(const CatRecord& cat);
    bool IsOwned(const CatRecord& cat);

    // Shows the player where it is: on the map, in its room or in the collection.
    void FindCat(const CatRecord& cat);

    // --- Lists and counts, made anew with every call

    std::vector<CatRecord> CatCollectionInHouse();
    std::vector<CatRecord> CatsAvailableForExploration();
    std::vector<CatRecord> CollectionWithoutHeroCats();
    bool AreAnyKittiesExploring();

    // The player's cats of a rarity, or those of them that live in the house. With `showFindable`, the cats of the
    // catalogue that are missing among them follow: nobody may change these.
    std::vector<CatRecord> GetCollectionWithRarity(Rarity rarity, bool showFindable, bool inHouse);
    // Of some cats, those of a rarity that can be found now.
    static std::vector<CatRecord> GetFilteredList(const std::vector<CatRecord>& cats, Rarity rarity);
    int GetHomeCount(Rarity rarity);
    int GetCollectionCount(Rarity rarity);
    // How many the player could still find.
    int GetFindableCount(Rarity rarity);
    static bool CanIgnoreFindableCount(Rarity rarity);

    // The cat that the open screens are about.
    CatRecord SelectedRured;

    // --- For those who show cats or send them away

    // A cat lives in its room from now on: time to show it there, unless it is there already.
    engine::Event<const CatRecord&> onCatMovedIn;
    // A cat leaves the house, or its place on the map; at once, or with its goodbye.
    engine::Event<const CatRecord&, bool> onCatLeaves;
    // The house has read and mended the collection, and brings the cats to their rooms next.
    engine::Event<> onCollectionLoaded;
    // Something about the player's cats has changed: a level, a new cat.
    engine::Event<> onCollectionSaved;
    // A special cat was just granted: offers of it end.
    engine::Event<const RuredItem*> onSpecialCatAddedToCollection;

protected:
    void Initialize() override {}

private:
    void LoadOnce();
    // False when there is something that can't be read.
    bool ReadStoredCats();

    // To its room. A cat without one waits in the collection.
    void BringHome(const CatRecord& cat);

    // What loading mends.
    void RemoveLeftVisitors();
    void RemoveDuplicateCats();
    void CheckRuredAttributes();

    std::vector<CatRecord> catCollection;
    bool catCollectionInitialized = false, previewing = false;
    int collectionCount = 0;  // how many cats were saved last
    bool unreadable = false;  // what is stored, which must not be replaced then

    BOOST_DESCRIBE_CLASS(PlayerKitties, (), (), (), (collectionCount))
};

}  // namespace game
