#pragma once

#include <functional>

#include "engine/core/PerRun.h"

namespace game::Utils {

class Connectivity {
public:
    // Whether the device is in any network. That a server answers is another question.
    static bool HasInternetAccess();
    // Answers in place of the device, for tests.
    static inline engine::PerRun<std::function<bool()>> answer;
};

}  // namespace game::Utils
