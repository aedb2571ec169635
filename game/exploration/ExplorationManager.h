#pragma once
// Owns the cats that are away exploring: sends them to a place, and brings them home with what they found when their
// time is up and nothing else goes on in the house.
//
//     ExplorationManager::Instance()->AddExploringCat(cat, *park);
//
// The explorers are the records of the player's collection, so who changes a trip saves the collection.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Event.h"
#include "game/app/persist/ObservablePref.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/exploration/ExplorationFeatures.h"
#include "game/exploration/ExplorationRewards.h"

namespace game {

class RoomManager;

class ExplorationManager : public engine::Component {
public:
    // The first one of the house; none without a house.
    static ExplorationManager* Instance() { return instance->Get(); }

    // --- Who is away. What lists cats makes a new list, but for the first one.

    // In the order in which they left; those, too, whose time is up and who wait to be let in.
    const std::vector<CatRecord>& ExploringCats() const { return exploringCats; }

    // Whose time isn't up. Nobody for no place.
    std::vector<CatRecord> GetExploringCatsForLocation(const LocationItem* location) const;
    int ExploringCatsCountForLocation(const LocationItem* location) const;
    // Also somebody whose time is up, and who waits to be let in.
    bool IsAnybodyAt(const LocationItem& location) const;
    // For so many more cats.
    int FreePlacesAt(const LocationItem& location) const;
    std::vector<CatRecord> ExploringMysteryIslandCats() const;
    // Whose time is up, or all.
    std::vector<CatRecord> ExploringKittiesReadyToReturn(bool forceHome) const;

    // --- Sending

    // For so many minutes; 0 leaves it to chance. The cat leaves its room.
    void AddExploringCat(const CatRecord& kitty, const LocationItem& location, float forcedExplorationDuration = 0);
    // In UTC.
    static engine::DateTime CalculateExplorationReturnDate(const LocationItem& location, float forcedDuration);
    // Whether enough cats went out by now for the cat that is hardest to find.
    bool CanFindStCatrick() const;
    // How many are missing until then.
    int SendsUntilStCatrick() const;

    // A trip begins, and a cat that came home is in its room.
    using ExplorationDelegate = engine::Event<const CatRecord&, const LocationItem&>;
    ExplorationDelegate onCatExplorationStart, onCatExplorationEnd;

    // Lets the device tell the player when all are back, and when nobody has been out for long.
    void SetExplorationNotification() const;

    // --- Coming home

    // Lets in everybody whose time is up, or all, whatever else goes on. The house does it by itself when it is idle.
    void ReturnExploringKittiesToHouse(bool forceHome);
    // One cat, whether its time is up or not. Its finds are shown, or left where they are.
    void CompleteCatExploration(CatRecord kitty, bool allowRewards);
    void RemoveExploringCat(CatRecord kitty, bool allowRewards);
    // One cat, whose finds the caller shows.
    Finds CompleteCatExplorationAndCollectRewards(CatRecord kitty);

    // --- Finds

    // What the next cat brings instead of finds by chance. It is this very list: a story may still add to it. Who comes
    // from the island has its chest instead, unless the story is about that.
    void ForceNextRewards(std::shared_ptr<Finds> rewards);
    const std::shared_ptr<Finds>& ForcedExplorationRewards() const { return forcedRewards; }
    bool CanShowForcedRewards() const { return forcedRewards && !forcedRewards->empty(); }
    std::shared_ptr<Finds> GenerateRewardsForRured(const CatRecord& kitty, const LocationItem* location);
    // Material is only found after the introduction.
    static bool HardwareRewardsEnabled();

    // For testers: sends a cat to a place that is open.
    void SendAnyCat();

    void OnCreated() override;
    void OnFrame() override;

    BOOST_DESCRIBE_CLASS(ExplorationManager, (), (), (), (ExploringCatIds))

private:
    // The collection was read, anew or for the first time.
    void LoadExplorers();
    void SaveExplorers();
    void OnCatLeaves(const CatRecord& kitty, bool instant);

    bool RemoveRuredFromExploringCatsList(const CatRecord& kitty);
    static bool ReturnExploringRuredToRoom(const RoomManager* room, const CatRecord& kitty);
    // The record belongs into its room again, and is still to be saved. False when the cat isn't away.
    bool EndTrip(const CatRecord& kitty);
    // Brings a cat home, and tells how it was when its trip ended, as its finds depend on that. None when it isn't
    // away, or can't live in its room.
    CatRecord LetIn(const CatRecord& kitty, const LocationItem* location);
    // The cat, and how it was when its trip ended.
    void ShowExplorationRewards(const CatRecord& kitty, const CatRecord& explorer, const LocationItem* location);

    void HideMapForStory();

    std::vector<std::string> ExploringCatIds() const;  // for journeys

    std::vector<CatRecord> exploringCats;
    std::shared_ptr<Finds> forcedRewards;
    ExplorationRewards rewards;
    bool foundAreaEmpty = false;  // who came home last: somebody else had brought the island area's chest before
    ObservablePrefInt numberOfCatsSentExploring{"ExplorationManager_NumberOfCatsSentExploring", 0};

    static inline engine::PerRun<engine::Ref<ExplorationManager>> instance;
};

}  // namespace game
