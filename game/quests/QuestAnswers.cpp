/*
 * Fills in the hooks through which trips, the map, the house, the shop and dialogues ask about
 * quests, and hands cues on to the quests of the introduction. Join only sets the hooks; the
 * quests are looked up when somebody asks, so an answer follows what is active at that moment. The
 * lookups here test first whether there is a quest manager, and answer with nothing, false or an
 * empty list without one.
 */
#include "game/quests/QuestAnswers.h"

#include "engine/core/Contains.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/CatBioManager.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/exploration/ExplorationFeatures.h"
#include "game/exploration/map/MapFeatures.h"
#include "game/exploration/trips/TripFeatures.h"
#include "game/house/camera/SeenCats.h"
#include "game/house/dialogue/CharacterManager.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/quests/QuestStories.h"
#include "game/quests/RuredQuestManager.h"
#include "game/quests/kinds/AcquireFurnitureQuestFactory.h"
#include "game/quests/kinds/AddCatToCollectionQuestFactory.h"
#include "game/quests/kinds/ExplorationQuestFactory.h"
#include "game/quests/kinds/FtuTriggerQuestFactory.h"
#include "game/quests/kinds/HardwareRequestQuestFactory.h"
#include "game/quests/kinds/MeetCatQuestFactory.h"
#include "game/shop/store/FurnitureOffer.h"

namespace game {

using namespace engine;

namespace {

using Wishes = std::vector<CatBioManager::Wish>;
using NewCat = AddCatToCollectionQuestFactory::AddCatToCollectionQuest;

// What all quests of a kind want of a cat. Who waits for a new one isn't content with those that live here.
template <class Conditioned>
Wishes WantedTraits(const std::string& (Conditioned::*trait)() const) {
    Wishes wishes;
    if (RuredQuestManager::InstanceIsNull()) return wishes;
    // Conditioned is only the side of a quest that names a trait, so the cast goes across to
    // Referable to get something that a Ref can hold.
    for (Conditioned* quest : RuredQuestManager::Instance()->GetAllActiveQuestsOfType<Conditioned>())
        wishes.push_back({(quest->*trait)(), [wanted = Ref<Referable>(dynamic_cast<Referable*>(quest)),
                                              quest](const CustomRuredAttributes& cat) {
                              // The order matters: the raw pointer is used only after the Ref has
                              // been tested. A quest for a new cat refuses every cat here, but its
                              // trait still stands in the list of wishes.
                              return wanted && !dynamic_cast<NewCat*>(wanted.Get()) && quest->IsCatValid(cat);
                          }});
    // A quest can have this condition and yet name no trait. Its wish would ask for nothing, so it
    // goes.
    std::erase_if(wishes, [](const CatBioManager::Wish& wish) { return wish.trait.empty(); });
    return wishes;
}

// What the first quest of a kind asks for; empty without one.
template <class Quest>
std::string Sought(std::string (*wanted)(const Quest&)) {
    // With several quests of the kind, only the first one steers the search, whereas
    // seeksFurniture below looks at all of them.
    const Quest* quest = RuredQuestManager::InstanceIsNull()
                             ? nullptr
                             : RuredQuestManager::Instance()->GetFirstActiveQuestOfType<Quest>();
    return quest ? wanted(*quest) : "";
}

// What somebody of the town or a cat asks for; none while nobody does.
const RuredQuest* WishOfCharacter() {
    constexpr auto character = RuredQuest::QuestClasses::Character;
    // The quest is found by the slot of its class, not by its kind, so it can be a trip or
    // something else.
    return RuredQuestManager::InstanceIsNull()
               ? nullptr
               : RuredQuestManager::Instance()->GetQuest(RuredQuestManager::GetQuestSlotID(character));
}

using Trip = ExplorationQuestFactory::ExplorationQuest;

// The same, if they want something to be found out.
const Trip* TripOfCharacter() {
    // The cast gives null both without a quest and for one of another kind, so callers need a
    // single test.
    return dynamic_cast<const Trip*>(WishOfCharacter());
}

}  // namespace

void QuestAnswers::Join(RuredQuestManager& quests) {
    JoinTrips();
    JoinHouse();
    JoinDialogues();
    onQuestCue->Add(&quests, [](std::string_view cue) {
        // Only a cue that is spelled like a member of the enum moves a quest on. Others pass
        // without effect.
        if (const auto trigger = EnumByName<FtuTriggerQuestFactory::FTUQuestTrigger>(cue))
            FtuTriggerQuestFactory::FtuTriggerQuest::TriggerFTUQuestProgress(*trigger);
    });
}

void QuestAnswers::JoinTrips() {
    using Furniture = AcquireFurnitureQuestFactory::AcquireFurnitureQuest;
    using Material = HardwareRequestQuestFactory::HardwareRequestQuest;
    // Sought takes a plain function pointer, so the lambda that is handed to it can't capture
    // anything.
    explorationFeatures->soughtFurniture = [] {
        return Sought<Furniture>([](const Furniture& quest) { return quest.FurnitureID(); });
    };
    explorationFeatures->soughtMaterial = [] {
        return Sought<Material>([](const Material& quest) { return quest.HardwareName(); });
    };
    tripFeatures->seeksFurniture = [](const ShopItem& item) {
        if (RuredQuestManager::InstanceIsNull()) return false;
        // One match among the active quests is enough, so two quests for different pieces both
        // count.
        return std::ranges::any_of(RuredQuestManager::Instance()->GetAllActiveQuestsOfType<Furniture>(),
                                   [&](const Furniture* quest) { return quest->FurnitureID() == item.ItemId(); });
    };
    tripFeatures->storyGoesOn = QuestStories::IsActive;
    tripFeatures->errand = []() -> std::optional<Errand> {
        // Any trip in the character's slot makes an errand, whether or not it belongs to a story.
        // The map is stricter in whoSent.
        const Trip* trip = TripOfCharacter();
        if (!trip) return std::nullopt;
        return Errand{.giver = CharacterManager::GetCharacter(trip->QuestGiver().identifier),
                      .location = trip->LocationID(),
                      .personality = trip->PersonalityTrait(),
                      .interest = trip->CatInterest()};
    };
    mapFeatures->whoSent = [](const CustomRuredAttributes& cat) -> const CharacterItem* {
        const Trip* trip = TripOfCharacter();
        // The trip may be null here. IsChapter is false for null and has to stay first, since the
        // two tests after it use the trip without asking again.
        const bool counts = QuestStories::IsChapter(trip) && trip->IsCatTracked(cat.catId) &&
                            trip->QuestGiver().type == RuredQuest::GiverType::Character;
        return counts ? CharacterManager::GetCharacter(trip->QuestGiver().identifier) : nullptr;
    };
}

// Offered furniture is checked through tripFeatures->seeksFurniture when somebody asks, so shop
// and trips follow one rule; JoinTrips must have run by then. Interests and personalities share
// WantedTraits and differ only in the getter that they pass.
void QuestAnswers::JoinHouse() {
    rewardFeatures->newCatMet = MeetCatQuestFactory::MeetCatQuest::NewCatMet;
    *FurnitureOffer::isWantedByQuest = [](const ShopFurnitureItem& item) { return tripFeatures->seeksFurniture(item); };
    *CatBioManager::wantedInterests = [] { return WantedTraits(&RuredQuest::ICatInterestConditioned::CatInterest); };
    *CatBioManager::wantedPersonalities = [] {
        return WantedTraits(&RuredQuest::IPersonalityConditioned::PersonalityTrait);
    };
    // This joins a list, where the hooks above are simply replaced. A second call would therefore
    // add the same check again.
    SeenCats::askedFor->push_back([](const RuredController& cat) {
        // A cat may have no attributes, so that is tested before its id is read below.
        if (RuredQuestManager::InstanceIsNull() || !cat.Attributes()) return false;
        return std::ranges::any_of(
            RuredQuestManager::Instance()->GetAllActiveQuestsOfType<RuredQuest>(),
            [&](const RuredQuest* quest) { return Contains(quest->GetConditionalStrings(), cat.Attributes()->catId); });
    });
}

void QuestAnswers::JoinDialogues() {
    *DialoguePanel::characterQuest = []() -> std::optional<DialoguePanel::CharacterQuest> {
        // Any kind of quest has something to repeat, so this asks for the wish itself and not only
        // for a trip.
        const RuredQuest* quest = WishOfCharacter();
        if (!quest) return std::nullopt;
        const RuredQuest::QuestGiverItem& giver = quest->QuestGiver();
        // Just one of the two names is filled: a giver of type Cat goes into cat and leaves
        // character empty, and any other type does the reverse.
        const bool isCat = giver.type == RuredQuest::GiverType::Cat;
        return DialoguePanel::CharacterQuest{.cat = isCat ? giver.identifier : "",
                                             .character = isCat ? "" : giver.identifier,
                                             .requirement = quest->GetDialogueFromRequirementString()};
    };
}

}  // namespace game
