#include "game/story/VainRuns.h"

#include "engine/Engine.h"
#include "engine/core/PerRun.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/netclient/transport/CVLog.h"
#include "game/story/LessonTries.h"
#include "game/story/StoryMomentManager.h"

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
    const StoryMoment* lesson = nullptr;
    for (LessonTries tries;; co_await NextFrame())
        for (const Touch& touch : Engine::Current().input.Touches()) {
            if (touch.phase != Touch::Phase::Began) continue;
            const StoryMoment* now = LessonThatNeedsTouch();
            if (std::exchange(lesson, now) != now) tries = {};
            if (!lesson) continue;
            tries.Note(touch.position);
            // At once, since the game may be killed at any time. Should the step end after all, nobody asks any more.
            if (tries.Count() >= most) NoteVainRun();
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
