/*
 * Finds bundles by their exact name, walking the list from one end, and merges another list into
 * this one without removing any entry.
 */
#include "game/netclient/services/CVBundleManifest.h"

#include <algorithm>

namespace game {

namespace {

// Holds the name by reference, so the result must not outlive the string it was made from.
auto HasName(const std::string& name) {
    return [&name](const CVBundleManifest::ManifestEntry& entry) { return entry.bundle == name; };
}

}  // namespace

CVBundleManifest::ManifestEntry CVBundleManifest::operator[](const std::string& bundleName) const {
    const auto found = std::find_if(bundles.begin(), bundles.end(), HasName(bundleName));
    return found == bundles.end() ? ManifestEntry() : *found;
}

bool CVBundleManifest::Contains(const std::string& bundleName) const {
    return std::any_of(bundles.begin(), bundles.end(), HasName(bundleName));
}

// A list of A and B merged with a newer B and C becomes A, the newer B, C. The buildVersion of
// this list stays as it is.
void CVBundleManifest::Merge(const CVBundleManifest& mergeTarget) {
    for (const ManifestEntry& entry : mergeTarget.bundles) {
        const auto last = std::find_if(bundles.rbegin(), bundles.rend(), HasName(entry.bundle));
        if (last == bundles.rend())
            bundles.push_back(entry);
        else
            *last = entry;
    }
}

}  // namespace game
