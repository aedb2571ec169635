/*
 * Counts photos, or edits of photos, that fit the quest's wishes. Subscribe listens to one of the
 * two events, and an edit with a fitting sticker goes on to OnPhotoTaken, so both end in the same
 * check of the scene. IsInPicture looks at the game as it is at that moment, not at the image: at
 * the followed cat, or else at those in the current room.
 */
#include "game/quests/kinds/PhotoQuestFactory.h"

#include "engine/core/Contains.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using PhotoQuest = PhotoQuestFactory::PhotoQuest;

static const bool photoQuestsKnown = RuredQuestFactory::Join<PhotoQuestFactory, PhotoQuest>();

// --- The factory

bool PhotoQuestFactory::CanGenerateQuest(int playerLevel) const {
    return PhotoEvents::CanTakePhotos() && RuredQuestFactory::CanGenerateQuest(playerLevel);
}

// --- The quest

void PhotoQuest::Configure(const PhotoQuestFactory& factory) {
    numberRequired = tier.DrawCount();
    requiresEdit = factory.requiresEdit;
    stickerType = factory.requiredStickerType;
    requiresSleeping = factory.requireCatSleeping;
    // A giver of the right type but without an identifier is replaced as well.
    if (questClass == QuestClasses::Character &&
        (questGiver.type != GiverType::Character || questGiver.identifier.empty()))
        questGiver = GetRandomQuestGiver(GiverType::Character);
    for (const RuredQuestCondition& written : factory.Conditions()) {
        const RuredQuestCondition condition = ProcessCondition(written);
        if (condition.type == ConditionType::PersonalityTrait) personalityTrait = condition.value;
        if (condition.type == ConditionType::Furniture) furnitureID = condition.value;
        if (condition.type == ConditionType::Cat) assignedCat = condition.value;
    }
    GenerateRequirementTerm(factory.QuestRequirements());
}

void PhotoQuest::GenerateRequirementTerm(const PluralStringTerm& term) {
    RuredQuest::GenerateRequirementTerm(term);
    AddAssignedCatReplacement();
    AddFurnitureReplacement(furnitureID);
    AddTraitReplacements(personalityTrait, "");
}

std::vector<std::string> PhotoQuest::GetConditionalStrings() const {
    std::vector<std::string> ids{assignedCat, furnitureID};
    std::erase(ids, "");
    return ids;
}

// The cat must be known before its name is asked for.
void PhotoQuest::OnQuestLoaded() {
    // The older field only fills a gap; a cat already in assignedCat stays.
    if (assignedCat.empty()) assignedCat = catID;
    RuredQuest::OnQuestLoaded();
}

void PhotoQuest::Subscribe() {
    if (requiresEdit)
        photoEvents->onPhotoEdited.Add(this, &PhotoQuest::OnPhotoEdited);
    else
        photoEvents->onPhotoTaken.Add(this, &PhotoQuest::OnPhotoTaken);
}

void PhotoQuest::OnPhotoEdited(const std::vector<StickerType>& stickers) {
    // Any takes whatever sticker there is, but at least one. Otherwise the wanted type must be
    // among them; others beside it do no harm.
    const bool isValid =
        (stickerType == StickerType::Any && !stickers.empty()) || engine::Contains(stickers, stickerType);
    CVLog::Log(isValid ? "VALID EDIT" : "BAD EDIT");
    if (isValid) OnPhotoTaken();
}

void PhotoQuest::OnPhotoTaken() {
    if (!IsInPicture()) return;
    ++photosTaken;
    DataChanged();
}

bool PhotoQuest::IsInPicture() const {
    // With no cat, piece or sleep asked for, the scene is not examined, so a photo of an empty
    // room counts.
    if (assignedCat.empty() && furnitureID.empty() && !requiresSleeping) return true;
    const MasterCamera* camera = MasterCamera::Instance();
    // A followed cat decides alone. If it does not suit, the others in the room are not tried.
    if (const RuredController* followed = camera ? camera->CurrentRuredCamRured() : nullptr) return Suits(*followed);
    const HouseController* house = HouseController::Instance();
    const RoomManager* room = house ? house->CurrentRoom() : nullptr;
    if (!room || (!assignedCat.empty() && !HouseCats::FindCatInRooms(assignedCat))) return false;
    // One cat must meet all the wishes: if one sleeps on the floor and another sits awake on the
    // wanted piece, a quest for both fails.
    return std::ranges::any_of(room->RoomKitties()->KittiesInRoom(),
                               [&](const RuredController* cat) { return Suits(*cat); });
}

bool PhotoQuest::Suits(const RuredController& cat) const {
    const FurnitureItem* used = cat.CurrentProp();
    if (!furnitureID.empty() && (!used || used->ItemId() != furnitureID)) return false;
    if (requiresSleeping && !cat.Sleeping()) return false;
    // Attributes are needed even if no certain cat is wanted, since IsCatValid also checks that
    // the cat lives in the house and has the trait.
    return cat.Attributes() && IsCatValid(*cat.Attributes());
}

bool PhotoQuest::IsCatValid(const CustomRuredAttributes& cat) const {
    return cat.IsInHouse() && (assignedCat.empty() || cat.catId == assignedCat) && HasTraits(cat, personalityTrait, "");
}

void PhotoQuest::OnEndQuest(bool wasCompleted) {
    // Done however the quest ended, completed or not.
    RememberCat(assignedCat);
    RuredQuest::OnEndQuest(wasCompleted);
}

}  // namespace game
