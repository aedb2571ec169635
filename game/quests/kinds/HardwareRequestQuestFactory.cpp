/*
 * Asks for an amount of one material and spends it from the stock when the player agrees to give
 * it. Text, stock check, picture and spending all get the material from Material(), so they agree
 * on it even when the stored id is unknown. The words are the factory's own or come from its list,
 * by an index that the quest keeps. Changes of stock only refresh the quest; Progress reads
 * donated, which Donate sets.
 */
#include "game/quests/kinds/HardwareRequestQuestFactory.h"

#include "engine/core/Random.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/ui/panels/CharacterMessagePanel.h"

namespace game {

using namespace engine;
using HardwareRequestQuest = HardwareRequestQuestFactory::HardwareRequestQuest;

static const bool hardwareRequestsKnown =
    RuredQuestFactory::Join<HardwareRequestQuestFactory, HardwareRequestQuestFactory::HardwareRequestQuest>();

// --- The factory

bool HardwareRequestQuestFactory::CanGenerateQuest(int playerLevel) const {
    return RuredQuestFactory::CanGenerateQuest(playerLevel) && storyQuestions->allTutorialGroupsCompleted();
}

std::vector<PluralStringTerm> HardwareRequestQuestFactory::Wordings() const {
    const std::vector<PluralStringTerm> own = RuredQuestFactory::Wordings();
    return own.empty() ? hardwareQuestStrings.QuestRequirements() : own;
}

// The index matters only if the factory has no complete words of its own, so the -1 of a quest
// that drew none is not looked up while it has them.
PluralStringTerm HardwareRequestQuestFactory::GetQuestRequirements(int index) const {
    return questRequirements.HasBothStrings() ? questRequirements : hardwareQuestStrings.GetQuestString(index);
}

// --- The quest

void HardwareRequestQuest::Configure(const HardwareRequestQuestFactory& factory) {
    if (!factory.QuestRequirements().HasBothStrings())
        hardwareQuestStringIndex = factory.hardwareQuestStrings.GetRandomQuestRequirementsIndex();
    numberRequired = tier.DrawCount();
    AskedByCharacter();
    for (const RuredQuestCondition& condition : factory.Conditions())
        if (condition.type == ConditionType::Hardware) hardwareItem = condition.value;
    // This comes last, as it needs the count for the material's text and draws a material if no
    // condition named one.
    GenerateRequirementTerm(factory.GetQuestRequirements(hardwareQuestStringIndex));
}

bool HardwareRequestQuest::GenerateRequirementString() {
    const auto* factory = dynamic_cast<const HardwareRequestQuestFactory*>(OriginalFactory());
    // The cast also gives null when there is no factory at all. The text cannot be rebuilt then,
    // and the caller is told so.
    if (!factory) return false;
    numberRequired = std::max(1, numberRequired);  // a damaged save may have lost it
    GenerateRequirementTerm(factory->GetQuestRequirements(hardwareQuestStringIndex));
    return !requirementString.empty();
}

void HardwareRequestQuest::GenerateRequirementTerm(const PluralStringTerm& term) {
    RuredQuest::GenerateRequirementTerm(term);
    const HardwareManager* materials = HardwareManager::Instance();
    // Drawn only while the id is empty, so building the text again keeps the material chosen the
    // first time.
    if (hardwareItem.empty() && materials) {
        const auto normal = materials->GetHardwareWithCategory(MaterialItem::MaterialCategories::Normal);
        if (!normal.empty()) hardwareItem = Random::Pick(normal)->ID();
    }
    if (Material()) AddKeywordReplacement("{hardware}", MaterialText());
}

// An id that is not found leads to the first normal material, not a random one, so that repeated
// calls give the same answer. The stored id is left as it is. Null means that there is no manager,
// or neither the wanted material nor a normal one.
const MaterialItem* HardwareRequestQuest::Material() const {
    const HardwareManager* materials = HardwareManager::Instance();
    if (!materials) return nullptr;
    if (const MaterialItem* wanted = materials->GetHardwareItemWithName(hardwareItem)) return wanted;
    const auto normal = materials->GetHardwareWithCategory(MaterialItem::MaterialCategories::Normal);
    return normal.empty() ? nullptr : normal.front();
}

std::string HardwareRequestQuest::HardwareName() const {
    const MaterialItem* material = Material();
    return material ? material->ID() : hardwareItem;
}

std::string HardwareRequestQuest::MaterialText() const {
    const MaterialItem* material = Material();
    return material ? material->QuestRequirementForCount(numberRequired) : "";
}

// Zero or less means there is enough: 30 wanted and 12 in stock gives 18, while 40 in stock gives
// -10, which CanDonate accepts.
int HardwareRequestQuest::Missing() const {
    return numberRequired - HardwareManager::Instance()->GetHardwareCount(Material());
}

void HardwareRequestQuest::TryDonate() {
    // Lowered before the base class goes on, so that Missing, Ask and Donate work with 10 instead
    // of 100.
    if (IsParkingLotOfStory() && numberRequired == 100) numberRequired = 10;
    DonationQuest::TryDonate();
}

std::string HardwareRequestQuest::WhatIsMissing() const {
    return Format(GetDeficitMessageTerm("HardwareRequestQuest"), Missing(), MaterialText());
}

// Spends nothing itself: confirm is handed to the panel. Without a receiver no panel appears and
// confirm is dropped.
void HardwareRequestQuest::Ask(Action<> confirm) const {
    std::optional<Receiver> receiver = FindReceiver();
    if (!receiver) return;
    const std::string question =
        Format(GetDonationMessageTerm("HardwareRequestQuest"), receiver->name, numberRequired, MaterialText());
    CharacterMessagePanel::ShowDonationMessage(std::move(receiver->picture), question,
                                               SpriteWrapper(Material()->ImageResourcePath()), numberRequired)
        ->SetMessageDelegate(std::move(confirm));
}

void HardwareRequestQuest::Donate() {
    const int count = numberRequired;
    // Set before the spending, so that if OnHardwareChanged is called during it, Progress already
    // reads the full amount.
    donated = count;
    HardwareManager::Instance()->SpendHardware(Material(), count);
}

// Its progress stays, but not what the card offers.
void HardwareRequestQuest::Subscribe() {
    HardwareManager* materials = HardwareManager::Instance();
    if (!materials) return;
    materials->onHardwareAdded.Add(this, &HardwareRequestQuest::OnHardwareChanged);
    materials->onHardwareRemoved.Add(this, &HardwareRequestQuest::OnHardwareChanged);
}

void HardwareRequestQuest::OnHardwareChanged(const MaterialItem* material, int) {
    if (material && material == Material()) DataChanged(false);
}

}  // namespace game
