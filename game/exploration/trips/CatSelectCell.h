#pragma once
// A cat that the player may choose: who it is, what it is like, and whether it is chosen. Whom a quest asks for bears
// the portrait of who wants to see it.

#include <functional>

#include "engine/content/ComponentTypes.h"
#include "game/catcare/treats/TreatWatch.h"

namespace engine {
class Group;
class Label;
class Skin;
}  // namespace engine

namespace game {

class CatThumbnail;
class CharacterItem;
class ManagedImage;
class MultipliersCell;
class RuredButton;

class CatSelectCell : public engine::Component {
public:
    // Hears that the player has chosen the cat, or no longer wants it.
    using CellSelectedDelegate = std::function<void(CatSelectCell& cell)>;

    void Configure(const CatRecord& cat, const std::string& buttonLabel, CellSelectedDelegate whenSelected);
    const CatRecord& Rured() const { return rured; }

    bool Selected() const { return selected; }
    void SetSelected(bool to);
    // No more cats can be chosen.
    bool Locked() const { return locked; }
    void SetLocked(bool to);
    // Nobody takes the badge away.
    void SetQuestCharacter(const CharacterItem* character);
    bool ShowingQuest() const;

    // --- What its buttons do

    void OnSelectPressed();
    void OnInfoPressed();

    void OnFrame() override { treatWatch.OnFrame(); }

protected:
    engine::Ref<CatThumbnail> catImage;
    engine::Ref<engine::Label> catName, buttonText, personalityText;
    engine::Ref<engine::SceneObject> exploreMarker, roomForTags, tick, questDisplay;
    engine::Ref<ManagedImage> questCharacterImage;
    engine::Ref<MultipliersCell> bonusDisplays;
    engine::Ref<RuredButton> selectButton;

    BOOST_DESCRIBE_CLASS(CatSelectCell, (), (OnSelectPressed, OnInfoPressed),
                         (catImage, catName, buttonText, personalityText, exploreMarker, roomForTags, tick,
                          questDisplay, questCharacterImage, bonusDisplays, selectButton),
                         (selected, locked))

private:
    void ShowBonuses();

    CatRecord rured;
    TreatWatch treatWatch;
    CellSelectedDelegate onSelect;
    bool selected = false, locked = false;
};

}  // namespace game
