#pragma once
// Work that spreads over many frames: a coroutine that waits for frames, seconds, conditions or other tasks.
//
//     Task Greet() {
//         co_await RealSeconds(0.5f);
//         label->SetText("Hello!");
//     }
//     ...
//     StartTask(Greet());          // on any component, which hosts it
//
// Starting a task runs it to its first wait within the call. It ends for good when its host's object is
// switched off or destroyed; disabling only the host component does not end it.

#include <coroutine>
#include <cstdint>
#include <exception>
#include <functional>
#include <memory>
#include <utility>

namespace engine {

namespace detail {
struct RunningTask;
}

// Names a started task, to stop it or wait for it. An ended one stays a valid name.
class TaskHandle {
public:
    TaskHandle() = default;
    bool Running() const;
    // Ends the task. The one that is running this very moment lives to its next wait.
    void Stop();

private:
    friend class Tasks;
    friend struct TaskEndAwaiter;
    explicit TaskHandle(std::weak_ptr<detail::RunningTask> task) : task(std::move(task)) {}
    std::weak_ptr<detail::RunningTask> task;
};

class [[nodiscard]] Task {
public:
    struct promise_type;
    using Coroutine = std::coroutine_handle<promise_type>;

    // Goes back to the task that waits for this one, if any.
    struct Return {
        bool await_ready() noexcept { return false; }
        std::coroutine_handle<> await_suspend(Coroutine ended) noexcept;
        void await_resume() noexcept {}
    };

    struct promise_type {
        detail::RunningTask* running = nullptr;  // the started task that this one belongs to
        std::coroutine_handle<> parent;
        std::exception_ptr failure;

        Task get_return_object() { return Task(Coroutine::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        Return final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { failure = std::current_exception(); }
    };

    Task(Task&& other) noexcept : coroutine(std::exchange(other.coroutine, {})) {}
    Task& operator=(Task&& other) noexcept {
        std::swap(coroutine, other.coroutine);
        return *this;
    }
    ~Task() {
        if (coroutine) coroutine.destroy();
    }

    // `co_await Other();` runs another task as a part of this one.
    bool await_ready() const noexcept { return !coroutine || coroutine.done(); }
    std::coroutine_handle<> await_suspend(Coroutine parent) noexcept {
        coroutine.promise().running = parent.promise().running;
        coroutine.promise().parent = parent;
        return coroutine;
    }
    void await_resume() const {
        if (coroutine && coroutine.promise().failure) std::rethrow_exception(coroutine.promise().failure);
    }

private:
    friend class Tasks;
    explicit Task(Coroutine coroutine) : coroutine(coroutine) {}
    Coroutine coroutine;
};

// What a task waits for. Made by the functions below.
struct Wait {
    enum class For { Frame, FrameEnd, GameTime, RealTime, Condition, TaskEnd };
    For what = For::Frame;
    double until = 0;
    std::function<bool()> condition = {};
    bool over = false;  // nothing to wait for

    bool await_ready() const noexcept { return over; }
    void await_suspend(Task::Coroutine waiting);
    void await_resume() const noexcept {}
};

// Until the next frame.
Wait NextFrame();
// Until this frame was drawn; from then on, until the next one was.
Wait EndOfFrame();
// Seconds of game time, which stands still while a panel pauses the game. At least until the next frame.
Wait GameSeconds(float seconds);
// Seconds of real time. 0 or less goes on at once.
Wait RealSeconds(float seconds);
// Until the condition is true, looked at once a frame. One that is true already goes on at once.
Wait Until(std::function<bool()> condition);

// `co_await handle;` waits for a started task. Should that one be stopped, the waiter ends too.
struct TaskEndAwaiter {
    explicit TaskEndAwaiter(const TaskHandle& handle) : task(handle.task.lock()) {}
    bool await_ready() const noexcept;
    void await_suspend(Task::Coroutine waiting);
    void await_resume() const noexcept {}
    std::shared_ptr<detail::RunningTask> task;
};
inline TaskEndAwaiter operator co_await(const TaskHandle& handle) {
    return TaskEndAwaiter(handle);
}

}  // namespace engine
