#pragma once

namespace game::Utils {

class Connectivity {
public:
    // Whether the device is in any network. That a server answers is another question.
    static bool HasInternetAccess();
};

}  // namespace game::Utils
