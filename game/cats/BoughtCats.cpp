/*
 * Puts a bought cat into the collection at once, and leaves a note with BoughtNews about what the
 * player is still to see or decide. The three functions joined to BoughtNews below answer those
 * notes: one asks for a room, one reveals the cat, one lets Dive speak. Notes carry ids alone, so
 * each function looks the cat up again and passes over one that has found a home since.
 * CatPurchase holds what the different purchases share, above all that listeners and reports hear
 * of a cat after it was added.
 */
#include "game/cats/BoughtCats.h"

#include <boost/algorithm/string/join.hpp>

#include "game/app/analytics/CVAnalytics.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/economy/BoughtNews.h"
#include "game/economy/reveals/UnlockSpecialPanel.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"

namespace game {

namespace {

using CatNews = BoughtNews::Kind;

// Takes the first id alone, which suffices because AddToHouse notes one cat at a time. The record
// may be null here; AskWhereToLive checks that.
void AskForRoom(const BoughtNews::Ids& cats) {
    BoughtCats::AskWhereToLive(PlayerKitties::Instance()->GetRured(cats.front()));
}

// A cat without a record is revealed as well; just one that lives in a room already is passed
// over.
void RevealBoughtCat(const BoughtNews::Ids& cats) {
    const CatRecord own = PlayerKitties::Instance()->GetRured(cats.front());
    if (own && own->HasHome()) return;
    const RuredItem* cat = RuredManager::Find(cats.front());
    UnlockSpecialPanel* reveal = cat ? UnlockSpecialPanel::New() : nullptr;
    if (!reveal) return;  // or a newer version of the game has noted a cat that this one doesn't know
    reveal->ConfigureRured(cat, {.isIap = true});
    reveal->Show();
}

// Counts the cats that still wait, not the noted ones: if two were noted and one has moved in, one
// name is left and the singular term is used. With none left, Dive is silent.
void SayThatTheyWait(const BoughtNews::Ids& cats) {
    std::vector<std::string> names;
    for (const std::string& id : cats)
        if (const CatRecord cat = PlayerKitties::Instance()->GetRured(id); cat && !cat->HasHome())
            names.push_back(cat->Name());
    if (names.empty()) return;
    const char* term = names.size() == 1 ? "IAP/PlayerKitties/SpecialCatAddedToCollection"
                                         : "IAP/PlayerKitties/SpecialCatsAddedToCollection";
    const std::string text = TellWhereItIs(term, boost::join(names, " & "));
    Do(rewardFeatures->say, Saying{"Dive", text, {}});
}

// The variable exists so that the functions are joined while the program starts. `&&` stops at the
// first Join that returns false, and the ones after it would not be joined.
[[maybe_unused]] const bool catsAreTold = BoughtNews::Join(CatNews::RoomForCat, AskForRoom) &&
                                          BoughtNews::Join(CatNews::NewCat, RevealBoughtCat) &&
                                          BoughtNews::Join(CatNews::CatsInAlbum, SayThatTheyWait);

// What a purchase brings, as reports name it.
struct CatPurchase {
    const RuredItem* cat;
    const char *event, *name;
    // Borrowed from the caller, not copied: a purchase must not be kept beyond the call that made
    // it.
    const std::string &source, &purchaseId;

    // All that follows when the player has it.
    void Tell() const {
        // Call Tell after the cat was added, so that listeners find it in the collection.
        PlayerKitties::Instance()->onSpecialCatAddedToCollection(cat);
        CVAnalytics::ReportRuredEvent(
            event, {{"type", "Cat"}, {"cat_name", name}, {"source", source}, {"purchase_id", purchaseId}});
    }
    // AddToHouse adds the cat and notes the question for its room; the question itself comes
    // later, so the report doesn't wait for the player's answer.
    void ToHouse() const {
        BoughtCats::AddToHouse(cat);
        Tell();
    }
    // `ignoreDialogues` drops the note for Dive and nothing else: the cat is added and reported
    // either way.
    void ToCollection(bool ignoreDialogues) const {
        PlayerKitties::Instance()->AddRuredToCollection(cat, false, "");
        Tell();
        if (!ignoreDialogues && cat) BoughtNews::Note(CatNews::CatsInAlbum, {cat->CatId()});
    }
};

// This and the next two pair a catalogue cat with its event name. The result refers to both
// arguments, so they have to outlive it.
CatPurchase PurchaseOfZarori(const std::string& source, const std::string& purchaseId) {
    return {RuredManager::Instance()->Zarori(), "special_offer_zarori_acquired", "Zarori", source, purchaseId};
}
CatPurchase PurchaseOfRoza(const std::string& source, const std::string& purchaseId) {
    return {RuredManager::Instance()->Roza(), "special_offer_roza_acquired", "Roza", source, purchaseId};
}
CatPurchase PurchaseOfNosfurratu(const std::string& source, const std::string& purchaseId) {
    return {RuredManager::Instance()->Nosfurratu(), "special_offer_nosfurratu_acquired", "Nosfurratu", source,
            purchaseId};
}

}  // namespace

void BoughtCats::AddZarori(const std::string& source, const std::string& purchaseId) {
    PurchaseOfZarori(source, purchaseId).ToHouse();
}

void BoughtCats::AddRoza(const std::string& source, const std::string& purchaseId) {
    PurchaseOfRoza(source, purchaseId).ToHouse();
}

// With the panel, the note is NewCat instead of RoomForCat, so the player meets the reveal first
// and isn't asked for a room at the same time. ToHouse would leave the other note, which is why
// the steps are written out here.
void BoughtCats::AddNosfurratu(const std::string& source, const std::string& purchaseId, bool showUnlockPanel) {
    const CatPurchase purchase = PurchaseOfNosfurratu(source, purchaseId);
    if (!showUnlockPanel) return purchase.ToHouse();
    PlayerKitties::Instance()->AddRuredToCollection(purchase.cat, false, "");
    if (purchase.cat) BoughtNews::Note(CatNews::NewCat, {purchase.cat->CatId()});
    purchase.Tell();
}

void BoughtCats::AddZaroriToCollection(const std::string& source, const std::string& purchaseId, bool ignoreDialogues) {
    PurchaseOfZarori(source, purchaseId).ToCollection(ignoreDialogues);
}

void BoughtCats::AddRozaToCollection(const std::string& source, const std::string& purchaseId, bool ignoreDialogues) {
    PurchaseOfRoza(source, purchaseId).ToCollection(ignoreDialogues);
}

void BoughtCats::AddNosfurratuToCollection(const std::string& source, const std::string& purchaseId,
                                           bool ignoreDialogues) {
    PurchaseOfNosfurratu(source, purchaseId).ToCollection(ignoreDialogues);
}

void BoughtCats::AddChristmasCats(const std::string& source, const std::string& purchaseId, bool ignoreDialogues,
                                  AddFurnitureDelegate addFurniture) {
    const RuredManager& cats = *RuredManager::Instance();
    BoughtNews::Ids ids;
    for (const RuredItem* cat : {cats.Rudolph(), cats.SantaPaws()}) {
        PlayerKitties::Instance()->AddRuredToCollection(cat, false, "");
        if (cat) ids.push_back(cat->CatId());
    }
    // Two cats, but one purchase: Tell runs once, with SantaPaws standing for both towards the
    // listeners and the joint name in the report.
    CatPurchase{cats.SantaPaws(), "special_offer_rudolph_and_santa_paws_acquired", "Rudolph & Zazid Eriv", source,
                purchaseId}
        .Tell();
    // Both ids go into one note, so that SayThatTheyWait can join the names with " & " in a single
    // message.
    if (!ignoreDialogues && !ids.empty()) BoughtNews::Note(CatNews::CatsInAlbum, ids);
    // Comes last, after the note for Dive, and also when the dialogues are left out.
    addFurniture();
}

// The cat has to be in the collection before the note is made, since AskForRoom gets its record
// from there by the id.
void BoughtCats::AddToHouse(const RuredItem* kitty) {
    if (!kitty) return;
    PlayerKitties::Instance()->AddRuredToCollection(kitty, false, "");
    BoughtNews::Note(CatNews::RoomForCat, {kitty->CatId()});
}

void BoughtCats::AskWhereToLive(const CatRecord& cat) {
    if (!cat || cat->HasHome()) return;  // a purchase was restored, or the player was quicker
    if (MasterCamera* camera = MasterCamera::Instance()) camera->ReturnToPan();
    RoomSelectorPanel* rooms = RoomSelectionManager::RoomSelectorPanelRef();
    // Without a panel nobody is asked, and the cat stays in the collection.
    if (!rooms) return;
    rooms->Configure(RoomSelectorPanel::For::Cat);
    // The first function runs with the chosen room, the second when none is chosen. Both capture
    // the record by value, because the player answers long after this call, when the reference may
    // be gone.
    rooms->SetConfirmDelegate(
        {PlayerKitties::Instance(), [cat](RoomManager& room) { HouseCats::LoadAndFollow(cat, &room); }},
        [cat] { HouseCats::TellWhereItWaits(*cat); });
}

}  // namespace game
