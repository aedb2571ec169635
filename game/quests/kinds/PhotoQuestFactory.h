#pragma once
// The player is to take photos, perhaps of a certain cat, of one on a certain piece of furniture or of one that sleeps,
// or to put stickers on them.

#include "game/quests/PhotoEvents.h"
#include "game/quests/RuredQuestFactory.h"

namespace game {

class RuredController;

class PhotoQuestFactory : public RuredQuestFactory {
public:
    static constexpr auto typeName = "PhotoQuestFactory";

    class PhotoQuest;

    bool CanGenerateQuest(int playerLevel = currentLevel) const override;

    BOOST_DESCRIBE_CLASS(PhotoQuestFactory, (RuredQuestFactory), (), (),
                         (requiresEdit, requiredStickerType, requireCatSleeping))

private:
    bool requiresEdit = false;  // only a decorated photo counts, one with such a sticker:
    StickerType requiredStickerType = StickerType::Headware;
    bool requireCatSleeping = false;
};

class PhotoQuestFactory::PhotoQuest : public RuredQuest, public RuredQuest::IPersonalityConditioned {
public:
    static constexpr auto typeName = "PhotoQuestFactory+PhotoQuest, Whiskerholm";

    void Configure(const PhotoQuestFactory& factory);

    const std::string& PersonalityTrait() const override { return personalityTrait; }
    bool IsCatValid(const CustomRuredAttributes& cat) const override;

    float Progress() const override { return PartDone(photosTaken); }
    std::string QuestName() const override { return ClassQuestName("PhotoQuest"); }
    std::string QuestHelperInfo() const override {
        return ClassQuestHelperInfo(requiresEdit ? "PhotoQuest/RequiresEdit" : "PhotoQuest/Default");
    }
    std::vector<std::string> GetConditionalStrings() const override;
    std::string Sign() const override { return "Camera"; }
    Ways WayOn() const override { return WayToUse(furnitureID); }
    void OnQuestLoaded() override;
    void OnEndQuest(bool wasCompleted) override;

    BOOST_DESCRIBE_CLASS(PhotoQuest, (RuredQuest), (), (),
                         (photosTaken, catID, furnitureID, stickerType, requiresEdit, requiresSleeping,
                          personalityTrait, completingCat))

protected:
    void GenerateRequirementTerm(const PluralStringTerm& term) override;
    void Subscribe() override;

private:
    void OnPhotoTaken();
    void OnPhotoEdited(const std::vector<StickerType>& stickers);

    // Whether the camera has seen what is wanted: the cat that it follows, or one of the room.
    bool IsInPicture() const;
    bool Suits(const RuredController& cat) const;

    int32_t photosTaken = 0;
    std::string catID;  // where earlier versions kept the cat
    std::string furnitureID;
    StickerType stickerType = StickerType::Headware;
    bool requiresEdit = false, requiresSleeping = false;
    std::string personalityTrait;
    std::string completingCat;  // earlier versions have it; stays empty
};

}  // namespace game
