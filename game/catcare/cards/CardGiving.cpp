/*
 * Gives the player's cards to cats, inside the panel of the cat collection. Open picks the card
 * and has AssignCardType list the cats for it; choosing one of them decides through
 * RefreshInteractable whether the buttons work. Give then takes the cards away and starts the
 * level bar, which calls ShowNextCard at its end. Two members carry a gift across these callbacks
 * and tasks: `isGiving` locks the buttons until the next card is up, and `giftOnBar` holds the
 * gift only while the bar still has to end it.
 */
#include "game/catcare/cards/CardGiving.h"

#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/catcare/levels/LevelProgress.h"
#include "game/catcare/profile/ProfileCell.h"
#include "game/cats/PlayerKitties.h"
#include "game/events/cards/RuredCardCell.h"
#include "game/events/cards/RuredCardManager.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CardGiving)

namespace {

// The trait that a card of that category is about; none for a card that nobody knows.
std::optional<PlayerKitties::CatTraits> TraitOf(RuredCardCategory category) {
    switch (category) {
        case RuredCardCategory::Interests:
            return PlayerKitties::CatTraits::Interests;
        case RuredCardCategory::Personality:
            return PlayerKitties::CatTraits::Personality;
        case RuredCardCategory::Food:
            return PlayerKitties::CatTraits::FavouriteFood;
        case RuredCardCategory::Unknown:
            break;
    }
    return std::nullopt;
}

}  // namespace

void CardGiving::Open(const RuredCard* card) {
    auto* collection = PanelManager::Find<InventoryCatCollectionPanel>();
    auto* giving = collection ? collection->CardPanel() : nullptr;
    if (!giving) return;
    // The card is set before the collection gets its type, because that type's list of cats
    // depends on it.
    giving->ruredCard = card;
    collection->ConfigureWithType(std::make_shared<AssignCardType>(*giving));
}

// Needs an InventoryCatCollectionPanel among the parents of this object.
InventoryCatCollectionPanel& CardGiving::Collection() const {
    return *Object().GetInParents<InventoryCatCollectionPanel>(true);
}

// --- The card

void CardGiving::SetSelectedRuredCard(const RuredCard* card) {
    ruredCard = card;
    UpdateCard();
    Collection().Refresh();
    // Nobody on the open tab likes it.
    if (!Collection().CurrentInventoryCategoryContainer()->GetCellAtIndex(0)) Collection().SelectFirstSubCategory();
}

// Forgets a gift under way both on opening and on closing, so that one cut short doesn't leave the
// buttons locked.
void CardGiving::ShowCardPanel(bool show) {
    isGiving = false;
    giftOnBar.reset();
    Object().SetActive(show);
    show ? UpdateCard() : ruredCardCell->ClearManagedImages();
}

void CardGiving::UpdateCard() {
    gift->SetActive(ruredCard);
    lastWords->SetActive(false);
    blankCard->Object().SetActive(!ruredCard);
    ruredCard ? ruredCardCell->ConfigureForInventory(*ruredCard, 0) : blankCard->ConfigureBlank();
    assignAllButton->Object().SetActive(true);
    RefreshInteractable();
    if (FtuMode) Collection().LockClose();
}

void CardGiving::OnAssignCard() {
    if (isGiving) return;
    const RuredCardManager::Cards owned = RuredCardManager::Instance()->GetOwnedCards();
    const auto current = std::ranges::find(owned, ruredCard);
    // Goes round in a circle: with cards A, B and C owned, C is followed by A. A card that is not
    // among the owned ones stays selected.
    if (current != owned.end()) ruredCard = current + 1 == owned.end() ? owned.front() : *(current + 1);
    UpdateCard();
    Collection().SelectFirstSubCategory();
    CVAudioManager::Play("CardSlides", "Sounds", {.volume = 0.1f});
}

// --- The cat

CatRecord CardGiving::Receiver() const {
    // The selection only supplies the id; the record that is read and given points is the player's
    // own.
    const CatRecord& chosen = Collection().SelectedRured();
    return chosen ? PlayerKitties::Instance()->GetRured(chosen->catId) : nullptr;
}

void CardGiving::CatSelected() {
    // The gift is taken out of `giftOnBar` as it is handed on, so that choosing yet another cat
    // doesn't end it twice.
    if (giftOnBar && giftOnBar->receiver != Receiver()) StartTask(EndEarly(*std::exchange(giftOnBar, {})));
    RefreshInteractable();
    HighlightTrait();
}

void CardGiving::RefreshInteractable() {
    const CatRecord cat = Receiver();
    // In FtuMode the card need not match the cat, but it must still be owned, and the cat able to
    // level up.
    const bool canGive = !isGiving && ruredCard && RuredCardManager::Instance()->Owned(*ruredCard) && cat &&
                         cat->CanLevelUp() && (FtuMode || RuredCardManager::Matches(*ruredCard, *cat));
    for (const auto& button : {assignButton, assignAllButton}) button->SetInteractable(canGive);
    nextCardButton->SetInteractable(!isGiving && !FtuMode);
    assignButton->SetPulsing(FtuMode && canGive);
}

void CardGiving::HighlightTrait() {
    const CatRecord& cat = Collection().SelectedRured();
    const auto liked = ruredCard ? TraitOf(ruredCard->category) : std::nullopt;
    trait->Object().SetActive(cat && liked);
    if (!cat || !liked) return;
    trait->Configure(Translation::Get(Format("Cats/Trait/{0}/Title", *liked)),
                     PlayerKitties::GetBioDetails(*cat, *liked));
    trait->HighlightCell(true);
}

// --- A gift

void CardGiving::OnAssignAll() {
    if (ruredCard) Give(RuredCardManager::Instance()->GetOwnedCardCount(*ruredCard));
}

void CardGiving::Give(int copies) {
    const CatRecord cat = Receiver();
    // The button stands for all the conditions in RefreshInteractable, so whatever changes one of
    // them has to call that before a gift can be made.
    if (!cat || !assignButton->Interactable()) return;
    game::LevelProgress& bar = *Collection().LevelProgress();
    // Points beyond the next level would be lost.
    const int needed = std::max(bar.PointsForCurrentLevel() - cat->levelXP, 1), level = cat->level;
    const int given = std::min(copies, needed);
    RuredCardManager::Instance()->RemoveCards(RuredCardManager::Cards(static_cast<size_t>(given), ruredCard));
    isGiving = true;
    RefreshInteractable();
    assignAllButton->Object().SetActive(false);
    constexpr float untilCardIsThere = 0.45f;
    bar.Animate(cat->levelXP, given, {this, &CardGiving::ShowNextCard}, untilCardIsThere);
    // `level` was read before the cards went and the bar started, so a higher one now means that
    // this gift brought it.
    giftOnBar = {cat, cat->level > level};
    arriving = StartTask(Arrive(untilCardIsThere));
    animator->SetTrigger("Animate");
    CVAudioManager::Play("Giving Card To Cat", "Sounds");
}

Task CardGiving::Arrive(float wait) {
    co_await RealSeconds(wait);
    particles->Burst({0, 0}, 16);
    assignAllButton->Object().SetActive(true);
    Collection().LevelProgress()->Object().Get<Animator>()->SetTrigger("Animate");
}

Task CardGiving::EndEarly(Gift gift) {
    // Stopped, so that the burst doesn't come for a card that has already gone. The button that
    // Arrive would have shown again comes back with UpdateCard.
    arriving.Stop();
    animator->SetTrigger("Stop");
    // The collection is still turning to the other cat.
    co_await NextFrame();
    // The gift may have ended during that frame, for instance because the panel was closed.
    if (!isGiving) co_return;
    if (!gift.bringsLevel) co_return ShowNextCard();
    CVAudioManager::Play("LevelUp", "Sounds");
    // `isGiving` stays true while `giftOnBar` is empty, which is the state in which OnEnabled goes
    // on to the next card.
    Collection().CelebrateLevel(gift.receiver);
}

void CardGiving::OnEnabled() {
    // A gift that was covered is ended by the bar, if that still shows it.
    if (isGiving && !giftOnBar) StartTask(GoOn());
}

Task CardGiving::GoOn() {
    co_await NextFrame();
    // Asked again, as something else may have ended the gift during the frame.
    if (isGiving) ShowNextCard();
}

// Reached from the bar, from EndEarly and from GoOn. `giftOnBar` is emptied before the first
// return, so that a gift left waiting there can still be taken up by OnEnabled.
void CardGiving::ShowNextCard() {
    giftOnBar.reset();
    if (Collection().IsGoing()) return;  // for the new level, and as it is
    const RuredCardManager& cards = *RuredCardManager::Instance();
    if (!cards.PlayerHasCards()) {
        StartTask(EndWithLastCard());
        return;
    }
    // Has to come before UpdateCard, which sets the buttons by it.
    isGiving = false;
    // The same card stays while copies of it are left; otherwise a random owned one follows, and
    // the list of cats is made anew for it.
    if (ruredCard && cards.Owned(*ruredCard)) return UpdateCard();
    SetSelectedRuredCard(&cards.GetRandomPlayerCard());
}

// ShowNextCard leaves `isGiving` set on this way, so the buttons remain locked while the words are
// read.
Task CardGiving::EndWithLastCard() {
    constexpr float toBeRead = 5;
    // The story has words of its own. And who looked at a profile meanwhile has read these.
    if (!FtuMode && !lastWords->ActiveSelf()) {
        gift->SetActive(false);
        lastWords->SetActive(true);
        particles->Burst({0, 0}, 16);
        CVAudioManager::Play("LevelSparkle", "Sounds");
        co_await RealSeconds(toBeRead);
    }
    ruredCard = nullptr;
    PanelManager::Instance()->HidePanel("InventoryPanel");
    Collection().Hide();
}

// --- Who is listed

std::vector<CollectionType::Tab> AssignCardType::Tabs() const {
    std::vector<Tab> tabs = CollectionType::Tabs();
    // This tab has no rarity, which CatsOn takes to mean the player's whole collection.
    tabs.insert(tabs.begin(), {"RarityBadges/Icon_AllCats", {}});
    return tabs;
}

std::vector<CatRecord> AssignCardType::CatsOn(const Tab& tab) const {
    const RuredCard* card = giving->SelectedRuredCard();
    PlayerKitties& player = *PlayerKitties::Instance();
    if (!card) return {};
    // In FtuMode the tab and the card's category don't matter: the list holds the one cat from
    // Dive, or nobody.
    if (giving->FtuMode) return player.Dive() ? std::vector{player.Dive()} : std::vector<CatRecord>();
    std::vector<CatRecord> cats = tab.rarity ? CollectionType::CatsOn(tab) : player.CatCollection();
    // Who was handed over gets none.
    std::erase_if(cats, [](const CatRecord& cat) { return IsOnVisitingQuest(*cat); });
    return RuredCardManager::FilteredList(*card, std::move(cats));
}

}  // namespace game
