/*
 * Keeps the player's name in three places: in this object for the run, in the preferences, and
 * with the user whom the back end knows.
 */
#include "game/events/challenge/NameOnRanking.h"

#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/ui/panels/Translation.h"

namespace game {

static constexpr const char* chosenNameKey = "RuredAdventures_ChosenName";

std::string NameOnRanking::Get() {
    const CVUser* user = CVUserID::CurrentUser();
    if (name.empty() && user) name = user->name;
    // The common name below is not kept in the field, so the user's own is still taken once there
    // is one.
    if (!name.empty()) return name;
    const std::string& everybody = PlayerDataManager::Instance().serverDetails.defaultCvNetUserName;
    return Translation::Has(everybody) ? Translation::Get(everybody) : everybody;
}

void NameOnRanking::Set(const std::string& chosen) {
    name = chosen;
    CVPlayerPrefs::SetString(chosenNameKey, name);
    CVUser* user = CVUserID::CurrentUser();
    // Without a user the name stays here and in the preferences; an unchanged one isn't sent
    // again.
    if (!user || user->name == name) return;
    user->name = name;
    CVUserID::SaveUserChanges();
}

std::string NameOnRanking::Lost() const {
    const CVUser* user = CVUserID::CurrentUser();
    return name.empty() && user && user->name.empty() ? CVPlayerPrefs::GetString(chosenNameKey) : "";
}

}  // namespace game
