#pragma once
// Lists what the player has in stock of one kind.

#include "engine/core/PerRun.h"
#include "game/economy/storage/StorageCell.h"
#include "game/ui/panels/Panel.h"

namespace game {

class StorageInfoPanel : public Panel {
public:
    enum class StorageType { Hardware, Lures, Treats };
    BOOST_DESCRIBE_NESTED_ENUM(StorageType, Hardware, Lures, Treats)

    void ShowWithType(StorageType type);
    std::string PanelTitle() const;
    // Shows how many of everything there are now.
    void Refresh();

    // Who has the treats lists them. Without, there are none.
    static inline engine::PerRun<std::function<std::vector<StoredThing>()>> treats;

    void OnShow() override;
    void OnHide() override;

protected:
    StorageType type = StorageType::Hardware;
    engine::Ref<engine::Label> storageTitle;
    engine::Ref<engine::SceneObject> scrollContent, emptyInfo;  // the cards stand below it; what is seen without any
    std::string storageCellPrefab = "widgets/StorageCell";
    BOOST_DESCRIBE_CLASS(StorageInfoPanel, (Panel), (),
                         (type, storageTitle, scrollContent, emptyInfo, storageCellPrefab), ())

private:
    // Its tint is that of its place in the catalogue.
    StorageCell& AddCell(size_t place);

    std::vector<engine::Ref<StorageCell>> cells;
};

}  // namespace game
