/*
 * Obtains the list of asset bundles from the back end and hands out tickets that load single
 * bundles from the device or the asset server. Initialize has to succeed first, as tickets are
 * refused until the state is Ready. A ticket's Load takes a shelved bundle, a kept file with the
 * right checksum, or a download, in that order, and all three ways end in Complete, where the
 * ticket's callback decides whether the bundle stays on the shelf. The manifest, the shelved
 * bundles and the state are shared by all calls through bundleShelf.
 */
#include "game/netclient/services/CVAssetBundles.h"

#include <algorithm>

#include <zlib.h>

#include "engine/Engine.h"
#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/data/Format.h"
#include "game/netclient/services/JsonCachable.h"
#include "game/netclient/services/ServiceCall.h"
#include "game/netclient/transport/CVNetSettings.h"

namespace game {

namespace {

struct CVRequestBundleManifest : CVRequestBody {
    std::optional<std::string> platform;  // the headers say it
    static constexpr auto typeName = "Corvane.Networking.AssetBundles.CVRequestBundleManifest, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestBundleManifest, (CVRequestBody), (platform))

struct BundleShelf {
    JsonCachable<CVBundleManifest> manifest{"CVNet_BundleManifest"};
    std::map<std::string, LoadedBundle> loadedBundles;
    CVAssetBundles::State currentState = CVAssetBundles::State::Uninitialized;
};
engine::PerRun<BundleShelf> bundleShelf;

const CVBundleManifest& Manifest() {
    // Stands in while there is no manifest, so that callers can search and loop over it without a
    // check of their own.
    static const CVBundleManifest nothing;
    return bundleShelf->manifest.Data() ? *bundleShelf->manifest.Data() : nothing;
}

void LogBundleError(const std::string& message, const std::source_location& place = std::source_location::current()) {
    CVNetLog::Error(message, CVNetLogSettings::AssetBundles(), place);
}

// The name of a bundle's file on the device. The hash comes from outside: only digits may end up in a path.
std::string FileOf(const std::string& hash) {
    // The parameter is an unsigned char because isxdigit is undefined for negative values, which a
    // plain char may hold.
    const bool digits = std::all_of(hash.begin(), hash.end(), [](unsigned char c) { return isxdigit(c); });
    // A hash that isn't 32 hexadecimal digits gives an empty name, which the callers take to mean
    // that the bundle has no file. As the name comes from the hash, a bundle whose hash changes
    // gets a new file.
    return hash.size() == 32 && digits ? "CVNetBundles/" + hash : "";
}

std::optional<std::string> ReadBundle(const std::string& hash, uint32_t crc) {
    const engine::DataFolder* files = engine::Engine::Current().files.get();
    const std::string name = FileOf(hash);
    if (!files || name.empty()) return std::nullopt;
    std::optional<std::string> bytes = files->Read(name);
    const auto sum = [&] { return crc32_z(0, reinterpret_cast<const Bytef*>(bytes->data()), bytes->size()); };
    // A file that was cut short or altered fails the checksum and counts as absent, so Load
    // downloads the bundle again. The sum is a lambda so that it is computed only after the bytes
    // are known to exist.
    return bytes && sum() == crc ? bytes : std::nullopt;
}

// Whether there is a list, from now or from an earlier run: then bundles can be had.
bool BecomeReady() {
    const bool ready = bundleShelf->manifest.Data().has_value();
    // Without a list the state stays as it was; Initialize decides what that means.
    if (ready) bundleShelf->currentState = CVAssetBundles::State::Ready;
    return ready;
}

}  // namespace

void CVAssetBundles::Initialize(SuccessFailDelegate onInitializeComplete, bool forceReinit) {
    // A call while the first request is still under way doesn't wait for it: it succeeds if a list
    // is already there and fails otherwise.
    if (bundleShelf->currentState != State::Uninitialized && !forceReinit) return onInitializeComplete(BecomeReady());
    bundleShelf->currentState = State::Initializing;
    bundleShelf->loadedBundles.clear();
    bundleShelf->manifest.TryLoadFromPrefs();
    const auto finish = [onInitializeComplete](const CVNet::Response& response) {
        if (!response.IsError() && bundleShelf->manifest.TryCacheToPrefs(response.json))
            engine::Log::Info("Acquired Manifest.");
        else
            LogBundleError("Failed to acquire manifest, will load cached if available.");
        const bool ready = BecomeReady();
        // Back to the start, so that the next Initialize asks the server again even without
        // forceReinit.
        if (!ready) bundleShelf->currentState = State::Uninitialized;
        onInitializeComplete(ready);
    };
    CVNet::SendPostRequest("assetbundle", {}, CVRequestBundleManifest(), finish);
}

CVAssetBundles::State CVAssetBundles::CurrentState() {
    return bundleShelf->currentState;
}

std::shared_ptr<CVAssetBundles::BundleTicket> CVAssetBundles::CreateBundleTicket(const std::string& bundle) {
    const std::string& server = CVNetSettings::Instance().AssetBundleServer();
    // The order matters for the message: before the manifest is there, each bundle would seem
    // unknown. Only the first problem is logged.
    const char* problem = CurrentState() != State::Ready
                              ? "Cannot call LoadAssetBundle before manifest loaded, call Initialize first."
                          : !Manifest().Contains(bundle) ? "Unable to locate bundle in manifest."
                          : server.empty()               ? "AssetBundleServer value not set on CVNetSettings."
                                                         : nullptr;
    if (problem) {
        LogBundleError(problem);
        return nullptr;
    }
    const std::shared_ptr<BundleTicket> ticket(new BundleTicket(bundle));
    // Load locks this to hold the ticket in its download callback, so the ticket outlives a caller
    // who lets go of it before the reply.
    ticket->self = ticket;
    if (IsBundleLoaded(bundle)) {
        engine::Log::Info("Bundle already loaded.");
        // The url stays empty here, which tells Load that there is nothing to fetch.
        ticket->bundle = bundleShelf->loadedBundles.at(bundle);
        return ticket;
    }
    const CVBundleManifest::ManifestEntry entry = Manifest()[bundle];
    // With build version 7, a bundle named "music" lies under the server's address at /v-7/, then
    // the platform, then /music.
    ticket->url = engine::Format("{0}/v-{1}/{2}/{3}", server, Manifest().buildVersion,
                                 std::string(CVNetSettings::Platform()), bundle);
    ticket->hash = entry.hash;
    ticket->crc = entry.crc;
    engine::Log::Info("Attempting bundle load from url: " + ticket->url);
    return ticket;
}

void CVAssetBundles::BundleTicket::Load() {
    // This and the kept file below complete within the call itself, so onComplete has to be set
    // before Load.
    if (url.empty()) return Complete();
    if (const auto kept = ReadBundle(hash, crc)) {
        bundle = std::make_shared<const std::string>(*kept);
        return Complete();
    }
    // Bundles are large, and there is time: only a broken connection ends one.
    constexpr size_t largest = size_t(512) << 20;
    const auto take = [ticket = self.lock()](const engine::HttpReply& reply) {
        const uLong sum = crc32_z(0, reinterpret_cast<const Bytef*>(reply.body.data()), reply.body.size());
        ticket->error = reply.error;
        // An error of the transfer takes precedence; the checksum is judged only when the transfer
        // reports none. The file is written only after both have passed.
        if (reply.error.empty() && sum != ticket->crc) ticket->error = "The bundle is damaged.";
        if (ticket->error.empty()) {
            ticket->bundle = std::make_shared<const std::string>(reply.body);
            const engine::DataFolder* files = engine::Engine::Current().files.get();
            if (const std::string name = FileOf(ticket->hash); files && !name.empty()) files->Write(name, reply.body);
        }
        ticket->Complete();
    };
    request = engine::Engine::Current().http.Get({.url = url, .timeoutSeconds = 0, .largestReply = largest}, take);
}

float CVAssetBundles::BundleTicket::Progress() const {
    // While Complete runs the callback, the request number is still set although the bundle is
    // there; the second condition makes that count as finished. After a failed download the result
    // is 0.
    if (request >= 0 && !bundle) return engine::Engine::Current().http.DownloadProgress(request);
    return bundle ? 1 : 0;
}

void CVAssetBundles::BundleTicket::Complete() {
    // The callback runs before the shelf changes and can still use the ticket's bundle. Without a
    // callback the bundle is kept, and after a failure its answer has no effect.
    const PostLoadAction action = onComplete ? onComplete(bundle != nullptr) : PostLoadAction::KeepLoaded;
    request = -1;
    if (!bundle) return;
    if (action == PostLoadAction::KeepLoaded) return KeepBundleLoaded(BundleName, bundle);
    // This also removes an entry that was on the shelf before, so a ticket for an already loaded
    // bundle can take it off again.
    UnloadBundle(BundleName, action == PostLoadAction::UnloadAllObjects);
    bundle = nullptr;
}

std::vector<LoadedBundle> CVAssetBundles::LoadedBundles() {
    std::vector<LoadedBundle> bundles;
    for (const auto& [name, bundle] : bundleShelf->loadedBundles) bundles.push_back(bundle);
    return bundles;
}

bool CVAssetBundles::IsBundleLoaded(const std::string& name) {
    return bundleShelf->loadedBundles.contains(name);
}

void CVAssetBundles::KeepBundleLoaded(const std::string& name, const LoadedBundle& bundle) {
    bundleShelf->loadedBundles[name] = bundle;
}

// The flag makes no difference here: either way the shelf just lets go of its entry.
void CVAssetBundles::UnloadBundle(const std::string& name, bool) {
    bundleShelf->loadedBundles.erase(name);
}

void CVAssetBundles::UnloadAllBundles(bool) {
    bundleShelf->loadedBundles.clear();
}

bool CVAssetBundles::HasLatestVersionCached(const std::string& name) {
    return Manifest().Contains(name) && HasLatestVersionCached(Manifest()[name]);
}

bool CVAssetBundles::HasLatestVersionCached(const CVBundleManifest::ManifestEntry& entry) {
    const engine::DataFolder* files = engine::Engine::Current().files.get();
    const std::string name = FileOf(entry.hash);
    // The existence of the file is enough, as its name is the hash of the wanted version. Its
    // content is not checked until Load reads it.
    return files && !name.empty() && std::filesystem::exists(files->Path() / name);
}

std::vector<std::string> CVAssetBundles::GetAllBundlesToUpdate(std::vector<std::string> bundles) {
    // Adds to the names passed in and doesn't look for duplicates among them. Without a data
    // folder each bundle of the manifest counts as missing.
    for (const auto& entry : Manifest().bundles)
        if (!HasLatestVersionCached(entry)) bundles.push_back(entry.bundle);
    return bundles;
}

std::vector<std::string> CVAssetBundles::GetAllBundles(std::vector<std::string> bundles) {
    for (const auto& entry : Manifest().bundles) bundles.push_back(entry.bundle);
    return bundles;
}

engine::DateTime CVAssetBundles::GetBundleBuildDate(const std::string& name) {
    return Manifest()[name].buildTime;
}

}  // namespace game
