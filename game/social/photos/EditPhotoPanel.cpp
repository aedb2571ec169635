/*
 * Opens a photo, fills a shelf with stickers of the chosen type, and makes one new picture of it
 * all when the player is done. It keeps no list of the stickers: they are the children of the
 * photo object, and UsedStickers reads them from there for the count, the types and the
 * flattening. Configure has to set the path before it shows the panel, since OnShow loads from it.
 * OnDone stores first, then reports the types, and leaves it to PressStickers to close the panel.
 */
#include "game/social/photos/EditPhotoPanel.h"

#include "engine/Engine.h"
#include "engine/animation/WidgetTweens.h"
#include "engine/content/Templates.h"
#include "engine/core/Contains.h"
#include "game/app/util/CVExtensions.h"
#include "game/social/photos/PhotoUtils.h"
#include "game/social/photos/StickerCell.h"
#include "game/social/photos/TexturePainter.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(EditPhotoPanel)

void EditPhotoPanel::Configure(const std::filesystem::path& file) {
    path = file;
    Show();
}

void EditPhotoPanel::OnShow() {
    isStored = false;
    // The sprite comes first: HasPhoto and the size below go by what the photo shows now.
    photo->SetSprite(path, {}, {});
    // Stickers lie in the photo's pixels, however large it is seen.
    if (HasPhoto()) photo->OwnBox().SetSize(Vector2(photo->Shown()->Pixels()->width, photo->Shown()->Pixels()->height));
    // It may have closed under a finger that held a sticker.
    trashArea->Object().SetActive(false);
    shelves->SetOpacity(1);
    undoManager->UpdateCount();
    doneButton->SetPulsing(true);
    MakeTabs();
}

bool EditPhotoPanel::HasPhoto() const {
    return !SpriteManager::IsTransparent(photo->Shown());
}

void EditPhotoPanel::OnHide() {
    Clear();
    photo->SetSpriteAsTransparent();
}

void EditPhotoPanel::Clear() {
    filling.Stop();
    for (SceneObject* parent : {&photo->Object(), scrollContent.Get(), scrollTabContent.Get()})
        CVExtensions::ClearChildren(*parent);
}

// --- The shelves

std::string EditPhotoPanel::StickerTabPath(StickerType type) {
    return Format("StickerTabs/Icon_{0}", type);
}

void EditPhotoPanel::MakeTabs() {
    StoreTabButton* first = nullptr;
    for (int type = 0; type < static_cast<int>(StickerType::Count); ++type) {
        auto& tab = Templates::Make<StoreTabButton>(tabButtonPrefab, scrollTabContent.Get());
        tab.ConfigureTab(type, {this, &EditPhotoPanel::TabSelected}, StickerTabPath(static_cast<StickerType>(type)));
        if (!first) first = &tab;
    }
    // Nobody has tapped yet, so the first shelf is filled from here. That needs at least one type:
    // without a tab, first is null.
    TabSelected(*first);
}

void EditPhotoPanel::TabSelected(StoreTabButton& button) {
    for (const SceneObject* tab : scrollTabContent->Children()) tab->Get<StoreTabButton>()->Select(false);
    button.Select(true);
    const auto type = static_cast<StickerType>(button.Index());
    shelfName->SetText(StickerItem::TypeName(type));
    // Else a quick change of tabs would leave two tasks filling one shelf with different types.
    filling.Stop();
    CVExtensions::ClearChildren(*scrollContent);
    filling = StartTask(FillShelf(type));
}

Task EditPhotoPanel::FillShelf(StickerType type) {
    size_t place = 0;
    for (const StickerItem& sticker : StickerItem::All()) {
        if (sticker.type != type) continue;
        auto& cell = Templates::Make<StickerCell>(stickerCellPrefab, scrollContent.Get());
        cell.Configure(sticker, photo->Object());
        cell.Object().Get<Skin>()->SetColors(Engine::Current().interface.Look().TileColors(place++));
        co_await NextFrame();
    }
}

void EditPhotoPanel::ShowUI(bool show) {
    FadeTo(*shelves, show ? 1 : 0.4f, 0.12f).InRealTime();
}

// --- Stickers

std::vector<StickerDraggableItem*> EditPhotoPanel::UsedStickers() const {
    // Flatten paints in this order, and a gesture takes the last match as the topmost sticker. One
    // that is going no longer counts.
    std::vector<StickerDraggableItem*> stickers;
    for (const SceneObject* child : photo->Object().Children())
        if (!child->Going()) stickers.push_back(child->Get<StickerDraggableItem>());
    return stickers;
}

void EditPhotoPanel::UpdateNotificationCount() {
    notificationCount->SetText(std::to_string(UsedStickers().size()));
}

void EditPhotoPanel::OnDone() {
    if (!HasPhoto()) return Hide();
    // A second tap while the stickers are pressed stores nothing more. If storing fails, AddPhoto
    // has told the player, and isStored stays false, so that another tap can try again.
    if (isStored || !PhotoUtils::AddPhoto(Flatten())) return;
    isStored = true;
    std::vector<StickerType> types;
    for (const StickerDraggableItem* sticker : UsedStickers())
        if (!Contains(types, sticker->Sticker()->type)) types.push_back(sticker->Sticker()->type);
    photoEvents->onPhotoEdited(types);
    // Not as a task of its own: a panel that covers it now, such as one that praises the photo, would end that.
    PanelManager::Instance()->StartTask(PressStickers(this));
}

// One after the other. The photo is stored already, so nothing is lost should the game end meanwhile.
Task EditPhotoPanel::PressStickers(Ref<EditPhotoPanel> panel) {
    constexpr float longest = 0.35f, mostBetween = 0.07f;
    const std::vector<StickerDraggableItem*> stickers = panel->UsedStickers();
    // The whole wait is (stickers + 1) * between, at most 0.35 seconds: 1 sticker waits 2 * 0.07 =
    // 0.14, and 9 get 0.35 / 10 = 0.035 each. The + 1 also keeps the division from zero when there
    // are none.
    const float between = std::min(mostBetween, longest / static_cast<float>(stickers.size() + 1));
    float delay = 0;
    for (StickerDraggableItem* sticker : stickers) sticker->PressFlat(std::exchange(delay, delay + between));
    if (!stickers.empty()) co_await RealSeconds(delay + between);
    // The panel may have gone during the wait, so the reference is asked again.
    if (panel) panel->Hide();
    FloatingTextPopup::SayInPassing(Translation::Get("Panels/EditPhotoPanel/Stored"));
}

Bitmap EditPhotoPanel::Flatten() const {
    const Bitmap& taken = *photo->Shown()->Pixels();
    // Where nothing is drawn, stickers have no look.
    if (!Engine::Current().theatre) return taken;
    const Color white(1, 1, 1);
    const Vector2 size(taken.width, taken.height), shown = photo->OwnBox().Size();
    TexturePainter painter(glm::ivec2(size), white);
    painter.FillTiling(photo->Shown()->Shown(), {1, 1}, white, 0);
    for (const StickerDraggableItem* sticker : UsedStickers()) {
        if (!sticker->Picture()) continue;  // nobody has seen it yet
        Box& box = sticker->OwnBox();
        // Positions count from the middle of the photo, the painter's from its corner. On 1920 by
        // 1440 pixels shown at that size, (250, -250) becomes (1210, 470).
        const Vector2 place = (box.Position() + shown / 2.f) / shown * size;
        const Vector2 sides = box.Size() * Vector2(sticker->Object().LocalScale());
        painter.PaintTexture(sticker->Picture()->Shown(), place, white, std::max(sides.x, sides.y) * size.x / shown.x,
                             -ToEuler(sticker->Object().LocalRotation()).z);
    }
    return *painter.BakeToTexture2D("Edited_Photo")->Pixels();
}

}  // namespace game
