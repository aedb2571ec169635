#pragma once
// The treats of the game, and how one gets from the player to a cat. From the whole house the player chooses a room
// first; there, a button floats over each cat without a treat. The chosen cat comes to its food, eats it, and earns
// more for some hours:
//
//     TreatsManager::Instance()->GiveTreat(TreatsManager::GetTreatWithName("Cookie"));
//
// However that ends, house and HUD are free again, and no button is left over a cat.

#include "engine/core/Event.h"
#include "game/app/persist/ObservablePref.h"
#include "game/catcare/treats/TreatItem.h"
#include "game/cats/CustomRuredAttributes.h"

namespace game {

class RoomManager;
class RuredController;
class TreatsMenu;
struct Treat;

class TreatsManager : public engine::Component {
public:
    // None outside the house.
    static TreatsManager* Instance() { return instance->Get(); }

    // --- The catalogue; none for an unknown name

    static const std::vector<TreatItem>& Treats();  // in the order in which lists show them
    static const TreatItem* GetTreatWithName(std::string_view name);
    static const TreatObject* GetTreatObjectWithKey(std::string_view key);
    static const TreatItem* GetRandomItem();

    // --- Giving

    // Nothing happens while another treat is being given, or the player furnishes. As long as the story isn't told, a
    // treat costs nothing but when the story lets the player do as he likes; `freeUntilTold` makes it free even then.
    void GiveTreat(const TreatItem* treat, bool freeUntilTold = false);
    // To all cats of the current room that have none. Who hasn't enough for them is led to the store.
    void GiveTreatsAll(const Treat* stock, const TreatItem* treat);
    // The next treat that is chosen in a list is for all.
    bool GivingAllTreats = false;
    bool GivingTreat() const { return givingTreat; }
    // The player doesn't want to.
    void OnCancelled();

    // Those to whom it is offered. One whose treat has ceased to work is among them.
    std::vector<RuredController*> KittiesWithoutTreats(const RoomManager* room) const;
    static bool InTreatAnimation(const RuredController& cat);

    // --- For the introduction: a treat is for one cat, by its id or "LAST_COMMON", and the player has to give it

    void ConfigureForFTU(std::string targetCat, bool turnCat);
    void ReturnToNormal() { tutorialMode = false; }
    bool TutorialMode() const { return tutorialMode; }

    // --- What Dive says about a cat that earns more

    // Once, as soon as somebody can show it.
    void FurnitureInteractionWithTreatComplete();

    void OnCreated() override;

protected:
    std::string treatsMenuPrefab = "cat/TreatsMenu", treatBadge = "cat/TreatBadge";
    float treatEntry = 1.3f;  // how far from a cat on furniture its food stands
    BOOST_DESCRIBE_CLASS(TreatsManager, (), (), (treatsMenuPrefab, treatBadge, treatEntry),
                         (givingTreat, GivingAllTreats))

private:
    // Where a cat eats, and which way it looks then.
    struct EatingPlace {
        engine::Vector3 place;
        float yaw;
        bool isNear = true;
    };

    void TellFeatures();
    void GiveToAll(RoomManager& room);

    // --- The steps

    void SelectRoom();
    void SelectCat();
    void ShowTreatsMenu(RuredController& cat);
    void OnTreatButton(RuredController* cat);
    void OnCatChosen(RuredController* cat);
    void OnChoiceClosed();
    // The cat that the open screens are about. A lesson's treat is for its own cat, whichever the player looks at.
    RuredController* WhoGetsIt() const;
    // One that eats already is left out with `forceGive`; otherwise the player chooses again.
    void SpawnTreat(const TreatItem* treat, bool forceGive);
    void AddTreatToRoom(RuredController& cat, const TreatItem& treat, const TreatObject& object);
    // A cat that the introduction has turned looks where it does.
    EatingPlace FindPlace(const RuredController& cat, bool isTurned) const;
    engine::Task GiveLater(const TreatItem* treat);
    void EndGiving();

    // --- While a cat eats

    void OnTreatGiven(RuredController& cat);
    static void OnTreatEaten(RuredController& cat);

    RuredController* TutorialCat() const;  // none outside of a lesson, or when any will do
    void ClearAllTreats();

    bool givingTreat = false, isFreeUntilTold = false;
    int treatIdx = 0;  // which model of the treat was drawn
    std::vector<engine::Ref<TreatsMenu>> menus;
    bool tutorialMode = false, forceRotation = false;
    std::string targetTreatCat;
    ObservablePrefBool firstPlayDialogueShown{"Treats_First_Play_Furniture_Shown", false};

    static inline engine::PerRun<engine::Ref<TreatsManager>> instance;
};

}  // namespace game
