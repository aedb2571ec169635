#pragma once
// A static value that lasts for one run of the game. When a test quits the game and starts it again
// within one process, the second run finds it as new.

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
// Plain, since the compiler makes one for each of hundreds of types.
struct ResetBetweenRuns {
    void* value;
    void (*makeNew)(void* value);
};
std::vector<ResetBetweenRuns>& ResetsBetweenRuns();
}  // namespace detail

template <class T>
PerRun<T>::PerRun() {
    detail::ResetsBetweenRuns().push_back({&value, [](void* old) { *static_cast<T*>(old) = T{}; }});
}

}  // namespace engine
