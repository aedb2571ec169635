#pragma once
// A place in the row of a location: a cat that is away there, and how long it will be, or room for another one.

#include <functional>

#include "engine/interface/Label.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class CharacterItem;
class LocationItem;

class ExploringRuredButton : public RuredButton {
public:
    enum class CellState { Exploring, Returned, AddRured };
    BOOST_DESCRIBE_NESTED_ENUM(CellState, Exploring, Returned, AddRured)
    // Hears once that the cat's time is up.
    using ExplorationReturnDelegate = std::function<void(const CatRecord&)>;

    void ConfigureRured(const CatRecord& kitty, const LocationItem& place, ExplorationReturnDelegate whenBack);
    void ConfigureAddRured(const LocationItem& place);
    void UpdateCell(CellState to);

    const CatRecord& Rured() const { return rured; }
    // Tells who sent the cat, or lets the player send one.
    void OnSelect();

    void OnFrame() override;

protected:
    engine::Ref<ManagedImage> itemImage, storyCharacter;
    engine::Ref<engine::Label> timer;
    engine::Ref<engine::SceneObject> storyIcon, tickImage, plus;

    BOOST_DESCRIBE_CLASS(ExploringRuredButton, (RuredButton), (OnSelect),
                         (itemImage, storyCharacter, timer, storyIcon, tickImage, plus), (state))

private:
    void UpdateProgress();
    void SendAnother() const;

    CatRecord rured;
    const LocationItem* location = nullptr;
    const CharacterItem* questCharacter = nullptr;
    CellState state = CellState::AddRured;
    ExplorationReturnDelegate explorationReturnDelegate;
};

}  // namespace game
