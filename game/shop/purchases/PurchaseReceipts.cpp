/*
 * Remembers which purchases were granted, and finds those whose grant has got lost. Two lists are
 * kept: the transactions granted last, and fuller receipts with product, payer and time.
 * NoteAsGranted writes both; Missing returns receipts whose transaction isn't in the first list,
 * so that they can be given again. The second list is kept shorter, and what is old drops out of
 * it on reading.
 */
#include "game/shop/purchases/PurchaseReceipts.h"

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "engine/data/JsonText.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/userdata/UserDataKeys.h"

namespace game {

using namespace engine;

namespace {

// The last purchases by the store's names for them, in the player's values.
constexpr const char* grantedKey = "CV_GrantedPurchases";
// With 100 kept and at most 30 receipts, the newest 30 grants are still in the longer list when
// Missing compares the two.
constexpr size_t grantedKept = 100;

// Far fewer than those, and not for long: a purchase that fell off that list must not look as if it were missing.
constexpr size_t receiptsKept = 30;
constexpr int daysKept = 30;

struct Receipt {
    std::string product, transaction;
    std::string user;  // who paid, if that was known
    int64_t time = 0;  // in UTC
};
BOOST_DESCRIBE_STRUCT(Receipt, (), (product, transaction, user, time))

std::vector<std::string> GrantedTransactions() {
    std::vector<std::string> granted = CVPlayerPrefs::GetStringArray(grantedKey, ",");
    // Empty entries would take up room among the hundred and would match a purchase without a
    // transaction.
    std::erase(granted, "");
    return granted;
}

bool IsOld(const Receipt& receipt) {
    // 24 * 30 makes 720 hours; a receipt of exactly that age still counts.
    return Time::UtcNow() - DateTime(receipt.time) > TimeSpan::FromHours(24 * daysKept);
}

std::vector<Receipt> Receipts() {
    const std::string text = Engine::Preferences().GetString(PURCHASE_RECEIPTS_KEY);
    // Text that can't be read as receipts gives an empty list, not an error.
    std::vector<Receipt> receipts = TryReadJson<std::vector<Receipt>>(text).value_or(std::vector<Receipt>());
    std::erase_if(receipts, IsOld);
    return receipts;
}

}  // namespace

bool PurchaseReceipts::WasGranted(const Purchasing::Purchase& purchase) {
    return std::ranges::count(GrantedTransactions(), purchase.transaction) > 0;
}

bool PurchaseReceipts::NoteAsGranted(const Purchasing::Purchase& purchase) {
    std::vector<std::string> granted = GrantedTransactions();
    granted.push_back(purchase.transaction);
    // The oldest stands first: the 101st entry pushes out the one at the front.
    if (granted.size() > grantedKept) granted.erase(granted.begin());
    CVPlayerPrefs::SetStringArray(grantedKey, granted, ",");

    std::vector<Receipt> receipts = Receipts();
    // A receipt for the same transaction is replaced, not doubled, and moves to the end with a new
    // time and the current user. The result is true only if there was none before.
    const bool isKnown =
        std::erase_if(receipts, [&](const Receipt& one) { return one.transaction == purchase.transaction; }) > 0;
    receipts.push_back(
        {purchase.product, purchase.transaction, CVUserID::GetCurrentOrCachedUserId(), Time::UtcNow().Ticks()});
    if (receipts.size() > receiptsKept) receipts.erase(receipts.begin());
    Engine::Preferences().SetString(PURCHASE_RECEIPTS_KEY, WriteJson(receipts, JsonForm::Plain));
    return !isKnown;
}

std::vector<Purchasing::Purchase> PurchaseReceipts::Missing() {
    const std::string player = CVUserID::GetCurrentOrCachedUserId();
    std::vector<Purchasing::Purchase> missing;
    for (const Receipt& receipt : Receipts()) {
        const Purchasing::Purchase purchase{receipt.product, receipt.transaction};
        // A receipt without a user counts for whoever plays now; one of another user is passed
        // over, so that nobody gets what someone else paid for.
        if ((receipt.user.empty() || receipt.user == player) && !WasGranted(purchase)) missing.push_back(purchase);
    }
    return missing;
}

}  // namespace game
