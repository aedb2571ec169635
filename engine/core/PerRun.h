#pragma once
// A static value that lasts for one run of the game. When a test quits the game and starts it again
// within one process, the second run finds it as new.

#include <functional>
#include <vector>

namespace engine {

// Makes every PerRun value new. Called between two runs, when no scene object is left.
void ForgetLastRun();

template <class T>
class PerRun {
public:
    PerRun();

    T& operator*() { return value; }
    T* operator->() { return &value; }

private:
    T value{};
};

namespace detail {
std::vector<std::function<void()>>& ResetsBetweenRuns();
}

template <class T>
PerRun<T>::PerRun() {
    detail::ResetsBetweenRuns().push_back([this] { value = T{}; });
}

}  // namespace engine
