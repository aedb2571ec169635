#include "game/netclient/userdata/Receipts.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/core/Contains.h"
#include "engine/data/Digest.h"
#include "engine/data/JsonText.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/userdata/CVUserData.h"

namespace game {

BOOST_DESCRIBE_STRUCT(Receipts::Receipt, (), (product, transaction, user))

namespace {

// The last ones, in the player's values. The device keeps far fewer: what fell off that list must not look as if it
// were missing. No clock decides on it, as players may turn it.
constexpr size_t grantedKept = 4000;
constexpr int receiptsKept = 400;

// Stands for a transaction's name, which may be long. Older versions of the game have noted whole names.
std::string ShortName(const std::string& transaction) {
    constexpr size_t letters = 10;
    return engine::Md5OfAscii(transaction).substr(0, letters);
}

bool Knows(const std::vector<std::string>& granted, const std::string& transaction) {
    return engine::Contains(granted, ShortName(transaction)) || engine::Contains(granted, transaction);
}

}  // namespace

std::vector<std::string> Receipts::Granted() const {
    std::vector<std::string> granted = CVUserData::GetStringArray(grantedKey, ",");
    std::erase(granted, "");
    return granted;
}

std::vector<Receipts::Receipt> Receipts::Kept() const {
    const std::string text = engine::Engine::Preferences().GetString(receiptsKey);
    return engine::TryReadJson<std::vector<Receipt>>(text).value_or(std::vector<Receipt>());
}

void Receipts::Keep(const std::vector<Receipt>& receipts) const {
    engine::Engine::Preferences().SetString(receiptsKey, WriteJson(receipts, engine::JsonForm::Plain));
}

bool Receipts::WasGranted(const std::string& transaction) const {
    return Knows(Granted(), transaction);
}

bool Receipts::NoteAsGranted(const std::string& product, const std::string& transaction, const Lasts& lasts) const {
    std::vector<std::string> granted = Granted();
    std::erase(granted, transaction);
    std::erase(granted, ShortName(transaction));
    granted.push_back(ShortName(transaction));
    if (granted.size() > grantedKept) granted.erase(granted.begin());
    CVUserData::SetStringArray(grantedKey, granted, ",");
    return KeepReceipt(product, transaction, lasts);
}

void Receipts::NoteAsOwed(const std::string& product, const std::string& transaction) const {
    KeepReceipt(product, transaction, {});
}

bool Receipts::KeepReceipt(const std::string& product, const std::string& transaction, const Lasts& lasts) const {
    std::vector<Receipt> receipts = Kept();
    const bool isKnown =
        std::erase_if(receipts, [&](const Receipt& one) { return one.transaction == transaction; }) > 0;
    receipts.push_back({product, transaction, CVUserID::GetCurrentOrCachedUserId()});
    const auto mayGo = [&](const Receipt& one) { return !lasts || !lasts(one.product); };
    if (std::ranges::count_if(receipts, mayGo) > receiptsKept) receipts.erase(std::ranges::find_if(receipts, mayGo));
    Keep(receipts);
    return !isKnown;
}

std::vector<Receipts::Receipt> Receipts::Missing() const {
    const std::string player = CVUserID::GetCurrentOrCachedUserId();
    const std::vector<std::string> granted = Granted();
    std::vector<Receipt> missing = Kept();
    std::erase_if(missing, [&](const Receipt& receipt) {
        return (!receipt.user.empty() && receipt.user != player) || Knows(granted, receipt.transaction);
    });
    return missing;
}

void Receipts::GoAlong(const CVUser& before, const CVUser& now) const {
    std::vector<Receipt> receipts = Kept();
    for (Receipt& receipt : receipts)
        if (receipt.user.empty() || receipt.user == before.userId)
            receipt.user = before.facebookId.empty() ? now.userId : before.userId;
    Keep(receipts);
}

}  // namespace game
