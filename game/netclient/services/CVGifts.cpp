/*
 * Sends, fetches and removes gifts through the back end service "gift", and keeps the last known
 * collection and the unconfirmed removals in the preference store. There is no copy in memory
 * between calls: whoever needs the kept state reads a GiftMemory, and whoever changes it writes it
 * back as a whole. A removal is noted on the device before the back end is asked, and from then on
 * it filters what later fetches bring, until it is confirmed or a fetch that deletes on the back
 * end clears it.
 */
#include "game/netclient/services/CVGifts.h"

#include "engine/Engine.h"
#include "engine/core/Contains.h"
#include "game/netclient/identity/CVUserID.h"

namespace game {

namespace {

// What a device has kept lies under these keys. With another name here, it would no longer be
// found.
constexpr auto CACHED_GIFTS_KEY = "CVNet_Gifts_Cache";
constexpr auto CACHED_REMOVAL_KEY = "CVNet_Gifts_Removal";
constexpr auto cacheOwnerKey = "CVNet_Gifts_Owner";  // whose gifts these are

struct CVRequestSendGifts : CVRequestBody {
    engine::WireArray<GiftToSend> gifts;
    static constexpr auto typeName = "Corvane.Networking.CVRequestSendGifts, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestSendGifts, (CVRequestBody), (gifts))

struct CVRequestGetGifts : CVRequestBody {
    bool removeReceivedOnGet;
    static constexpr auto typeName = "Corvane.Networking.CVRequestGetGifts, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestGetGifts, (CVRequestBody), (removeReceivedOnGet))

struct CVRequestRemoveGifts : CVRequestBody {
    std::vector<int32_t> giftIds;
    static constexpr auto typeName = "Corvane.Networking.CVRequestRemoveGifts, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestRemoveGifts, (CVRequestBody), (giftIds))

ServiceCall GiftCall(const ServiceCall::Place& place = ServiceCall::Place::current()) {
    // Passes on the place of the calling method, which the default argument picks up at each call.
    return ServiceCall("gift", CVNetLogSettings::Gifts(), place);
}

// What the device remembers of gifts.
struct GiftMemory {
    CVGiftCollection gifts;         // the current player's
    std::vector<int32_t> removals;  // asked for and not yet confirmed

    // Gifts kept without a noted owner count as the current player's. Text that can't be read as
    // JSON counts as nothing kept, for the gifts and the removals separately.
    static GiftMemory Read() {
        const engine::PreferenceStore& store = engine::Engine::Preferences();
        // Another player may have logged in since: these gifts are not theirs. Removals stay, as that one may come
        // back.
        const bool theirs =
            !store.HasKey(cacheOwnerKey) || store.GetString(cacheOwnerKey) == CVUserID::GetCurrentOrCachedUserId();
        const std::string gifts = theirs ? store.GetString(CACHED_GIFTS_KEY) : "";
        return {engine::TryReadJson<CVGiftCollection>(gifts).value_or(CVGiftCollection()),
                engine::TryReadJson<std::vector<int32_t>>(store.GetString(CACHED_REMOVAL_KEY))
                    .value_or(std::vector<int32_t>())};
    }

    // Notes the current player as the owner, so it should only write what was read under that same
    // player. After a change of player, Read gives no gifts, and the next Write replaces those of
    // the player before.
    void Write() const {
        engine::PreferenceStore& store = engine::Engine::Preferences();
        store.SetString(cacheOwnerKey, CVUserID::GetCurrentOrCachedUserId());
        store.SetString(CACHED_GIFTS_KEY, engine::WriteJson(gifts, engine::JsonForm::Plain));
        if (removals.empty())
            store.DeleteKey(CACHED_REMOVAL_KEY);
        else
            store.SetString(CACHED_REMOVAL_KEY, engine::WriteJson(removals, engine::JsonForm::Plain));
        // Brings the state to the disk at once, so that a removal is still known if the game is
        // killed before the back end answers.
        store.Flush();
    }

    bool IsRemoved(int32_t id) const { return engine::Contains(removals, id); }
    // Filters only the received gifts; the sent ones stay, whatever their ids.
    void DropRemoved() {
        std::erase_if(gifts.received, [this](const CVGift& gift) { return IsRemoved(gift.id); });
    }
};

}  // namespace

void CVGifts::SendGift(const GiftToSend& gift, SuccessFailDelegate onComplete) {
    SendGifts({gift}, std::move(onComplete));
}

void CVGifts::SendGifts(const std::vector<GiftToSend>& gifts, SuccessFailDelegate onComplete) {
    // Uses the callback by reference, so it may only be called before onComplete is moved away
    // below.
    const auto refuse = [&](const char* why) {
        GiftCall().Log(why);
        onComplete(false);
    };
    if (gifts.empty()) return refuse("Must specify one or more gifts.");
    // Checks the whole list before anything is sent, so a bad last gift stops the first one as
    // well.
    for (const GiftToSend& gift : gifts) {
        if (gift.json.empty()) return refuse("Cannot post gifts with null or empty json strings.");
        if (!gift.targetUser) return refuse("Gift targetUser cannot be null.");
    }
    GiftCall().Tell(CVRequestSendGifts{{}, engine::WireArray<GiftToSend>(gifts.begin(), gifts.end())},
                    "Post Failed: ", std::move(onComplete));
}

void CVGifts::GetGifts(bool deleteOnGet, GiftsDelegate onComplete) {
    // Without a user no request goes out, and the callback runs before this method returns.
    if (!CVUserID::CurrentUser()) {
        GiftCall().Log("Unable to request gifts when CVUserID.CurrentUser is null, using cached response if present.");
        return onComplete(GiftMemory::Read().gifts);
    }
    if (!onComplete) return GiftCall().Log("Must specify a gift delegate callback.");

    GiftCall().Send(CVRequestGetGifts{{}, deleteOnGet},
                    "Error: ", [deleteOnGet, onComplete](const CVNet::Response& response) {
                        // Read when the answer arrives and not when the request is made, so that
                        // removals from the time between count. If gift 7 is removed while the
                        // fetch is under way, the answer may still hold it, but it is dropped
                        // below.
                        GiftMemory memory = GiftMemory::Read();
                        if (response.IsError()) return onComplete(memory.gifts);
                        // An empty answer means no gifts for the caller, while the kept collection
                        // stays as it was.
                        if (response.json.empty()) return onComplete({});

                        const auto gifts = engine::TryReadJson<CVGiftCollection>(response.json);
                        if (!gifts) return onComplete(memory.gifts);
                        memory.gifts = *gifts;
                        // Must come before the removals are cleared, as they are the filter: with
                        // 4 and 7 received and 7 removed, only 4 is kept. After clearing, 7 would
                        // come back.
                        memory.DropRemoved();
                        if (deleteOnGet) memory.removals.clear();
                        memory.Write();
                        onComplete(memory.gifts);
                    });
}

void CVGifts::RemoveGift(int32_t id, SuccessFailDelegate onComplete) {
    RemoveGifts({id}, std::move(onComplete));
}

void CVGifts::RemoveGifts(const std::vector<int32_t>& ids, SuccessFailDelegate onComplete) {
    if (ids.empty()) {
        GiftCall().Log("Must specify one or more id values.");
        return onComplete(false);
    }
    // Noted and written before the request goes out, so the gifts stay away even if it fails.
    GiftMemory memory = GiftMemory::Read();
    // Checks against the growing list, so an id that is given twice is noted once: 3 and 5 noted,
    // with 5, 8 and 8 asked for, become 3, 5 and 8.
    for (const int32_t id : ids)
        if (!memory.IsRemoved(id)) memory.removals.push_back(id);
    memory.DropRemoved();
    memory.Write();

    GiftCall().Send(CVRequestRemoveGifts{{}, ids}, "Delete Failed: ", [onComplete](const CVNet::Response& response) {
        const auto confirmed = engine::TryReadJson<std::vector<int32_t>>(response.json);
        if (!response.IsError() && confirmed) {
            // Reads the state again, as other calls may have changed it since the request. Writing
            // back the older copy would undo their changes.
            GiftMemory memory = GiftMemory::Read();
            // Only confirmed ids go: of 3, 5 and 8 with 5 confirmed, 3 and 8 stay and keep
            // filtering.
            std::erase_if(memory.removals, [&](int32_t id) { return engine::Contains(*confirmed, id); });
            memory.Write();
        }
        // Success means that the call gave no error. Ids that the answer leaves out, or an answer
        // that can't be read, don't make it false; those removals just stay noted.
        onComplete(!response.IsError());
    });
}

}  // namespace game
