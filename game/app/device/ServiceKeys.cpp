/*
 * Hands out one shared, read-only ServiceKeys, bound to the content path settings/Services.
 */
#include "game/app/device/ServiceKeys.h"

#include "engine/content/ContentValue.h"

namespace game {

namespace {
const engine::ContentValue<ServiceKeys> serviceKeys("settings/Services");
}

const ServiceKeys& ServiceKeys::Instance() {
    return *serviceKeys;
}

}  // namespace game
