#include "game/economy/BoughtNews.h"

#include <algorithm>
#include <map>

#include <boost/algorithm/string.hpp>

#include "engine/core/Contains.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/netclient/userdata/ByItself.h"

namespace game {

namespace {

using NewsKind = BoughtNews::Kind;

// "Thanks christmasPack,CatsInAlbum P0002 P0003"
const std::string untoldKey = "PurchaseManager_Untold";

std::map<NewsKind, std::function<void(const BoughtNews::Ids&)>>& Tellers() {
    static std::map<NewsKind, std::function<void(const BoughtNews::Ids&)>> tellers;
    return tellers;
}

std::vector<std::string> UntoldPurchases() {
    std::vector<std::string> untold = CVPlayerPrefs::GetStringArray(untoldKey, ",");
    std::erase(untold, "");
    return untold;
}

std::string EntryFor(NewsKind kind, const BoughtNews::Ids& ids) {
    return std::string(engine::EnumName(kind)) + " " + boost::join(ids, " ");
}

void TellOfPurchase(const std::string& entry) {
    std::vector<std::string> untold = UntoldPurchases();
    const auto found = std::ranges::find(untold, entry);
    if (found == untold.end()) return;
    untold.erase(found);
    {
        const ByItself hearingIsNoDeed;
        CVPlayerPrefs::SetStringArray(untoldKey, untold, ",");
    }
    BoughtNews::Ids words;
    boost::split(words, entry, boost::is_any_of(" "));
    const std::optional<NewsKind> kind = engine::EnumByName<NewsKind>(words.front());
    words.erase(words.begin());
    if (kind) Tellers().at (*kind)(words);
}

const bool purchasesCome = Arrivals::Join(
    Arrival::Purchase,
    {.waits = [] { return !UntoldPurchases().empty(); }, .come = [] { TellOfPurchase(UntoldPurchases().front()); }});

}  // namespace

bool BoughtNews::Join(Kind kind, std::function<void(const Ids&)> tell) {
    return Tellers().emplace(kind, std::move(tell)).second;
}

void BoughtNews::Note(Kind kind, const Ids& ids) {
    std::vector<std::string> untold = UntoldPurchases();
    const std::string entry = EntryFor(kind, ids);
    if (engine::Contains(untold, entry)) return;
    untold.push_back(entry);
    CVPlayerPrefs::SetStringArray(untoldKey, untold, ",");
}

void BoughtNews::TellNow(Kind kind, const Ids& ids) {
    TellOfPurchase(EntryFor(kind, ids));
}

}  // namespace game
