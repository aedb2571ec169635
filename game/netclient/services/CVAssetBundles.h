#pragma once
// Bundles of content that the back end publishes after the game has shipped. A bundle is a file; once fetched, it stays
// on the device under the hash of its content.

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "game/netclient/services/CVBundleManifest.h"
#include "game/netclient/transport/SuccessFailDelegate.h"

namespace game {

// The bytes of a bundle that is in use.
using LoadedBundle = std::shared_ptr<const std::string>;

class CVAssetBundles {
public:
    enum class State { Uninitialized, Initializing, Ready };
    // What becomes of a bundle when who asked for it has taken what they need.
    enum class PostLoadAction { KeepLoaded, Unload, UnloadAllObjects };
    using PostLoadActionDelegate = std::function<PostLoadAction(bool success)>;

    // One bundle on its way to the game.
    class BundleTicket {
    public:
        const std::string BundleName;
        PostLoadActionDelegate onComplete;  // set before Load

        void Load();
        const LoadedBundle& Bundle() const { return bundle; }
        // From 0 to 1.
        float Progress() const;
        // What went wrong with the download; empty when nothing did.
        const std::string& Error() const { return error; }

    private:
        friend class CVAssetBundles;
        explicit BundleTicket(std::string name) : BundleName(std::move(name)) {}
        void Complete();

        std::weak_ptr<BundleTicket> self;
        std::string url, hash;  // empty when the bundle is there already
        uint32_t crc = 0;
        int request = -1;
        LoadedBundle bundle;
        std::string error;
    };

    // Fetches the list of bundles. Who asks while that is under way is answered at once; the first still hears the end.
    static void Initialize(SuccessFailDelegate onInitializeComplete, bool forceReinit = false);
    static State CurrentState();

    // None, and a line in the log, for a bundle that can't be had.
    static std::shared_ptr<BundleTicket> CreateBundleTicket(const std::string& bundle);

    static std::vector<LoadedBundle> LoadedBundles();
    static bool IsBundleLoaded(const std::string& name);
    static void KeepBundleLoaded(const std::string& name, const LoadedBundle& bundle);
    // Who holds the bytes keeps them; nothing was made of them that would have to go, too.
    static void UnloadBundle(const std::string& name, bool includeAllObjects);
    static void UnloadAllBundles(bool includeAllObjects);

    // --- What the list says

    static bool HasLatestVersionCached(const std::string& name);
    static bool HasLatestVersionCached(const CVBundleManifest::ManifestEntry& entry);
    static std::vector<std::string> GetAllBundlesToUpdate(std::vector<std::string> bundles = {});
    static std::vector<std::string> GetAllBundles(std::vector<std::string> bundles = {});
    // The smallest date for a bundle that isn't in the list.
    static engine::DateTime GetBundleBuildDate(const std::string& name);
};

}  // namespace game
