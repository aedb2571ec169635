/*
 * Keeps a cat's record in step as its home, hat, treat and trips change, and turns its ids into
 * texts, picture paths and waits. Waits are not stored: they are built anew from saved beginnings,
 * with lengths that come from the trip's return, the treat or the tuning. The reward multipliers
 * are stored, so the setters and clearers of hat and treat end in SetMultipliers(). That call can
 * itself end a treat whose time is up, so asking about a treat may change the record.
 */
#include "game/cats/CustomRuredAttributes.h"

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "engine/paint/RichText.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/cats/CatBioManager.h"
#include "game/cats/CatLevelManager.h"
#include "game/cats/HatManager.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/ui/panels/Translation.h"

namespace game {

using engine::DateTime;
using engine::Time;
using engine::TimeSpan;

namespace {

// Gives an empty text while there is no RuredManager.
std::string Translate(const std::string& trait) {
    const RuredManager* cats = RuredManager::Instance();
    return cats ? cats->TranslateTrait(trait) : std::string();
}

// Ids come from the back end and from friends, too. Only such an id may become a file's name.
bool CanNameFile(std::string_view id) {
    auto allowed = [](char c) {
        return ('a' <= c && c <= 'z') || ('A' <= c && c <= 'Z') || ('0' <= c && c <= '9') || c == '-' || c == '_';
    };
    // Dots and slashes are refused, so an id can't lead to another folder: "../tom" fails at its
    // first character. The empty id and those longer than 32 characters fail as well.
    return !id.empty() && id.size() <= 32 && std::all_of(id.begin(), id.end(), allowed);
}

}  // namespace

// The cat isn't owned or placed yet, even when it is given a room number; MoveIn() sets both.
CustomRuredAttributes::CustomRuredAttributes(std::string catId, Gender gender, std::string name, std::string roomNumber)
    : isNew(true), gender(gender), catId(std::move(catId)), roomNumber(std::move(roomNumber)), name(std::move(name)) {
    NoteCreation();
    SetMultipliers();
}

// What isn't copied keeps its default: trips, treat, giveaway and visiting times start out empty,
// even when isVisiting is taken over.
CatRecord CustomRuredAttributes::FromTemplate(const CustomRuredAttributes& original) {
    auto cat = std::make_shared<CustomRuredAttributes>();
    cat->owned = original.owned;
    cat->placed = original.placed;
    cat->isNew = original.isNew;
    cat->isLocked = original.isLocked;
    cat->isVisiting = original.isVisiting;
    cat->name = original.name;
    cat->gender = original.gender;
    cat->rarity = original.rarity;
    cat->catId = original.catId;
    cat->roomNumber = original.roomNumber;
    cat->SetBio({original.interests, original.personalities, original.favouriteFoods, original.favouriteToys});
    cat->SetComponents(original.headId, original.bodyId, original.furId);
    cat->SetColors(original.mainColor, original.secondaryColor, original.tertiaryColor, original.outlineColor,
                   original.eyeColor);
    // Set directly and not through SetHat(), so hatStart stays empty. It must come before
    // SetMultipliers(), which reads the hat's share of the XP from this id.
    cat->hatId = original.hatId;
    cat->NoteCreation();
    cat->SetMultipliers();
    return cat;
}

void CustomRuredAttributes::NoteCreation() {
    playerAgeOnCreation = CVAnalytics::DaysPlayed();
    playerSessionCountOnCreation = CVAnalytics::SessionCount();
}

std::string CustomRuredAttributes::Name() const {
    const std::string term = NameTerm();
    return Translation::Has(term) ? Translation::Get(term) : engine::AsTyped(name);
}

std::string CustomRuredAttributes::NameTerm() const {
    return Translation::MakeTerm("Cats/{0}/Name", {catId});
}

std::string CustomRuredAttributes::GenderText() const {
    return Translation::Get("Cats/Gender/{0}", {gender});
}

std::string CustomRuredAttributes::GenderPronoun() const {
    return Translation::Get("Cats/Gender/{0}/Pronoun", {gender});
}

std::string CustomRuredAttributes::Interests() const {
    return Translate(interests);
}

std::string CustomRuredAttributes::Personalities() const {
    return Translate(personalities);
}

std::string CustomRuredAttributes::FavouriteFoods() const {
    return Translate(favouriteFoods);
}

void CustomRuredAttributes::MoveIn(std::string room) {
    owned = placed = true;
    livesElsewhere = false;
    roomNumber = std::move(room);
    if (isVisiting) SetVisiting(false);
}

void CustomRuredAttributes::SetVisiting(bool visiting) {
    isVisiting = visiting;
    // Without a visit the beginning is the latest date there is, so it means something only while
    // isVisiting is true.
    visitingStart = visiting ? Time::UtcNow() : DateTime::Max(DateTime::Kind::Utc);
}

void CustomRuredAttributes::SetGiveawayTime() {
    giveawayStart = Time::UtcNow();
}

void CustomRuredAttributes::SetComponents(std::string head, std::string body, std::string fur) {
    headId = std::move(head);
    bodyId = std::move(body);
    furId = std::move(fur);
}

void CustomRuredAttributes::SetColors(engine::Color main, engine::Color secondary, engine::Color tertiary,
                                      engine::Color outline, engine::Color eye) {
    mainColor = main;
    secondaryColor = secondary;
    tertiaryColor = tertiary;
    outlineColor = outline;
    eyeColor = eye;
}

void CustomRuredAttributes::SetBio(const Bio& bio) {
    interests = bio.interests;
    personalities = bio.personalities;
    favouriteFoods = bio.favouriteFoods;
    favouriteToys = bio.favouriteToys;
}

// The start becomes the present moment also when isExploring is false, so a call that ends a trip
// overwrites when it began.
void CustomRuredAttributes::SetExploring(bool isExploring, JsonDateTime returns, std::string locationId) {
    exploring = isExploring;
    explorationStart = Time::UtcNow();
    explorationReturn = returns;
    location = std::move(locationId);
}

bool CustomRuredAttributes::HasFinishedExploring() const {
    return !exploring || Trip().IsOver();
}

// --- What takes its time

Waiting CustomRuredAttributes::Trip() const {
    // The length is the gap between two saved times and isn't stored, so moving only one of them
    // makes the trip longer or shorter.
    return {explorationStart, DateTime(explorationReturn) - DateTime(explorationStart)};
}

Waiting CustomRuredAttributes::Treat() const {
    // With no treat, or an unknown one, the length is the duration of a default TreatTier.
    return {treatStart, TimeSpan::FromHours(FindTreat().value_or(TreatTier()).duration)};
}

Waiting CustomRuredAttributes::Visit() const {
    return {visitingStart, TimeSpan::FromMinutes(PlayerDataManager::Instance().house.visitingCatDuration)};
}

Waiting CustomRuredAttributes::Giveaway() const {
    return {giveawayStart, TimeSpan::FromHours(PlayerDataManager::Instance().quests.giveawayQuestDuration)};
}

// Each wait is a copy built from the record, so a mended beginning has to be written back to its
// field. One mended wait is enough for the result to be true.
bool CustomRuredAttributes::CorrectWaits() {
    bool corrected = false;
    const auto correct = [&](Waiting wait, JsonDateTime& start) {
        if (!wait.Correct()) return false;
        start = wait.began;
        return corrected = true;
    };
    // Taken before the start moves, because Trip() works its length out from start and return. If
    // a trip from 14:00 to 16:00 is moved to start at 12:00, the return becomes 14:00. Without
    // this the trip would last four hours.
    const TimeSpan trip = Trip().length;
    if (exploring && correct(Trip(), explorationStart)) explorationReturn = DateTime(explorationStart) + trip;
    if (!treatId.empty()) correct(Treat(), treatStart);
    // The check matters: a cat that doesn't visit has the latest date as its beginning, which is
    // no mistake to mend.
    if (isVisiting) correct(Visit(), visitingStart);
    // No flag tells whether a cat was given away, so this one is looked at for every cat.
    correct(Giveaway(), giveawayStart);
    return corrected;
}

void CustomRuredAttributes::SetLevel(int32_t newLevel) {
    level = newLevel;
    levelXP = 0;
}

bool CustomRuredAttributes::CanLevelUp() const {
    const CatLevelManager* levels = CatLevelManager::Instance();
    return levels && !levels->HasReachedMaxLevel(level);
}

// When several places share a level, the first in the list is returned.
std::optional<CustomRuredAttributes::UnlockLocation> CustomRuredAttributes::GetUnlockLocationForCatLevel(
    int catLevel) const {
    for (const UnlockLocation& unlock : unlockLocations)
        if (unlock.level == catLevel) return unlock;
    return std::nullopt;
}

// An empty id takes the hat off, too, but leaves hatStart at the present moment, where ClearHat()
// empties it.
void CustomRuredAttributes::SetHat(std::string id) {
    hatId = std::move(id);
    hatStart = Time::UtcNow();
    SetMultipliers();
}

void CustomRuredAttributes::ClearHat() {
    hatId.clear();
    hatStart = {};
    SetMultipliers();
}

bool CustomRuredAttributes::IsHatComplete() const {
    const HatManager* hats = HatManager::Instance();
    // Also true while there is no HatManager. A false result therefore promises that both the
    // manager and the hat exist, which SetMultipliers() relies on.
    return !hats || !hats->GetHatWithId(hatId);
}

void CustomRuredAttributes::SetTreat(std::string id, int32_t idx) {
    treatId = std::move(id);
    treatIdx = idx;
    // Must be set before SetMultipliers(), which ends a treat whose time is up: with the beginning
    // of an earlier treat, the new one could be cleared at once.
    treatStart = Time::UtcNow();
    SetMultipliers();
}

void CustomRuredAttributes::ClearTreat() {
    treatId.clear();
    treatIdx = 0;
    treatStart = {};
    // SetMultipliers() calls IsTreatComplete(), which calls this method. The circle ends there
    // because the id is already empty and FindTreat() finds nothing.
    SetMultipliers();
}

bool CustomRuredAttributes::IsTreatComplete() {
    // An unknown id counts as complete but isn't cleared, so the record keeps it.
    if (!FindTreat()) return true;
    const Waiting treat = Treat();
    if (!treat.IsOver()) return false;
    // Who waits to be let in keeps what worked when the trip ended: it counts for the finds.
    const DateTime home = explorationReturn;
    // A treat from 10:00 to 14:00 and a trip that ended at 13:00: at 15:00, with the cat still
    // marked as exploring, the treat is kept. Had the trip ended at 14:00 or later, it would be
    // cleared. HasTreat() says no in both cases, as the time is up.
    if (exploring && home <= Time::UtcNow() && home < treat.began + treat.length) return false;
    ClearTreat();
    return true;
}

void CustomRuredAttributes::SetMultipliers() {
    // IsTreatComplete() has to be asked first: only when it is false is FindTreat() sure to hold a
    // value. If it clears the treat, this method runs once more inside it, and both runs arrive at
    // the same multipliers.
    const TreatTier treat = IsTreatComplete() ? TreatTier() : *FindTreat();
    const float hat = IsHatComplete() ? 0 : HatManager::Instance()->GetHatWithId(hatId)->XpMultiplier();
    luckMultiplier = static_cast<float>(treat.explorationLuckMultiplier) + 1;
    // The shares are added, not multiplied: a treat with 1 and a hat with 0.5 give 1 + 1 + 0.5 =
    // 2.5. The hat counts for XP alone.
    xpMultiplier = static_cast<float>(treat.xpMultiplier) + 1 + hat;
    coinMultiplier = static_cast<float>(treat.coinMultiplier) + 1;
}

std::optional<TreatTier> CustomRuredAttributes::FindTreat() const {
    // Finds nothing when the id is empty or no lookup has been installed in findTreat.
    return !treatId.empty() && *findTreat ? (*findTreat)(treatId) : std::nullopt;
}

void CustomRuredAttributes::SetLastUsedItem(std::string itemId, const DateTime& usedDate) {
    lastUsedItemId = std::move(itemId);
    lastUsedDate = usedDate;
}

std::string CustomRuredAttributes::GetSpriteResourcePath(std::string_view catId, bool thumbnail) {
    // For the id "tom" this gives "Kitties/Thumbs/tom-thumb" as a thumbnail and "Kitties/tom"
    // otherwise.
    return engine::Format(thumbnail ? "Kitties/Thumbs/{0}-thumb" : "Kitties/{0}", catId);
}

std::string CustomRuredAttributes::GetSpriteTexturePath(bool thumbnail) const {
    const auto& files = engine::Engine::Current().files;
    if (!files || !CanNameFile(catId)) return {};
    return files->Path() / (catId + (thumbnail ? "-thumb.png" : ".png"));
}

bool CustomRuredAttributes::IsAvailableAt(const CustomRuredAttributes* cat, const DateTime& dateTime) {
    if (!cat) return false;
    // Comes before the lookup, so that a common cat needs no entry in the catalogue.
    if (cat->rarity == Rarity::Common) return true;
    const RuredItem* item = RuredManager::Find(cat->catId);
    return item && item->AvailableInStoreAt(dateTime);
}

}  // namespace game
