// What the rest of the game asks the quests, what they hear from it, and what engineers can do with them.

#include "engine/core/Contains.h"
#include "engine/core/Time.h"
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
#include "game/ui/debug/DebugMenu.h"

namespace game {

using namespace engine;

namespace {

using Wishes = std::vector<CatBioManager::Wish>;
using NewCat = AddCatToCollectionQuestFactory::AddCatToCollectionQuest;

// What all quests of a kind want of a cat. Who waits for a new one isn't content with those that live here.
template <class Conditioned>
Wishes WantedTraits(const std::string& (Conditioned::*trait)() const) {
    Wishes wishes;
    // With no manager there are no quests to ask, so the list stays empty.
    if (RuredQuestManager::InstanceIsNull()) return wishes;
    // Each wish pairs the trait's name with a test that is run later, when a cat is at hand. The
    // test keeps two handles on the same quest: a Ref to its Referable side and the plain pointer
    // of the kind asked for.
    for (Conditioned* quest : RuredQuestManager::Instance()->GetAllActiveQuestsOfType<Conditioned>())
        wishes.push_back({(quest->*trait)(), [wanted = Ref<Referable>(dynamic_cast<Referable*>(quest)),
                                              quest](const CustomRuredAttributes& cat) {
                              // The Ref is looked at first and the plain pointer is used last.
                              // Keep that order, because the test lives on in the returned list
                              // after this loop has ended. A quest that isn't Referable gives an
                              // empty Ref, so no cat passes for it.
                              return wanted && !dynamic_cast<NewCat*>(wanted.Get()) && quest->IsCatValid(cat);
                          }});
    // A quest may be of this kind and yet name no trait. Such wishes are dropped: of "brave", ""
    // and "shy", the first and the last remain.
    std::erase_if(wishes, [](const CatBioManager::Wish& wish) { return wish.trait.empty(); });
    return wishes;
}

// What the first quest of a kind asks for; empty without one.
template <class Quest>
std::string Sought(std::string (*wanted)(const Quest&)) {
    // A missing manager is treated like a missing quest. When several quests of the kind are
    // active, the first one alone is heard.
    const Quest* quest = RuredQuestManager::InstanceIsNull()
                             ? nullptr
                             : RuredQuestManager::Instance()->GetFirstActiveQuestOfType<Quest>();
    // Since wanted is a plain function pointer, the lambdas handed in can't capture anything and
    // must read all they need from the quest.
    return quest ? wanted(*quest) : "";
}

using Trip = ExplorationQuestFactory::ExplorationQuest;

// What somebody of the town or a cat wants to be found out; none when they want something else.
const Trip* TripOfCharacter() {
    // The cast turns both a free place and a quest of another kind into null, so callers need just
    // one check.
    return RuredQuestManager::InstanceIsNull()
               ? nullptr
               : dynamic_cast<const Trip*>(RuredQuestManager::Instance()->GetQuest(
                     RuredQuestManager::GetQuestSlotID(RuredQuest::QuestClasses::Character)));
}

}  // namespace

// Cats on a trip look for what somebody wants, and the map shows who has sent them.
void RuredQuestManager::JoinTrips() {
    using Furniture = AcquireFurnitureQuestFactory::AcquireFurnitureQuest;
    using Material = HardwareRequestQuestFactory::HardwareRequestQuest;
    // The hooks set here capture nothing and look the manager up at each call. Their answers
    // therefore follow the quests of that moment, and they can still be called when the manager is
    // gone.
    explorationFeatures->soughtFurniture = [] {
        return Sought<Furniture>([](const Furniture& quest) { return quest.FurnitureID(); });
    };
    explorationFeatures->soughtMaterial = [] {
        return Sought<Material>([](const Material& quest) { return quest.HardwareName(); });
    };
    // Goes through all active quests of the kind, unlike soughtFurniture, which names the piece of
    // the first. With two such quests, the second one's piece counts here as well.
    tripFeatures->seeksFurniture = [](const ShopItem& item) {
        if (InstanceIsNull()) return false;
        return std::ranges::any_of(Instance()->GetAllActiveQuestsOfType<Furniture>(),
                                   [&](const Furniture* quest) { return quest->FurnitureID() == item.ItemId(); });
    };
    tripFeatures->storyGoesOn = QuestStories::IsActive;
    // Built afresh from the quest in the characters' place. An exploration quest among the quick
    // ones makes no errand.
    tripFeatures->errand = []() -> std::optional<Errand> {
        const Trip* trip = TripOfCharacter();
        if (!trip) return std::nullopt;
        return Errand{.giver = CharacterManager::GetCharacter(trip->QuestGiver().identifier),
                      .location = trip->LocationID(),
                      .personality = trip->PersonalityTrait(),
                      .interest = trip->CatInterest()};
    };
    mapFeatures->whoSent = [](const CustomRuredAttributes& cat) -> const CharacterItem* {
        const Trip* trip = TripOfCharacter();
        // IsChapter is asked first and is handed trip even when that is null. The parts after it
        // dereference trip, so they have to stay behind it.
        const bool counts = QuestStories::IsChapter(trip) && trip->IsCatTracked(cat.catId) &&
                            trip->QuestGiver().type == RuredQuest::GiverType::Character;
        // A cat as giver ends in null here, because the map is to be given a CharacterItem.
        return counts ? CharacterManager::GetCharacter(trip->QuestGiver().identifier) : nullptr;
    };
}

// The hook for the furniture offer passes its question on to tripFeatures->seeksFurniture when it
// is called. JoinTrips must have set that before the first offer asks, though not before this
// method runs.
void RuredQuestManager::JoinHouse() {
    rewardFeatures->newCatMet = MeetCatQuestFactory::MeetCatQuest::NewCatMet;
    *FurnitureOffer::isWantedByQuest = [](const ShopFurnitureItem& item) { return tripFeatures->seeksFurniture(item); };
    *CatBioManager::wantedInterests = [] { return WantedTraits(&RuredQuest::ICatInterestConditioned::CatInterest); };
    *CatBioManager::wantedPersonalities = [] {
        // The class in this member pointer decides which quests are searched, as the template
        // deduces Conditioned from it.
        return WantedTraits(&RuredQuest::IPersonalityConditioned::PersonalityTrait);
    };
    // This one is appended where the hooks around it are assigned: what others have added stays,
    // and joining twice would add the test twice.
    SeenCats::askedFor->push_back([](const RuredController& cat) {
        if (InstanceIsNull() || !cat.Attributes()) return false;
        return std::ranges::any_of(Instance()->GetAllActiveQuestsOfType<RuredQuest>(), [&](const RuredQuest* quest) {
            // The strings of a quest can be ids of other things, such as furniture. A plain
            // comparison with the cat's id picks out the quests that name this cat, whichever
            // place they have.
            return Contains(quest->GetConditionalStrings(), cat.Attributes()->catId);
        });
    });
    *DialoguePanel::characterQuest = []() -> std::optional<DialoguePanel::CharacterQuest> {
        const RuredQuest* quest =
            InstanceIsNull() ? nullptr : Instance()->GetQuest(GetQuestSlotID(QuestClasses::Character));
        if (!quest) return std::nullopt;
        const RuredQuest::QuestGiverItem& giver = quest->QuestGiver();
        const bool isCat = giver.type == RuredQuest::GiverType::Cat;
        // One of the two names is left empty, depending on the giver's type. Whatever isn't a cat
        // goes into character, including a giver of type None.
        return DialoguePanel::CharacterQuest{.cat = isCat ? giver.identifier : "",
                                             .character = isCat ? "" : giver.identifier,
                                             .requirement = quest->GetDialogueFromRequirementString()};
    };
    // A cue that isn't the name of an FTUQuestTrigger gives no trigger and is ignored, so other
    // cues may pass through the same event.
    onQuestCue->Add(this, [](std::string_view cue) {
        if (const auto trigger = EnumByName<FtuTriggerQuestFactory::FTUQuestTrigger>(cue))
            FtuTriggerQuestFactory::FtuTriggerQuest::TriggerFTUQuestProgress(*trigger);
    });
}

void RuredQuestManager::JoinDebugMenu() {
    // Puts the stored time one day back from now: pressed on Tuesday at noon, it becomes Monday at
    // noon. Both functions below hold a copy of this lambda, which needs nothing but the manager.
    const auto dailyIsDue = [this] { questDailyCompletionTime = Time::Now() - TimeSpan::FromDays(1); };
    DebugMenu::SetToggle("RuredQuestManager_DailyQuestTimer", "Daily Quest Timer", toggleDailyQuestTimer,
                         {this, [this](bool isOn) { toggleDailyQuestTimer = isOn; }});
    DebugMenu::SetFunction("RuredQuestManager_ForceShortDaily", "Reset Daily Timer", {this, dailyIsDue});
    DebugMenu::SetFunction("RuredQuestManager_GetNewQuests", "Get New Quests", {this, [this, dailyIsDue] {
                                                                                    // These are the ids of all three places. It goes
                                                                                    // through the ordinary SkipQuest, so the same rules
                                                                                    // about gems hold as for the player.
                                                                                    for (int64_t id : {0, 1, 2})
                                                                                        SkipQuest(id);
                                                                                    // Comes after the skips so that this time stands
                                                                                    // even if the end of a quest writes another.
                                                                                    dailyIsDue();
                                                                                }});
}

}  // namespace game
