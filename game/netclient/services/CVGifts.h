#pragma once
// Presents from player to player, as texts that the game makes sense of. What was fetched last is kept on the device,
// and so are removals that the back end has not confirmed: a removed gift never comes back.

#include <optional>
#include <string>
#include <vector>

#include "engine/data/DateTime.h"
#include "game/netclient/identity/CVUser.h"
#include "game/netclient/services/ServiceCall.h"

namespace game {

struct CVGift {
    std::string category;
    int32_t id = 0;
    CVUser sender, recipient;
    engine::DateTime sendTime;
    std::string json;
};
BOOST_DESCRIBE_STRUCT(CVGift, (), (category, id, sender, recipient, sendTime, json))

struct CVGiftCollection {
    std::vector<CVGift> sent, received;
};
BOOST_DESCRIBE_STRUCT(CVGiftCollection, (), (sent, received))

// One that is to be sent.
struct GiftToSend {
    std::string json;
    std::optional<CVIdentifier> targetUser;
    static constexpr auto typeName = "Corvane.Networking.CVRequestSendGifts+Gift, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(GiftToSend, (), (json, targetUser))

class CVGifts {
public:
    using GiftsDelegate = engine::Action<const CVGiftCollection&>;

    // All gifts or none: one without a text or somebody to get it holds up the others.
    static void SendGift(const GiftToSend& gift, SuccessFailDelegate onComplete = {});
    static void SendGifts(const std::vector<GiftToSend>& gifts, SuccessFailDelegate onComplete = {});

    // What came and went. Without an answer, as it was when the same player last heard of it.
    static void GetGifts(bool deleteOnGet, GiftsDelegate onComplete);

    // Takes received gifts away: here at once, there as soon as the back end hears of it.
    static void RemoveGift(int32_t id, SuccessFailDelegate onComplete = {});
    static void RemoveGifts(const std::vector<int32_t>& ids, SuccessFailDelegate onComplete = {});
};

}  // namespace game
