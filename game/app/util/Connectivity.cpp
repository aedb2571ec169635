/*
 * Goes through the device's network interfaces until one is up, running and not the loopback,
 * unless a function in `answer` replies instead.
 */
#include "game/app/util/Connectivity.h"

#include <ifaddrs.h>
#include <net/if.h>

#include <memory>

namespace game::Utils {

bool Connectivity::HasInternetAccess() {
    if (*answer) return (*answer)();
    ifaddrs* list = nullptr;
    if (getifaddrs(&list) != 0) return true;  // nobody knows
    // Frees the list on each way out, also the early return in the loop.
    const std::unique_ptr<ifaddrs, decltype(&freeifaddrs)> owner(list, freeifaddrs);
    for (const ifaddrs* at = list; at; at = at->ifa_next) {
        const bool connected = (at->ifa_flags & IFF_UP) && (at->ifa_flags & IFF_RUNNING);
        if (connected && !(at->ifa_flags & IFF_LOOPBACK) && at->ifa_addr) return true;
    }
    return false;
}

}  // namespace game::Utils
