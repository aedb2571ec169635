/*
 * Sends cats out on explorations and counts them when they come home. Configure settles cat, place
 * and traits from the factory's conditions, then the giver, then the text, each step using what
 * was found before it. A departure that fits cat, traits and place puts the cat on the tracked
 * list, and a return counts only for a cat on that list. So the place is checked on leaving, and
 * the count rises on coming back.
 */
#include "game/quests/kinds/ExplorationQuestFactory.h"

#include "engine/core/Contains.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredManager.h"
#include "game/economy/inventory/CollectedIds.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/house/dialogue/CharacterManager.h"

namespace game {

using namespace engine;
using ExplorationQuest = ExplorationQuestFactory::ExplorationQuest;

static const bool explorationQuestsKnown = RuredQuestFactory::Join<ExplorationQuestFactory, ExplorationQuest>();

// --- The factory

bool ExplorationQuestFactory::CanGenerateQuest(int playerLevel) const {
    if (!RuredQuestFactory::CanGenerateQuest(playerLevel)) return false;
    // Concerns quests of the Character class only. Exactly one cat blocks them; 0 or 2 cats, or no
    // PlayerKitties yet, let them pass.
    return questClass != QuestClasses::Character || PlayerKitties::InstanceIsNull() ||
           PlayerKitties::Instance()->CatCollection().size() != 1;
}

// --- Making it

void ExplorationQuest::Configure(const ExplorationQuestFactory& factory) {
    numberRequired = tier.DrawCount();
    for (const RuredQuestCondition& written : factory.Conditions()) {
        const RuredQuestCondition condition = ProcessCondition(written);
        if (condition.type == ConditionType::Cat) assignedCat = condition.value;
        // An empty value asks for a choice. It is made before ChooseGiver runs, so ChooseLocation
        // goes by the giver that was set earlier.
        if (condition.type == ConditionType::Location)
            locationID = condition.value.empty() ? ChooseLocation() : condition.value;
        if (condition.type == ConditionType::PersonalityTrait) personalityTrait = condition.value;
        if (condition.type == ConditionType::CatInterests) catInterest = condition.value;
    }
    if (questClass == QuestClasses::Character) ChooseGiver();
    // A quest for one named cat needs one trip: a tier that drew 3 is cut to 1 here, before the
    // text is made.
    if (!assignedCat.empty()) numberRequired = 1;
    GenerateRequirementTerm(factory.QuestRequirements());
}

std::string ExplorationQuest::ChooseLocation() const {
    if (questGiver.type == GiverType::Character) {
        if (const CharacterItem* giver = CharacterManager::GetCharacter(questGiver.identifier))
            return giver->Location();
        Log::Error("Unable to find character with quest giver name: " + questGiver.identifier);
        // An empty id stands for any place, so the quest can still be done.
        return "";
    }
    const LocationManager* places = LocationManager::Instance();
    auto* open = LocationInventory::Instance();
    if (!places || !open) return "";
    // A copy, so the filtering below leaves the inventory as it is.
    std::vector<std::string> ids = open->GetItems();
    // Drops ids that the manager doesn't know as well as island areas. Of three ids, one unknown
    // and one an island, the third is sure to be picked.
    std::erase_if(ids, [&](const std::string& id) {
        const LocationItem* place = places->GetLocationWithName(id);
        return !place || LocationManager::IsIslandArea(place);
    });
    return ids.empty() ? "" : Random::Pick(ids);
}

// The cat itself wants to go, or somebody who lives there sends for one.
void ExplorationQuest::ChooseGiver() {
    // A named cat goes before a resident, even if a place is set too.
    if (!assignedCat.empty()) {
        questGiver = {GiverType::Cat, assignedCat};
        return;
    }
    // With neither cat nor place, the giver stays as it was.
    if (locationID.empty()) return;
    if (const CharacterItem* resident = CharacterManager::GetCharacterWithLocationID(locationID))
        questGiver = {GiverType::Character, resident->ID()};
    else
        Log::Error("Unable to Character");
}

// --- What it says

void ExplorationQuest::GenerateRequirementTerm(const PluralStringTerm& term) {
    RuredQuest::GenerateRequirementTerm(term);
    AddAssignedCatReplacement();
    PlayerKitties* player = PlayerKitties::Instance();
    // Only logged; the text is made all the same.
    if (player && !assignedCat.empty() && !player->GetRured(assignedCat))
        Log::Error(Format("Unable to locate cat:'{0}' cat count: {1}", assignedCat, player->CatCollection().size()));
    const LocationManager* places = LocationManager::Instance();
    if (const LocationItem* place = places ? places->GetLocationWithName(locationID) : nullptr)
        AddKeywordReplacement("{location}", place->NameText());
    AddTraitReplacements(personalityTrait, catInterest);
}

std::string ExplorationQuest::QuestHelperInfo() const {
    const RuredManager* cats = RuredManager::Instance();
    // With both set, the personality trait is the one explained and the interest goes unmentioned.
    const std::string& trait = personalityTrait.empty() ? catInterest : personalityTrait;
    if (trait.empty() || !cats) return ClassQuestHelperInfo("ExplorationQuest/Default");
    const char* about = personalityTrait.empty() ? "ExplorationQuest/Interest" : "ExplorationQuest/Personality";
    return Format(ClassQuestHelperInfo(about), cats->TranslateTrait(trait));
}

std::vector<std::string> ExplorationQuest::GetConditionalStrings() const {
    // The place's id is listed even when it is empty, the cat's only when there is one.
    if (assignedCat.empty()) return {locationID};
    return {assignedCat, locationID};
}

// --- What counts

bool ExplorationQuest::IsCatValid(const CustomRuredAttributes& cat) const {
    return cat.owned && (assignedCat.empty() || cat.catId == assignedCat) &&
           HasTraits(cat, personalityTrait, catInterest);
}

bool ExplorationQuest::IsCatTracked(const std::string& catId) const {
    return Contains(trackedCats, catId);
}

void ExplorationQuest::Subscribe() {
    ExplorationManager* exploration = ExplorationManager::Instance();
    if (!exploration) return;
    exploration->onCatExplorationStart.Add(this, &ExplorationQuest::OnDeparture);
    exploration->onCatExplorationEnd.Add(this, &ExplorationQuest::OnReturn);
}

void ExplorationQuest::OnDeparture(const CatRecord& cat, const LocationItem& location) {
    if (!cat) return Log::Error("OnCatExplore call made with null kitty.");
    // Traits and place have to be checked here, since OnReturn looks only at the tracked ids.
    if (!IsCatValid(*cat) || (!locationID.empty() && location.Id() != locationID)) return;
    trackedCats.push_back(cat->catId);
    DataChanged();
}

void ExplorationQuest::OnReturn(const CatRecord& cat, const LocationItem&) {
    if (!cat || !IsCatTracked(cat->catId)) return;
    completingCat = cat->catId;
    // With 2 trips wanted, two departures leave this at 0; the first return makes it 1 and the
    // second 2.
    ++exploreCount;
    DataChanged();
}

void ExplorationQuest::OnEndQuest(bool wasCompleted) {
    RememberCat(completingCat);
    RuredQuest::OnEndQuest(wasCompleted);
}

}  // namespace game
