#pragma once
// What was given to the player once and for all: a purchase, or the present of a code. The player's values hold that
// together with the goods: values that lack the one lack the other. The device keeps receipts of its own beside them.
// So when older values take the place of the player's, as after a conflict with another device, it knows what was given
// and is gone.
//
// The device may be lost by then. So the player's values hold the last receipts, too, and those that win a conflict
// take over what only the others know.

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "game/netclient/userdata/UserDataKeys.h"

namespace game {

struct CVUser;
struct CVUserDataCollection;

class Receipts {
public:
    struct Receipt {
        std::string product;      // what was given
        std::string transaction;  // the name of this one time
        std::string user;         // to whom, if that was known
    };

    // The keys of the list and of the last receipts in the player's values, and of the receipts on this device.
    constexpr Receipts(const char* grantedKey, const char* latestKey, const char* receiptsKey)
        : grantedKey(grantedKey), latestKey(latestKey), receiptsKey(receiptsKey) {}

    // Whether a product is the player's for good: its receipts never make room for newer ones.
    using Lasts = std::function<bool(const std::string& product)>;

    bool WasGranted(const std::string& transaction) const;
    // False if it was granted before, to values that are gone.
    bool NoteAsGranted(const std::string& product, const std::string& transaction, const Lasts& lasts = {}) const;
    // Notes on this device alone that it is the player's: as long as his values lack it, it counts as missing. False if
    // that was noted already.
    bool KeepReceipt(const std::string& product, const std::string& transaction, const Lasts& lasts = {}) const;
    // What this player was given of late, and the player's values don't know.
    std::vector<Receipt> Missing() const;

    // These values of the player are about to go. What they were given of late, and his others don't know, counts as
    // missing from now on. Whether there was anything.
    bool TakeOver(const CVUserDataCollection& valuesThatGo) const;
    // TakeOver has found something.
    static inline engine::PerRun<engine::Event<>> onTakenOver;

    // Whoever goes on as another user takes the receipts along, unless an account leads back to the one before.
    void GoAlong(const CVUser& before, const CVUser& now) const;

private:
    std::vector<std::string> Granted() const;
    std::vector<Receipt> Latest() const;
    void SetLatest(const std::vector<Receipt>& receipts) const;
    std::vector<Receipt> Kept() const;
    void Keep(const std::vector<Receipt>& receipts) const;

    const char *const grantedKey, *const latestKey, *const receiptsKey;
};

// By the store's names for them.
inline constexpr Receipts purchaseReceipts("CV_GrantedPurchases", "CV_LatestPurchases", PURCHASE_RECEIPTS_KEY);
// By the ids of the requests that brought them.
inline constexpr Receipts codeReceipts("CV_GrantedCodes", "CV_LatestCodes", CODE_RECEIPTS_KEY);

}  // namespace game
