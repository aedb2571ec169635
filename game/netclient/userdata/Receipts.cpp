/*
 * Remembers what was granted in three lists: short names of transactions and the latest receipts,
 * both among the player's values, and receipts with their user in the device's preferences.
 * NoteAsGranted writes all three, while Missing and TakeOver compare such lists to find grants
 * that the player's values lack. Each change reads a whole list, alters the copy and writes it
 * back, so a Receipts object holds nothing but the keys.
 */
#include "game/netclient/userdata/Receipts.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/core/Contains.h"
#include "engine/data/Digest.h"
#include "engine/data/JsonText.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/userdata/ByItself.h"
#include "game/netclient/userdata/CVUserData.h"

namespace game {

BOOST_DESCRIBE_STRUCT(Receipts::Receipt, (), (product, transaction, user))

namespace {

using Receipt = Receipts::Receipt;

// Of the names in the player's values. There are far fewer receipts: what fell off that list must not look as if it
// were missing. No clock decides on it, as players may turn it.
constexpr size_t grantedKept = 4000;
constexpr int latestKept = 40, receiptsKept = 400;

// Stands for a transaction's name, which may be long. Older versions of the game have noted whole names.
std::string ShortName(const std::string& transaction) {
    // Names are compared whole, so another length would no longer match those noted before.
    constexpr size_t letters = 10;
    return engine::Md5OfAscii(transaction).substr(0, letters);
}

bool Knows(const std::vector<std::string>& granted, const std::string& transaction) {
    return engine::Contains(granted, ShortName(transaction)) || engine::Contains(granted, transaction);
}

std::vector<Receipt> ReadReceipts(const std::string& text) {
    return engine::TryReadJson<std::vector<Receipt>>(text).value_or(std::vector<Receipt>());
}

std::string WriteReceipts(const std::vector<Receipt>& receipts) {
    return WriteJson(receipts, engine::JsonForm::Plain);
}

bool HasReceipt(const std::vector<Receipt>& receipts, const std::string& transaction) {
    return std::ranges::find(receipts, transaction, &Receipt::transaction) != receipts.end();
}

// The oldest makes room, unless it lasts. False if there was one already.
bool AddReceipt(const Receipt& receipt, std::vector<Receipt>& receipts, int kept, const Receipts::Lasts& lasts) {
    // Noting a transaction again moves it to the end as the newest, with the user given now.
    const bool isKnown =
        std::erase_if(receipts, [&](const Receipt& one) { return one.transaction == receipt.transaction; }) > 0;
    receipts.push_back(receipt);
    const auto mayGo = [&](const Receipt& one) { return !lasts || !lasts(one.product); };
    // Only receipts that may go are counted. With kept at 40, and 3 lasting ones beside 40 others,
    // one more of the others makes 41: the oldest of them goes, and 43 remain in all.
    if (std::ranges::count_if(receipts, mayGo) > kept) receipts.erase(std::ranges::find_if(receipts, mayGo));
    return !isKnown;
}

}  // namespace

std::vector<std::string> Receipts::Granted() const {
    std::vector<std::string> granted = CVUserData::GetStringArray(grantedKey, ",");
    std::erase(granted, "");
    return granted;
}

std::vector<Receipt> Receipts::Latest() const {
    return ReadReceipts(CVUserData::GetString(latestKey));
}

void Receipts::SetLatest(const std::vector<Receipt>& receipts) const {
    CVUserData::SetString(latestKey, WriteReceipts(receipts));
}

std::vector<Receipt> Receipts::Kept() const {
    return ReadReceipts(engine::Engine::Preferences().GetString(receiptsKey));
}

// Goes past CVUserData, so the list stays when the player's values are replaced. IsDeviceOnly has
// to know its key.
void Receipts::Keep(const std::vector<Receipt>& receipts) const {
    engine::Engine::Preferences().SetString(receiptsKey, WriteReceipts(receipts));
}

bool Receipts::WasGranted(const std::string& transaction) const {
    return Knows(Granted(), transaction);
}

bool Receipts::NoteAsGranted(const std::string& product, const std::string& transaction, const Lasts& lasts) const {
    std::vector<std::string> granted = Granted();
    // Both forms of the name go, so that one noted whole by an older version returns once, in
    // short.
    std::erase(granted, transaction);
    std::erase(granted, ShortName(transaction));
    granted.push_back(ShortName(transaction));
    if (granted.size() > grantedKept) granted.erase(granted.begin());
    CVUserData::SetStringArray(grantedKey, granted, ",");
    std::vector<Receipt> latest = Latest();
    const bool isNew = AddReceipt({product, transaction, {}}, latest, latestKept, lasts);
    SetLatest(latest);
    // KeepReceipt stands first, as && would skip it for a transaction that the latest receipts
    // already have.
    return KeepReceipt(product, transaction, lasts) && isNew;
}

bool Receipts::KeepReceipt(const std::string& product, const std::string& transaction, const Lasts& lasts) const {
    std::vector<Receipt> receipts = Kept();
    const bool isNew =
        AddReceipt({product, transaction, CVUserID::GetCurrentOrCachedUserId()}, receipts, receiptsKept, lasts);
    Keep(receipts);
    return isNew;
}

std::vector<Receipt> Receipts::Missing() const {
    const std::string player = CVUserID::GetCurrentOrCachedUserId();
    const std::vector<std::string> granted = Granted();
    std::vector<Receipt> missing = Kept();
    // Receipts without a user count for whoever plays now.
    std::erase_if(missing, [&](const Receipt& receipt) { return !receipt.user.empty() && receipt.user != player; });
    for (const Receipt& receipt : Latest())
        if (!HasReceipt(missing, receipt.transaction)) missing.push_back(receipt);
    // If the device has A and B, the latest receipts are B and C, and B is granted, then A and C
    // are missing.
    std::erase_if(missing, [&](const Receipt& receipt) { return Knows(granted, receipt.transaction); });
    return missing;
}

bool Receipts::TakeOver(const CVUserDataCollection& valuesThatGo) const {
    // CVUserData has to hold the values that stay by now, as the comparison is with its lists.
    const std::vector<std::string> granted = Granted();
    std::vector<Receipt> latest = Latest(), found = ReadReceipts(valuesThatGo.GetString(latestKey));
    std::erase_if(found, [&](const Receipt& receipt) {
        return Knows(granted, receipt.transaction) || HasReceipt(latest, receipt.transaction);
    });
    if (found.empty()) return false;
    // Lives until the return, and so spans both the write and the event.
    const ByItself nobodyPaysHere;
    std::ranges::copy(found, std::back_inserter(latest));
    SetLatest(latest);
    (*onTakenOver)();
    return true;
}

void Receipts::GoAlong(const CVUser& before, const CVUser& now) const {
    std::vector<Receipt> receipts = Kept();
    // If the user before had no account, his receipts and those without a user go to the new one.
    // With an account they stay his, and those without a user get his id.
    for (Receipt& receipt : receipts)
        if (receipt.user.empty() || receipt.user == before.userId)
            receipt.user = before.facebookId.empty() ? now.userId : before.userId;
    Keep(receipts);
}

}  // namespace game
