/*
 * Fills the labels of a card from a saved game's data and keeps the action for its button, which
 * Choose runs. Show can be called again on the same card: it replaces both texts and action.
 */
#include "game/ui/save/DataSummaryDisplay.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Time.h"
#include "game/netclient/userdata/UserDataKeys.h"
#include "game/ui/panels/Translation.h"

namespace game {

using engine::DateTime;

REGISTER_COMPONENT(DataSummaryDisplay)

void DataSummaryDisplay::Show(const std::string& source, const CVUserDataCollection& data, engine::Action<> chosen) {
    onChosen = std::move(chosen);
    title->SetText(Translation::Get("CVNet/UserData/Title/{0}", {source}));
    // A game without these entries reads as a new one: level 1, and 0 for the rest.
    level->SetText(
        engine::Format("{0} {1}", Translation::Get("Panels/Common/Term/Level"), data.GetInt("PlayerManager_Level", 1)));
    coins->SetText(engine::Format("{0:n0}", data.GetInt("PlayerCurrency_Coins", 0)));
    gems->SetText(engine::Format("{0:n0}", data.GetInt("PlayerCurrency_Gems", 0)));
    cats->SetText(engine::Format("{0:n0}", data.GetInt("PlayerKitties_CollectionCount", 0)));
    // A date that can't be parsed is replaced by the present moment, so the card always has one to
    // show.
    const DateTime saved = DateTime::Parse(data.GetString(LAST_DATE_SAVED_KEY)).value_or(engine::Time::Now());
    lastSaved->SetText(saved.ToLocal().Format(Translation::Get("CVNet/UserData/Saved")));
}

}  // namespace game
