#include "game/netclient/userdata/Receipts.h"

#include "engine/Engine.h"
#include "engine/core/Contains.h"
#include "engine/data/JsonText.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/userdata/CVUserData.h"

namespace game {

BOOST_DESCRIBE_STRUCT(Receipts::Receipt, (), (product, transaction, user))

namespace {

// The last ones, in the player's values. The device keeps far fewer: what fell off that list must not look as if it
// were missing. No clock decides on it, as players may turn it.
constexpr size_t grantedKept = 200, receiptsKept = 30;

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
    return engine::Contains(Granted(), transaction);
}

bool Receipts::NoteAsGranted(const std::string& product, const std::string& transaction) const {
    std::vector<std::string> granted = Granted();
    std::erase(granted, transaction);
    granted.push_back(transaction);
    if (granted.size() > grantedKept) granted.erase(granted.begin());
    CVUserData::SetStringArray(grantedKey, granted, ",");
    return KeepReceipt(product, transaction);
}

void Receipts::NoteAsOwed(const std::string& product, const std::string& transaction) const {
    KeepReceipt(product, transaction);
}

bool Receipts::KeepReceipt(const std::string& product, const std::string& transaction) const {
    std::vector<Receipt> receipts = Kept();
    const bool isKnown =
        std::erase_if(receipts, [&](const Receipt& one) { return one.transaction == transaction; }) > 0;
    receipts.push_back({product, transaction, CVUserID::GetCurrentOrCachedUserId()});
    if (receipts.size() > receiptsKept) receipts.erase(receipts.begin());
    Keep(receipts);
    return !isKnown;
}

std::vector<Receipts::Receipt> Receipts::Missing() const {
    const std::string player = CVUserID::GetCurrentOrCachedUserId();
    std::vector<Receipt> missing = Kept();
    std::erase_if(missing, [&](const Receipt& receipt) {
        return (!receipt.user.empty() && receipt.user != player) || WasGranted(receipt.transaction);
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
