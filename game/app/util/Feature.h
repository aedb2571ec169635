#pragma once
// A feature fills in functions that those below it call. What nobody has filled in yet does nothing.

#include <functional>
#include <type_traits>
#include <utility>

namespace game {

// The answer of a feature, or what holds without it.
template <class Answer>
Answer Ask(const std::function<Answer()>& feature, std::type_identity_t<Answer> without) {
    return feature ? feature() : without;
}

template <class Result, class... Args>
void Do(const std::function<Result(Args...)>& action, std::type_identity_t<Args>... args) {
    if (action) action(std::forward<Args>(args)...);
}

}  // namespace game
