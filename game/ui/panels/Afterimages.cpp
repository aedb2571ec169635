/*
 * Keeps a record for each screen of when it was switched on, whether it was seen and how it looked
 * when covered, and a list of pictures that stand in for screens. Appear begins the record, Cover
 * adds the look, and Leave drops it. Before that, Leave decides whether the next screen's picture
 * comes up behind, or the last look of this one or a single part of it stays for a moment.
 * LetFollow, KeepAwayBelow and LeaveStanding only store notes for Leave, so they must be called
 * before it.
 */
#include "game/ui/panels/Afterimages.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "engine/Engine.h"
#include "engine/animation/Animator.h"
#include "engine/core/Time.h"
#include "game/ui/panels/OverHouse.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(Afterimages)

namespace {

// What is on its way out, such as the card of a place on the map. None if nothing is.
const SceneObject* FindClosingPart(const Panel& panel) {
    for (Animator* animator : panel.Object().GetAllInChildren<Animator>())
        if (animator->State() == "Closing" || animator->Parameter("Close") > 0) return &animator->Object();
    return nullptr;
}

}  // namespace

// The pointer leads into the vector, so it holds only until Appear adds a record or Forget removes
// one.
Afterimages::Screen* Afterimages::Find(const Panel& panel) {
    const auto found = std::ranges::find(screens, &panel, [](const Screen& screen) { return screen.panel.Get(); });
    return found == screens.end() ? nullptr : &*found;
}

Afterimage* Afterimages::ImageOf(const Panel& panel) const {
    for (const Ref<Afterimage>& image : images)
        if (image && !image->Object().Going() && image->Of() == &panel) return image.Get();
    return nullptr;
}

void Afterimages::Appear(Panel& panel) {
    // The loop below uses each image unchecked, so those that have vanished must be dropped first.
    std::erase(images, nullptr);
    Screen* known = Find(panel);
    (known ? *known : screens.emplace_back(Screen{&panel})).since = Time::Frame();
    SceneObject* below = &panel.Object();
    const bool isOverHouse = below->Get<OverHouse>();
    for (const Ref<Afterimage>& image : images) {
        // The newcomer's own picture vanishes by itself in its OnFrame, once the screen is active.
        if (image->Of() == &panel && image->IsComing()) continue;
        // What it is a part of is still there itself, and may lie above the newcomer.
        if (image->Of() && image->Of()->IsGoing() && image->Of()->Object().ActiveInHierarchy()) {
            image->Object().Destroy();
            continue;
        }
        // Either way each image ends up above the one before it, so the list stays in the order of
        // the screen, the lowest first.
        if (isOverHouse) {
            image->PutInFrontOf(*below);
            below = &image->Object();
        } else {
            image->PutBehind(panel);
        }
        // Starts the fade at once, also for a part that Keep told to wait longer.
        image->Stay();
    }
}

Afterimages::Screen* Afterimages::FindSeen(const Panel& panel) {
    Screen* screen = Find(panel);
    // What came and is covered after the same frame was never drawn.
    return screen && panel.Object().ActiveInHierarchy() && screen->since != Time::Frame() ? screen : nullptr;
}

void Afterimages::Cover(Panel& panel) {
    Screen* screen = FindSeen(panel);
    if (!screen) return;
    // Set before the picture is taken, so a screen counts as seen even where none can be had.
    screen->wasSeen = true;
    const std::optional<Afterimage::Look> look = Afterimage::LookOf(panel);
    if (!look) return;
    screen->look = look;
    // It has long gone when the screen comes back.
    if (const SceneObject* closing = FindClosingPart(panel))
        screen->look = {*Engine::Current().interface.TakeStill(panel.Object(), closing)};
    ForgetOldLooks();
    // Shown with the closing part still in it; only the look stored for later lacks that.
    images.emplace_back(&Afterimage::Create(panel, *look))->Stay();
}

void Afterimages::ShowLastLook(Panel& panel) {
    if (const std::optional<Afterimage::Look> look = Afterimage::LastLookOf(panel))
        images.emplace_back(&Afterimage::Create(panel, *look))->Stay();
}

void Afterimages::Replace(Panel& panel) {
    ShowLastLook(panel);
    panel.HideComplete();
}

void Afterimages::Forget(const Panel& panel) {
    std::erase_if(screens, [&](const Screen& screen) { return !screen.panel || screen.panel == &panel; });
}

// Each is as large as the screen. Further down, the house is seen for a moment.
void Afterimages::ForgetOldLooks() {
    // Counted from the latest record back: of six looks the first two go, but their records stay,
    // and with them wasSeen.
    constexpr int mostKept = 4;
    int kept = 0;
    for (Screen& screen : screens | std::views::reverse)
        if (screen.look && ++kept > mostKept) screen.look.reset();
}

void Afterimages::LetFollow(Panel& panel) {
    PanelManager::Instance()->Object().Get<Afterimages>()->followed = &panel;
}

void Afterimages::KeepAwayBelow(Panel& panel) {
    PanelManager::Instance()->Object().Get<Afterimages>()->closesAlone = &panel;
}

void Afterimages::LeaveStanding(SceneObject& part) {
    PanelManager::Instance()->Object().Get<Afterimages>()->standing = &part;
}

void Afterimages::OpenAgain(const Panel& panel) {
    // Without a record WasSeen is false, so Leave doesn't take the screen for one that comes back
    // and shows no old picture of it.
    PanelManager::Instance()->Object().Get<Afterimages>()->Forget(panel);
}

void Afterimages::Leave(Panel& panel, Panel* next) {
    // One that is switched on already can be seen by itself and needs no picture.
    if (next && next->Object().ActiveInHierarchy()) next = nullptr;
    if (Afterimage* own = ImageOf(panel)) own->GiveUp();
    // Returns before any picture is made, neither of this panel nor of the one below.
    if (closesAlone == &panel) {
        closesAlone = gaveWay = nullptr;
        return Forget(panel);
    }
    const bool isSeen = panel.Object().ActiveInHierarchy() && !panel.Object().Going();
    const bool comesBack = next && WasSeen(*next) && followed != &panel;
    const bool isFollowed = (next && !next->Object().Get<OverHouse>()) || followed == &panel;
    // A popup above a screen that was seen doesn't give way, as that screen comes back. After
    // LetFollow the same popup does: comesBack is false then and isFollowed true.
    const bool givesWay = isSeen && isFollowed && !comesBack;
    if (followed == &panel) followed = nullptr;
    const SceneObject* part = standing && standing->IsUnder(panel.Object()) ? standing.Get() : nullptr;
    if (part) standing = nullptr;
    gaveWay = givesWay && !part ? &panel : nullptr;
    // FindSeen needs the panel's record, so this has to happen before Forget.
    if (gaveWay && FindSeen(panel)) ShowLastLook(panel);
    if (givesWay && part) Keep(panel, *part);
    Forget(panel);
    if (isSeen && comesBack) ShowBehind(panel, *next);
}

void Afterimages::Keep(Panel& panel, const SceneObject& part) {
    // In seconds. If a screen appears sooner, Appear calls Stay again without a wait.
    constexpr float longest = 1;
    if (const std::optional<Still> still = Engine::Current().interface.TakeStill(part))
        images.emplace_back(&Afterimage::Create(panel, {*still}))->Stay(longest);
}

void Afterimages::ShowBehind(Panel& panel, Panel& next) {
    // There is a record for certain: Leave has asked WasSeen, and Forget dropped only the other
    // panel's. Its look may be missing, if it was one of the old ones or no picture could be
    // taken.
    const Screen* screen = Find(next);
    if (!screen->look) return;
    const Picture& picture = screen->look->still.picture;
    const Vector2 size = Engine::Current().screen.Size();
    if (Vector2(picture.Width(), picture.Height()) != size) return;  // the window had another one
    // A picture still fading since its screen was covered is used again and goes on from its
    // present opacity. A new one begins at 0.
    Afterimage* image = ImageOf(next);
    if (!image) image = images.emplace_back(&Afterimage::Create(next, *screen->look, 0)).Get();
    // Has to come before Come, which looks at the screen in front.
    image->PutBehind(panel);
    image->Come();
}

bool Afterimages::WasSeen(const Panel& panel) const {
    // Only Cover sets wasSeen, so a screen that nothing has covered yet doesn't count.
    return std::ranges::any_of(screens, [&](const Screen& screen) { return screen.panel == &panel && screen.wasSeen; });
}

}  // namespace game
