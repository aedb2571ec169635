#pragma once
// Decorates a photo with stickers from eight shelves. "Done" stores the result as a new photo; the old one stays.

#include <filesystem>

#include "engine/interface/Group.h"
#include "engine/interface/Label.h"
#include "game/shop/StoreTabButton.h"
#include "game/social/photos/UndoManager.h"
#include "game/ui/panels/Panel.h"

namespace game {

class EditPhotoPanel : public Panel {
public:
    // Shows the photo of that file.
    void Configure(const std::filesystem::path& file);
    void OnDone();

    // --- The shelves

    void TabSelected(StoreTabButton& button);
    static std::string StickerTabPath(StickerType type);
    // They step back while the player holds a sticker.
    void ShowUI(bool show);

    // --- For stickers

    // Those on the photo, the oldest and lowest first.
    std::vector<StickerDraggableItem*> UsedStickers() const;
    game::UndoManager& UndoManager() const { return *undoManager; }
    engine::Box& TrashArea() const { return *trashArea; }
    void UpdateNotificationCount();

    Doing WhatPlayerDoes() const override { return Doing::DecoratingPhoto; }
    void OnShow() override;
    void OnHide() override;
    void OnBackPressed() override {}

protected:
    engine::Ref<ManagedImage> photo;
    engine::Ref<engine::SceneObject> scrollContent, scrollTabContent;  // the cells and the tabs stand below them
    engine::Ref<engine::Group> shelves;
    engine::Ref<engine::Label> notificationCount, shelfName;
    engine::Ref<engine::Box> trashArea;
    engine::Ref<game::UndoManager> undoManager;
    engine::Ref<RuredButton> doneButton;
    std::string stickerCellPrefab = "widgets/StickerCell", tabButtonPrefab = "widgets/StickerTab";

    BOOST_DESCRIBE_CLASS(EditPhotoPanel, (Panel), (OnDone),
                         (photo, scrollContent, scrollTabContent, shelves, notificationCount, shelfName, trashArea,
                          undoManager, doneButton, stickerCellPrefab, tabButtonPrefab),
                         ())

private:
    // The file may have gone meanwhile.
    bool HasPhoto() const;
    void MakeTabs();
    // One sticker a frame, since some have to be photographed first.
    engine::Task FillShelf(StickerType type);
    void Clear();
    // The photo with all that sticks to it, as one picture.
    engine::Bitmap Flatten() const;
    static engine::Task PressStickers(engine::Ref<EditPhotoPanel> panel);

    std::filesystem::path path;
    bool isStored = false;  // the player is done with it
    engine::TaskHandle filling;
};

}  // namespace game
