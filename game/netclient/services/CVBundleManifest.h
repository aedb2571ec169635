#pragma once
// The list of all bundles of content that the back end offers for download.

#include <cstdint>
#include <string>
#include <vector>

#include "engine/data/DateTime.h"
#include "engine/data/Fields.h"

namespace game {

struct CVBundleManifest {
    struct ManifestEntry {
        engine::DateTime buildTime;
        std::string bundle;  // its name
        std::string hash;    // of its content, 32 hexadecimal digits
        uint32_t crc = 0;
    };

    std::vector<ManifestEntry> bundles;
    int32_t buildVersion = 0;

    int Version() const { return buildVersion; }
    int Length() const { return static_cast<int>(bundles.size()); }
    const ManifestEntry& operator[](int index) const { return bundles.at(index); }
    // The first of that name; an empty one when there is none.
    ManifestEntry operator[](const std::string& bundleName) const;
    bool Contains(const std::string& bundleName) const;
    // Takes over all entries of another list: each replaces the last one of its name, or comes behind all others.
    void Merge(const CVBundleManifest& mergeTarget);
};
BOOST_DESCRIBE_STRUCT(CVBundleManifest::ManifestEntry, (), (buildTime, bundle, hash, crc))
BOOST_DESCRIBE_STRUCT(CVBundleManifest, (), (bundles, buildVersion))

}  // namespace game
