#include "game/exploration/trips/ExplorationPanel.h"

#include "engine/animation/Animator.h"
#include "engine/animation/Tweens.h"
#include "engine/animation/WidgetTweens.h"
#include "engine/content/Templates.h"
#include "engine/interface/ScrollView.h"
#include "engine/paint/RichText.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/CatPictures.h"
#include "game/cats/appearance/CatModels.h"
#include "game/cats/behaviour/CatSounds.h"
#include "game/economy/rewards/BaseReward.h"
#include "game/exploration/ExplorationRewards.h"
#include "game/exploration/LocationItem.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/Afterimages.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/rewards/ParticleStorms.h"
#include "game/ui/widgets/PlaySound.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ExplorationPanel)

namespace {

// Where a card lies: counted from the middle of the screen, to the right and up.
struct CardPlace {
    Vector2 at{0, 0};
    float turn = 0, scale = 1;
};

// They lie on both sides of the cat: up to four in an arc, up to six closer together. Where there are more, the row
// goes on at the right.
CardPlace PlaceOfCard(size_t index, size_t count, float screenWidth) {
    constexpr float widest = 1230, lean = 0.018f;
    constexpr size_t few = 4, onScreen = 6;
    const size_t left = std::min(count, count > few ? onScreen : few) / 2;
    const bool isLeft = index < left;
    const size_t fromCat = isLeft ? left - 1 - index : index - left;
    const float side = isLeft ? -1.f : 1.f;
    const bool narrow = screenWidth < widest;
    if (count > few) {
        constexpr Vector2 places[] = {{298, 178}, {494, 120}, {400, -72}};
        constexpr float pitch = 196;
        Vector2 at = places[std::min(fromCat, std::size(places) - 1)];
        if (fromCat >= std::size(places)) at = places[1] + Vector2(pitch * static_cast<float>(fromCat - 2), 0);
        const float smaller = narrow ? 0.9f : 1;
        return {{side * at.x * smaller, at.y}, -side * lean * at.x / 2, 0.88f * smaller};
    }
    constexpr float inner = 303, outer = 505, narrowInner = 280, narrowOuter = 440, narrowScale = 0.86f;
    const float first = narrow ? narrowInner : inner, second = narrow ? narrowOuter : outer;
    const float away = fromCat == 0 ? first : second;
    const float up = narrow ? (fromCat == 0 ? 50.f : -120.f) : 170 - 0.00082f * away * away;
    return {{side * away, up}, -side * lean * away, narrow ? narrowScale : 1};
}

}  // namespace

void ExplorationPanel::Configure(const LocationItem& location, const CatRecord& kitty, Finds finds) {
    CVLog::LogFormat("ExplorationPanel configuring. Has location? {0}. Has Rured? {1}", true, kitty != nullptr);
    rured = kitty;
    from = &location;
    rewards = std::move(finds);
    std::erase(rewards, nullptr);
    description->SetText(
        Format(Translation::Get("Panels/ExplorationPanel/Description"), kitty->Name(), location.NameText()));
    Show();
}

void ExplorationPanel::OnShow() {
    if (HasChallengeItem()) MakeRoomForDialogues();
}

bool ExplorationPanel::HasChallengeItem() const {
    return std::ranges::any_of(
        rewards, [](const auto& find) { return find->GetRewardType() == PlayerReward::Reward::ChallengeItem; });
}

// What is said about it must lie above.
void ExplorationPanel::MakeRoomForDialogues() {
    const Component* dialogue = PanelManager::Instance()->GetPanel("DialoguePanel");
    if (!dialogue) return;
    Object().SetParent(dialogue->Object().Parent(), false);
    Object().SetSiblingIndex(dialogue->Object().SiblingIndex());
}

// --- It opens, also anew when what covered it has gone

void ExplorationPanel::OnEnabled() {
    if (!rured) return;
    // What somebody else has brought is still on its way to purses that this covers.
    if (ParticleStorms* storms = ParticleStorms::Instance()) storms->GoBehindScreens();
    doneButton->Object().Parent()->SetActive(false);
    FillItems();
    presenting = StartTask(Present());
}

void ExplorationPanel::OnFrame() {
    if (!knownWidth.HasChanged(*Object().Get<Box>())) return;
    ShowAll();
    PlaceCells();
}

void ExplorationPanel::FillItems() {
    for (const auto& find : rewards) {
        auto& cell = Templates::Make<ExplorationCell>(explorationCellPrefab, contentTarget.Get());
        cell.Configure(*find);
        cell.Object().SetActive(false);
        // Its rays lie behind the other cards.
        if (find->GetRewardType() == PlayerReward::Reward::Cat) cell.Object().SetAsFirstSibling();
        cells.emplace_back(&cell);
    }
}

void ExplorationPanel::PlaceCells() {
    const float width = Object().Get<Box>()->Size().x;
    float right = width / 2;
    for (size_t i = 0; i < cells.size(); ++i) {
        const CardPlace place = PlaceOfCard(i, cells.size(), width);
        SceneObject& card = cells[i]->Object();
        card.Get<Box>()->SetPosition(place.at);
        card.SetLocalRotation(FromEuler({0, 0, place.turn}));
        card.SetLocalScale(Vector3(place.scale));
        right = std::max(right, place.at.x + card.Get<Box>()->Size().x * 0.6f);
    }
    // The first card stays where it is, however long the row becomes.
    contentTarget->Get<Box>()->SetWidth(width);
    itemScrollRect->Content()->SetWidth(width / 2 + right);
    itemScrollRect->SetHorizontalPosition(0);
}

void ExplorationPanel::ShowCat() {
    constexpr float left = 8;
    if (const SpriteRef picture = CatModels::PictureInPose(*rured, "paws up + eyes smiling + head aside", left))
        catImage->SetSprite(SpriteWrapper(picture, LoadOrigins::Texture));
    else
        catImage->SetSprite(GetParameterWrapper(rured, inFull, SpriteManager::TransparentSprite()));
}

Task ExplorationPanel::Present() {
    constexpr float untilOpen = 0.45f, untilCards = 0.35f, betweenCards = 0.18f, untilButton = 0.4f;
    // Who came home at the same time may cover this at once.
    co_await NextFrame();
    if (!std::exchange(isSeen, true)) Greet();
    ShowCat();
    PlaceCells();
    co_await RealSeconds(untilOpen);
    PlaySound("Sounds/ChestOpen");
    co_await RealSeconds(untilCards);
    // Cats come last.
    std::vector<size_t> order(cells.size());
    for (size_t i = 0; i < order.size(); ++i) order[i] = i;
    const auto isCat = [&](size_t i) { return rewards[i]->GetRewardType() == PlayerReward::Reward::Cat; };
    std::ranges::stable_partition(order, std::not_fn(isCat));
    for (size_t i = 0; i < order.size(); ++i) {
        ThrowOut(*cells[order[i]]);
        PlaySound(isCat(order[i]) ? "Sounds/LevelSparkle" : "Sounds/CardSlide" + std::to_string(i % 3 + 1));
        if (isCat(order[i])) cells[order[i]]->Celebrate();
        co_await RealSeconds(betweenCards);
    }
    co_await RealSeconds(untilButton);
    ShowDoneButton();
}

// The player sees the cat for the first time.
void ExplorationPanel::Greet() const {
    Meow(*rured);
    // The story speaks of the cat that he sees.
    if (HasChallengeItem()) GiveStoryCue("FoundChallengeItem");
}

// Out of the suitcase, and a little too large at first.
void ExplorationPanel::ThrowOut(ExplorationCell& cell) const {
    constexpr float flight = 0.34f, small = 0.2f;
    const Vector2 suitcase(0, -60);
    SceneObject& card = cell.Object();
    Box& box = *card.Get<Box>();
    const Vector2 place = box.Position();
    const Vector3 size = card.LocalScale();
    box.SetPosition(suitcase);
    card.SetLocalScale(size * small);
    card.SetActive(true);
    MoveTo(box, place, flight).Ease(Ease::OutQuad).InRealTime();
    ScaleTo(card, size, flight).Ease(Ease::OutBack).InRealTime();
}

void ExplorationPanel::ShowDoneButton() {
    doneButton->Object().Parent()->SetActive(true);
    doneButton->SetPulsing(true);
}

void ExplorationPanel::ShowAll() {
    if (!presenting.Running()) return;
    presenting.Stop();
    PlaceCells();
    if (!catImage->Shown()) ShowCat();
    for (const Ref<ExplorationCell>& cell : cells) {
        Tweens::Finish(cell->Object());
        Tweens::Finish(*cell->Object().Get<Box>());
        cell->Object().SetActive(true);
    }
    PlaceCells();
    Object().Get<Animator>()->SetTrigger("ShowAll");
    ShowDoneButton();
}

void ExplorationPanel::OnDisabled() {
    for (const Ref<ExplorationCell>& cell : std::exchange(cells, {}))
        if (cell) cell->Object().Destroy();
    if (catImage) catImage->SetSpriteAsTransparent();
}

// --- It closes

void ExplorationPanel::OnDone() {
    Collect();
    // The next suitcase hops onto the same stage, once the player has seen the finds set out.
    Afterimages::LeaveStanding(*sky);
    Hide();
}

void ExplorationPanel::Collect() {
    // Whoever closes it early sees no more cards come: their finds are given now.
    presenting.Stop();
    const Finds finds = std::exchange(rewards, {});
    for (const auto& find : ExplorationRewards::HatsFirst(finds)) {
        const auto i = static_cast<size_t>(std::ranges::find(finds, find) - finds.begin());
        const ExplorationCell* card = i < cells.size() ? cells[i].Get() : nullptr;
        find->ApplyWithParticles(card ? card->Object().Position() : Object().Position());
    }
}

void ExplorationPanel::OnHide() {
    Collect();
    Object().Destroy();
}

}  // namespace game
