/*
 * Keeps a queue of purchases still to be told, as comma-separated text in two places: the player's
 * values and the engine's preferences. Note appends to both; Arrivals asks NextUntold whether an
 * entry waits, and TellOfPurchase strikes it off both and hands its ids to the teller of its kind.
 * While things are given again, the second list decides what is still news, until Settle makes the
 * two alike.
 */
#include "game/economy/BoughtNews.h"

#include <algorithm>
#include <map>

#include <boost/algorithm/string.hpp>

#include "engine/Engine.h"
#include "engine/core/Contains.h"
#include "engine/core/PerRun.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/util/StoryQuestions.h"
#include "game/netclient/userdata/ByItself.h"

namespace game {

namespace {

using NewsKind = BoughtNews::Kind;

// "Thanks christmasPack,CatsInAlbum P0002 P0003"
const std::string untoldKey = "PurchaseManager_Untold";
// The same list, which stays when other values take the place of the player's.
const std::string untoldHereKey = "PurchaseManager_UntoldHere";

using NewsEntries = std::vector<std::string>;

// Made on first use, since other files join their tellers while static values are set up, in no
// fixed order between files.
std::map<NewsKind, std::function<void(const BoughtNews::Ids&)>>& Tellers() {
    static std::map<NewsKind, std::function<void(const BoughtNews::Ids&)>> tellers;
    return tellers;
}

NewsEntries EntriesIn(const std::string& text) {
    NewsEntries entries;
    boost::split(entries, text, boost::is_any_of(","));
    std::erase(entries, "");
    return entries;
}
NewsEntries UntoldPurchases() {
    return EntriesIn(CVPlayerPrefs::GetString(untoldKey));
}
NewsEntries UntoldHere() {
    return EntriesIn(engine::Engine::Preferences().GetString(untoldHereKey));
}

// The lists may differ once the player's values were replaced, so each gets the change on its own,
// and neither is copied over the other.
void ChangeBothLists(const std::function<void(NewsEntries&)>& change) {
    NewsEntries untold = UntoldPurchases(), here = UntoldHere();
    change(untold);
    change(here);
    CVPlayerPrefs::SetString(untoldKey, boost::join(untold, ","));
    engine::Engine::Preferences().SetString(untoldHereKey, boost::join(here, ","));
}

// Ids must hold no comma or space, as both separate here. The space is written even without ids,
// so a teller gets at least one string, if an empty one.
std::string EntryFor(NewsKind kind, const BoughtNews::Ids& ids) {
    return std::string(engine::EnumName(kind)) + " " + boost::join(ids, " ");
}

engine::PerRun<bool> isGivenAgain;

// In whatever words: a cat that had no room yet may wait in the album now.
bool WasUntold(const BoughtNews::Ids& ids) {
    // The leading space makes whole ids match: P0003 is found at the end of "CatsInAlbum P0002
    // P0003", but 003 is not.
    const std::string about = " " + boost::join(ids, " ");
    return std::ranges::any_of(UntoldHere(), [&](const std::string& entry) { return entry.ends_with(about); });
}

// Empty while there is only what asks for a room, and the introduction leads the player elsewhere.
std::string NextUntold() {
    // Such an entry is passed over, and doesn't hold up the rest: of "NewCat P0002,Thanks
    // christmasPack" the second comes first during the introduction. An unknown kind asks for
    // nothing, so it comes out, and TellOfPurchase drops it.
    const auto asksForRoom = [](const std::string& entry) {
        const std::optional<NewsKind> kind = engine::EnumByName<NewsKind>(entry.substr(0, entry.find(' ')));
        return kind == NewsKind::RoomForCat || kind == NewsKind::NewCat;
    };
    const bool mayAsk = storyQuestions->isFreePlayMomentOrCompletedFTU();
    for (const std::string& entry : UntoldPurchases())
        if (mayAsk || !asksForRoom(entry)) return entry;
    return "";
}

void TellOfPurchase(const std::string& entry) {
    if (!engine::Contains(UntoldPurchases(), entry)) return;
    {
        // The braces end this object before the teller runs. The entry is struck off by then too,
        // so an interrupted telling isn't repeated.
        const ByItself hearingIsNoDeed;
        ChangeBothLists([&](NewsEntries& entries) { std::erase(entries, entry); });
    }
    BoughtNews::Ids words;
    boost::split(words, entry, boost::is_any_of(" "));
    const std::optional<NewsKind> kind = engine::EnumByName<NewsKind>(words.front());
    if (!kind) return;  // a newer version of the game has noted it
    words.erase(words.begin());
    // at() throws for a kind without a teller, so whatever is noted needs a Join.
    Tellers().at(kind.value())(words);
}

const bool purchasesCome = Arrivals::Join(
    Arrival::Purchase, {.waits = [] { return !NextUntold().empty(); }, .come = [] { TellOfPurchase(NextUntold()); }});

}  // namespace

bool BoughtNews::Join(Kind kind, std::function<void(const Ids&)> tell) {
    return Tellers().emplace(kind, std::move(tell)).second;
}

void BoughtNews::Note(Kind kind, const Ids& ids) {
    if (*isGivenAgain && !WasUntold(ids)) return;
    ChangeBothLists([entry = EntryFor(kind, ids)](NewsEntries& entries) {
        if (!engine::Contains(entries, entry)) entries.push_back(entry);
    });
}

void BoughtNews::TellNow(Kind kind, const Ids& ids) {
    TellOfPurchase(EntryFor(kind, ids));
}

BoughtNews::Again::Again() {
    *isGivenAgain = true;
}
BoughtNews::Again::~Again() {
    *isGivenAgain = false;
}

// Entries that weren't given again drop out of the second list here.
void BoughtNews::Settle() {
    engine::Engine::Preferences().SetString(untoldHereKey, CVPlayerPrefs::GetString(untoldKey));
}

}  // namespace game
