/*
 * Drives the coroutines of started tasks from one list, frame by frame. Start adds a record and
 * runs the code through Resume to its first wait; the awaiters write into that record what to wait
 * for and which coroutine goes on afterwards. RunDue and RunFrameEnd pick the records whose turn
 * has come, and End destroys a coroutine and then resumes or stops the tasks that waited for it.
 * Frame waits compare frame numbers, so Time::Advance has to come before RunDue.
 */
#include "engine/core/Tasks.h"

#include <algorithm>

#include "engine/core/Component.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"

namespace engine {

// One started task, with the tasks that run as parts of it.
struct detail::RunningTask : std::enable_shared_from_this<RunningTask> {
    RunningTask(Tasks& runner, Component& host, Task task) : runner(runner), host(host), task(std::move(task)) {}

    Tasks& runner;
    Component& host;  // ends its tasks before it goes
    Task task;
    std::coroutine_handle<> next;  // where it goes on
    Wait wait;
    uint64_t waitingSince = 0;                          // frame
    std::vector<std::shared_ptr<RunningTask>> waiters;  // tasks that wait for the end of this one
    bool active = false;                                // its code is running this very moment
    bool stopped = false;                               // ends at its next wait
    bool ended = false;

    bool Due() const {
        switch (wait.what) {
            case Wait::For::Frame:
                return Time::Frame() > waitingSince;
            case Wait::For::GameTime:
                // The frame check makes GameSeconds(0) wait for the next frame, although its time
                // has come already.
                return Time::Frame() > waitingSince && Time::Game() >= wait.until;
            case Wait::For::RealTime:
                return Time::Real() >= wait.until;
            case Wait::For::Condition:
                return wait.condition();
            case Wait::For::FrameEnd:
            case Wait::For::TaskEnd:
                // RunFrameEnd and End resume these two, so RunDue must pass them over.
                return false;
        }
        return false;
    }
};

std::coroutine_handle<> Task::Return::await_suspend(Coroutine ended) noexcept {
    // A part that ends hands control straight to its parent, whose await_resume rethrows a
    // failure. The outermost task has no parent; the no-op coroutine lets resume() return to
    // Tasks::Resume.
    if (std::coroutine_handle<> parent = ended.promise().parent) return parent;
    return std::noop_coroutine();
}

bool TaskHandle::Running() const {
    auto running = task.lock();
    return running && !running->ended && !running->stopped;
}

void TaskHandle::Stop() {
    if (auto running = task.lock()) running->runner.Stop(running);
}

void Wait::await_suspend(Task::Coroutine waiting) {
    detail::RunningTask& task = *waiting.promise().running;
    // The waiting coroutine may be a part deep inside the started task. Resuming the outermost one
    // instead would go on at the wrong place.
    task.next = waiting;
    task.waitingSince = Time::Frame();
    // At a frame's end, the end to wait for is the next one's.
    if (what == For::FrameEnd && task.runner.FrameEnded()) ++task.waitingSince;
    task.wait = std::move(*this);
}

bool TaskEndAwaiter::await_ready() const noexcept {
    // A task that has ended already, even by being stopped, doesn't hold up the one that asks and
    // doesn't end it.
    return !task || task->ended;
}

void TaskEndAwaiter::await_suspend(Task::Coroutine waiting) {
    detail::RunningTask& waiter = *waiting.promise().running;
    waiter.next = waiting;
    waiter.wait = {Wait::For::TaskEnd};
    task->waiters.push_back(waiter.shared_from_this());
}

Wait NextFrame() {
    return {Wait::For::Frame};
}
Wait EndOfFrame() {
    return {Wait::For::FrameEnd};
}
Wait GameSeconds(float seconds) {
    return {Wait::For::GameTime, Time::Game() + seconds};
}
Wait RealSeconds(float seconds) {
    return {Wait::For::RealTime, Time::Real() + seconds, {}, seconds <= 0};
}
Wait Until(std::function<bool()> condition) {
    bool already = condition();
    return {Wait::For::Condition, 0, std::move(condition), already};
}

TaskHandle Tasks::Start(Component& host, Task task) {
    if (!host.Object().ActiveInHierarchy()) {
        Log::Error("A task was not started: '" + host.Object().name + "', which was to host it, is switched off");
        return {};
    }
    auto running = std::make_shared<detail::RunningTask>(*this, host, std::move(task));
    // Must be set before the first resume, because the awaiters reach the record through this
    // pointer.
    running->task.coroutine.promise().running = running.get();
    running->next = running->task.coroutine;
    all.push_back(running);
    Resume(running);
    return TaskHandle(running);
}

void Tasks::Stop(const Running& task) {
    task->stopped = true;
    // A coroutine must not be destroyed while its code runs, so an active task is only marked, and
    // Resume ends it once control is back.
    if (!task->active) End(task, false);
}

void Tasks::StopAll(Component& host) {
    for (size_t i = 0; i < all.size(); ++i)
        if (Running task = all[i]; &task->host == &host && !task->ended) Stop(task);
}

bool Tasks::FrameEnded() const {
    return endedFrame == Time::Frame();
}

void Tasks::RunDue() {
    std::erase_if(all, [](const Running& task) { return task->ended; });
    // Those that start meanwhile have had their turn.
    for (size_t i = 0, count = all.size(); i < count; ++i) {
        // The copy keeps the record alive and the reference in Resume valid when a task started
        // meanwhile makes the vector grow.
        Running task = all[i];
        if (!task->ended && !task->active && task->Due()) Resume(task);
    }
}

void Tasks::RunFrameEnd() {
    endedFrame = Time::Frame();
    for (size_t i = 0, count = all.size(); i < count; ++i) {
        Running task = all[i];
        bool waits = !task->ended && !task->active && task->wait.what == Wait::For::FrameEnd;
        // A wait begun at the end of frame 7 carries 8, so this pass skips it and the one in frame
        // 8 resumes it.
        if (waits && task->waitingSince <= Time::Frame()) Resume(task);
    }
}

void Tasks::Resume(const Running& task) {
    task->active = true;
    task->next.resume();
    task->active = false;
    // Checked before the stop mark: a task that was stopped while running but reached its end
    // without another wait counts as complete, and its waiters go on.
    if (task->task.coroutine.done()) return End(task, true);
    if (task->stopped) End(task, false);
}

void Tasks::End(const Running& task, bool complete) {
    if (task->ended) return;
    // Set before anything is destroyed, so a Stop that comes from a destructor in the coroutine
    // returns at the check above.
    task->ended = true;
    if (std::exception_ptr failure = task->task.coroutine.promise().failure) {
        // Tasks that wait for a failed one are stopped, not resumed.
        complete = false;
        try {
            std::rethrow_exception(failure);
        } catch (const std::exception& error) {
            Log::Error("A task of '" + task->host.Object().name + "' failed: " + error.what());
        }
    }
    std::vector<Running> waiters = std::exchange(task->waiters, {});
    // Ends what its code holds, in the order in which a function would.
    Task gone = std::move(task->task);
    for (const Running& waiter : waiters) {
        if (waiter->ended) continue;
        complete ? Resume(waiter) : Stop(waiter);
    }
}

}  // namespace engine
