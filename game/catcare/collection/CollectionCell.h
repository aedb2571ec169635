#pragma once
// A cat in the book of cats: where it is, and how much more than others it brings.

#include "game/cats/CustomRuredAttributes.h"
#include "game/ui/store/SelectableButton.h"

namespace game {

class CatThumbnail;
class RewardsBadge;

class CollectionCell : public SelectableButton {
public:
    using OnSelectionDelegate = engine::Action<const CatRecord&, int>;

    void Configure(const CatRecord& cat, int index);
    void SetSelectionDelegate(OnSelectionDelegate whenSelected) { selectionDelegate = std::move(whenSelected); }
    // The cat was chosen, and says so.
    void OnSelection();

    const CatRecord& Attributes() const { return attributes; }
    int Index() const { return index; }

    // "+25%" on a part that is hidden for a cat which brings no more than others.
    static void ShowMultiplier(const CustomRuredAttributes& cat, engine::Label& label);

    void OnCreated() override;

protected:
    engine::Ref<CatThumbnail> itemImage;
    engine::Ref<engine::SceneObject> lockImage, houseImage, exploreImage;
    engine::Ref<engine::Label> titleText, multiplier;
    engine::Ref<RewardsBadge> rewardsBadge;
    BOOST_DESCRIBE_CLASS(CollectionCell, (SelectableButton), (),
                         (itemImage, lockImage, houseImage, exploreImage, titleText, multiplier, rewardsBadge), ())

private:
    CatRecord attributes;
    int index = 0;
    OnSelectionDelegate selectionDelegate;
};

}  // namespace game
