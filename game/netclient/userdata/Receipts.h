#pragma once
// What was given to the player once and for all: a purchase, or the present of a code. The player's values hold that
// together with the goods: values that lack the one lack the other. The device keeps receipts of its own beside them.
// So when older values take the place of the player's, as after a conflict with another device, it knows what was given
// and is gone.

#include <functional>
#include <string>
#include <vector>

#include "game/netclient/userdata/UserDataKeys.h"

namespace game {

struct CVUser;

class Receipts {
public:
    struct Receipt {
        std::string product;      // what was given
        std::string transaction;  // the name of this one time
        std::string user;         // to whom, if that was known
    };

    // The keys of the list in the player's values, and of the receipts on this device.
    constexpr Receipts(const char* grantedKey, const char* receiptsKey)
        : grantedKey(grantedKey), receiptsKey(receiptsKey) {}

    // Whether a product is the player's for good: its receipts never make room for newer ones.
    using Lasts = std::function<bool(const std::string& product)>;

    bool WasGranted(const std::string& transaction) const;
    // False if it was granted here before, to values that are gone.
    bool NoteAsGranted(const std::string& product, const std::string& transaction, const Lasts& lasts = {}) const;
    // It is the player's, but nobody is here yet to give it: it counts as missing.
    void NoteAsOwed(const std::string& product, const std::string& transaction) const;
    // What this player was given here of late, and the player's values don't know.
    std::vector<Receipt> Missing() const;

    // Whoever goes on as another user takes the receipts along, unless an account leads back to the one before.
    void GoAlong(const CVUser& before, const CVUser& now) const;

private:
    std::vector<std::string> Granted() const;
    std::vector<Receipt> Kept() const;
    void Keep(const std::vector<Receipt>& receipts) const;
    // False if there was one already.
    bool KeepReceipt(const std::string& product, const std::string& transaction, const Lasts& lasts) const;

    const char *const grantedKey, *const receiptsKey;
};

// By the store's names for them.
inline constexpr Receipts purchaseReceipts("CV_GrantedPurchases", PURCHASE_RECEIPTS_KEY);
// By the ids of the requests that brought them.
inline constexpr Receipts codeReceipts("CV_GrantedCodes", CODE_RECEIPTS_KEY);

}  // namespace game
