#pragma once
// Asks the player for a room: for a cat, a piece of furniture, a treat or a hat. A room's light says whether it can be
// chosen, and a tap on it is the answer.
//
//     panel.ConfigureWithCollection(cat);
//     panel.SetConfirmDelegate({this, &Somebody::LetCatMoveIn}, {this, &Somebody::KeepCat});
//
// Exactly one of its callbacks runs, once, however the question ends. The house and the camera are free again by then.

#include "engine/interface/Label.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/ui/panels/Panel.h"

namespace game {

class HUDPanel;
class RoomManager;
class RuredButton;
class ShopItem;

class RoomSelectorPanel : public Panel {
public:
    static constexpr auto needs = {"closeButton", "collectionButton", "shopButton", "words"};

    using OnConfirmDelegate = engine::Action<RoomManager&>;
    using OnCancelDelegate = engine::Action<>;
    using OnCollectionDelegate = engine::Action<>;

    // --- The question. Each shows the panel at the end of this frame, and takes the place of a question before it. For
    // a cat, full rooms can't be chosen, but can get more places.

    enum class For { Cat, Furniture, Treat };
    void Configure(For what);  // the player can't close it while the introduction leads him
    // For a cat; the player may also keep it in the collection.
    void ConfigureWithCollection(const CatRecord& kitty);
    // For a piece of furniture; the player may also go to the shop.
    void ConfigureWithShop(const ShopItem* forItem);
    void ConfigureForTreats();

    // Right after that.
    void SetConfirmDelegate(OnConfirmDelegate confirm, OnCancelDelegate cancel);
    // Its term, if there is more to ask than which room.
    void SetQuestion(std::string term) { question = std::move(term); }
    void SetCollectionDelegate(OnCollectionDelegate collection) { collectionDelegate = std::move(collection); }
    void LockClose(bool lockClose);

    // Whether full rooms count as well, as long as they can get more places, where the panel looks for a first room to
    // show.
    bool checkForExpansion = true;

    // --- The answer

    void OnConfirm();  // `SelectedRoom`
    void OnCancel() { Hide(); }
    void OnCollection();
    void OnShop();  // as closing it, and the shop comes up
    // Without any callback: somebody else has found a place.
    void CloseWithoutAnswer();

    bool IsSelecting() const { return isSelecting; }
    engine::Ref<RoomManager> SelectedRoom;
    CatRecord SelectedRured;         // none when it is not for a cat
    const ShopItem* item = nullptr;  // none when it is not for a piece of furniture
    RuredButton* CloseButton() const { return closeButton.Get(); }

    void Hide() override;
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<RuredButton> closeButton, collectionButton, shopButton;
    engine::Ref<engine::Label> words;
    BOOST_DESCRIBE_CLASS(RoomSelectorPanel, (Panel), (OnCancel, OnCollection, OnShop),
                         (closeButton, collectionButton, shopButton, words), (isSelecting))

private:
    void Begin(For what);
    void Offer(RuredButton& button);
    // The player who looks for a room sees one that is free.
    void PlaceCamera();
    // Which room, or where the only one is.
    std::string Question() const;
    std::string question;
    static engine::Task ShowNextRoom(bool forCat, bool withExpansion);
    // Gives house and HUD back.
    void EndSelection();

    For selectingFor = For::Cat;
    bool isSelecting = false, confirmed = false;
    bool closes = false, asksAgain = false;
    OnConfirmDelegate confirmDelegate;
    OnCancelDelegate cancelDelegate;
    OnCollectionDelegate collectionDelegate;
};

}  // namespace game
