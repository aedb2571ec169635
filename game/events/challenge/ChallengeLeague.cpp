/*
 * Keeps the player's league and the one last announced as two stored values. Move changes the
 * first after a ranking, and Announce compares the two, brings the second up to date and shows a
 * message. Initialize has to come first, as it sets the limits and ties both values to their keys.
 */
#include "game/events/challenge/ChallengeLeague.h"

#include "game/app/tuning/PlayerDataManager.h"
#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/events/challenge/ChallengeLeaderboard.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/house/dialogue/CharacterManager.h"
#include "game/ui/panels/CharacterMessagePanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using engine::Format;

void ChallengeLeague::Initialize(AdventureLeagues lowestLeague, AdventureLeagues highestLeague) {
    lowest = lowestLeague;
    highest = highestLeague;
    now.Initialize("RuredAdventures_PlayersLeague", static_cast<int>(lowest));
    // Both values begin at the same league, so a new player isn't told of a change.
    told.Initialize("RuredAdventures_PlayersPreviousLeague", static_cast<int>(lowest));
}

void ChallengeLeague::Move(int rank) {
    // Places past the last rank count as the last: 73 becomes 50 and is compared with the demotion
    // range as such.
    rank = std::clamp(rank, ChallengeLeaderboard::firstRank, ChallengeLeaderboard::lastRank);
    const PlayerDataLeaderboardRanges& ranges = PlayerDataManager::Instance().leaderboardRanges;
    if (rank <= ranges.promotionRange.max)
        Promote();
    else if (rank >= ranges.demotionRange.min)
        Demote();
}

void ChallengeLeague::Promote() {
    // A player in the highest league stays there, however good the place.
    if (Now() < highest) now += 1;
}

void ChallengeLeague::Demote() {
    if (Now() > lowest) now -= 1;
}

void ChallengeLeague::Announce(const std::string& playerName) {
    if (Now() == Told()) return;
    RuredAdventuresManager::Log("Player Changed League");
    const std::string from = RuredAdventuresLeague{Told()}.LeagueName(), to = RuredAdventuresLeague{Now()}.LeagueName();
    // The names are formed before this, since afterwards both values are equal. It also comes
    // before the checks below, so a change counts as told even when no message can be shown.
    told = now;
    const CharacterManager* characters = CharacterManager::Instance();
    if (!PanelManager::Instance() || !characters ||
        !characters->GetCharacterItemForDialogueCharacter(DialogueCharacters::Dive))
        return;
    CharacterMessagePanel::ShowMessage(GetParameterWrapper(PlayerKitties::Instance()->Dive(), inFull),
                                       Translation::Get("RuredAdventures/LeagueChange/Generic/Title"),
                                       Format(Translation::Get("RuredAdventures/LeagueChange/Generic/Message"),
                                              playerName.empty() ? "Player" : engine::AsTyped(playerName), from, to),
                                       Translation::Get("Panels/Common/Term/Okay"));
}

}  // namespace game
