#include "game/story/VainRuns.h"

#include "engine/Engine.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/netclient/transport/CVLog.h"
#include "game/story/StoryMomentManager.h"
#include "game/story/hands/PawManager.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

namespace {

constexpr StoryChannel whereLessonsAre[] = {StoryChannel::Main, StoryChannel::AnyTime};

// It goes with the house from device to device, as the steps that are done do: there the lesson can't go on, either.
std::string KeyOfVainRuns(const StoryMoment& step) {
    return "Story_Moment_VainRuns_" + step.MomentId();
}

// The one that keeps the player from doing as he likes, and should go on when he touches the right thing.
const StoryMoment* LessonThatNeedsTouch() {
    // The first steps give the cats and coins that later ones need.
    if (PlayerLevel::InstanceIsNull() || PlayerLevel::Now() < 2) return nullptr;
    for (const StoryChannel channel : whereLessonsAre) {
        const StoryMoment* step = StoryMomentManager::Instance()->CurrentMoment(channel);
        if (step && step->GoesOn() && step->OnStateInitialise.Has("lockFurnitureEditing"))
            return step->TakesTime() ? nullptr : step;
    }
    return nullptr;
}

// Whether an X leads back to the story from where the player is, such as the shop for gems.
bool IsElsewhere() {
    const auto isWayOut = [](const SceneObject* found) {
        const auto* x = found->Get<RuredButton>();
        return x && found->ActiveInHierarchy() && x->Interactable();
    };
    const PanelManager* panels = PanelManager::Instance();
    return panels && std::ranges::any_of(panels->ActivePanels(), [&](const Ref<Panel>& panel) {
               return panel && (std::ranges::any_of(panel->Object().FindByEnd("CloseButton"), isWayOut) ||
                                std::ranges::any_of(panel->Object().FindByEnd("Close"), isWayOut));
           });
}

// Whoever plays beside a paw has still to try what it shows.
bool MightLeadOn(const Touch& touch) {
    if (touch.phase != Touch::Phase::Began || IsElsewhere()) return false;
    const PawManager* paws = PawManager::Instance();
    const TutorialHand* hand = paws ? paws->PointingHand() : nullptr;
    const std::vector<Vector2> way = hand ? hand->Way() : std::vector<Vector2>();
    const float near = Engine::Current().screen.Size().y / 8;
    return way.empty() || glm::distance(way.front(), touch.position) < near;
}

}  // namespace

void NoteVainRun() {
    static PerRun<Ref<StoryMomentManager>> noted;  // once for each house that was loaded
    const StoryMoment* lesson = LessonThatNeedsTouch();
    if (!lesson || *noted) return;
    *noted = StoryMomentManager::Instance();
    const std::string key = KeyOfVainRuns(*lesson);
    CVPlayerPrefs::SetInt(key, CVPlayerPrefs::GetInt(key) + 1);
}

Task WatchForVainRuns() {
    constexpr int most = 30;
    constexpr double secondsOfTry = 1.5;  // somebody who taps all over the screen tries no more than others
    const StoryMoment* lesson = nullptr;
    double lastTry = 0;
    for (int tries = 0;; co_await NextFrame()) {
        const bool pauses = Time::Real() - lastTry < secondsOfTry;
        if (pauses || std::ranges::none_of(Engine::Current().input.Touches(), MightLeadOn)) continue;
        lastTry = Time::Real();
        const StoryMoment* now = LessonThatNeedsTouch();
        if (std::exchange(lesson, now) != now) tries = 0;
        // At once, since the game may be killed at any time. Should the step end after all, nobody asks any more.
        if (++tries >= most) NoteVainRun();
    }
}

void PassOverVainSteps() {
    constexpr int patience = 2;  // runs
    for (const StoryChannel channel : whereLessonsAre) {
        StoryMomentGroup* group = StoryMomentManager::Instance()->CurrentGroup(channel);
        const StoryMoment* step = group ? group->GetCurrentMoment() : nullptr;
        if (!step || CVPlayerPrefs::GetInt(KeyOfVainRuns(*step)) < patience) continue;
        CVLog::LogError("Nobody gets out of " + step->MomentId() + ", so the story goes on behind it");
        group->MarkMomentComplete(*step);
        step->OnStateComplete.Apply(*step);  // some locks outlive the house
    }
}

}  // namespace game
