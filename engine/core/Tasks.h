#pragma once
// Runs all tasks of a world: each goes on in the part of the frame it waited for, in the order of their start.

#include <memory>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/core/Task.h"

namespace engine {

class Component;

class Tasks {
public:
    // Runs the task to its first wait.
    TaskHandle Start(Component& host, Task task);
    // Ends a task. The one that is running this very moment lives to its next wait.
    void Stop(const std::shared_ptr<detail::RunningTask>& task);
    // Ends all tasks of a host.
    void StopAll(Component& host);

    // Goes on with those whose frame, seconds, condition or other task has come.
    void RunDue();
    // Goes on with those that waited for the end of the frame.
    void RunFrameEnd();

    // Whether this frame's end has come: its tasks are running, or have run.
    bool FrameEnded() const;

private:
    using Running = std::shared_ptr<detail::RunningTask>;

    void Resume(const Running& task);
    void End(const Running& task, bool complete);

    std::vector<Running> all;
    uint64_t endedFrame = 0;
};

}  // namespace engine
