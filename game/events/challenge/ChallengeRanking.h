#pragma once
// The ranking of the weekly challenge. It gets what the player has collected as his score, and brings its rows: those
// of the current challenge, or of the last one until the next begins.

#include <optional>
#include <string>
#include <utility>

#include "engine/core/Action.h"
#include "game/events/challenge/ChallengeLeaderboard.h"

namespace game {

class RuredAdventureEvent;
class RuredAdventuresManager;

class ChallengeRanking : public engine::Referable {
public:
    explicit ChallengeRanking(RuredAdventuresManager& challenges) : challenges(challenges) {}

    // Another challenge has begun, or none is on.
    void Restart();

    // --- The player's score

    // False when there is nothing to send, or nobody to take it.
    bool SendScore();
    // Sends a score that the back end hasn't taken yet, once a minute at most. What it has taken changes the rows. They
    // are fetched for that every ten seconds at most, since many cats may come home at once.
    void KeepUp();

    // --- The rows

    // Asks for newer ones. False when there can't be any.
    bool Update();
    // The last that came; none before the first answer.
    const ChallengeLeaderboard* Latest() const { return rows ? &*rows : nullptr; }
    bool IsOfCurrentChallenge() const { return rows && ChallengeOf(rows->leaderboardId); }
    // The player's place on them; -1 while it can't be told, 0 without one.
    int PlayersRank() const;
    // What the player sees: the current one, or the last while the next challenge hasn't begun.
    const ChallengeLeaderboard* Shown() const;
    // What the back end answered, or what a preview shows. True when it is news.
    bool Store(ChallengeLeaderboard answer);
    // Whether the rows were fetched after the end, or could not be: then older ones count, or long after the end none.
    // Asks for them if not. Without a network, only who has sent no score gets on without them.
    bool IsFinal();

private:
    // Answers come late, and another challenge may be on by then: none then.
    static RuredAdventureEvent* ChallengeOf(int leaderboardId);
    // Whether the player takes part. Once he does, the back end isn't asked again.
    void CheckIfJoined(int leaderboardId, engine::Action<bool> answer);
    void Join(int leaderboardId, engine::Action<bool> answer);
    bool HasJoined(int leaderboardId) const;
    engine::Action<bool> NoteJoined(int leaderboardId, engine::Action<bool> answer);
    void Submit(int leaderboardId, int score);
    void SubmitAsMember(int leaderboardId, int score, const char* report);
    bool UpdateLatest();
    void AskForRows(int leaderboardId, const engine::DateTime& end);
    void NoteFailure();

    RuredAdventuresManager& challenges;
    std::optional<ChallengeLeaderboard> rows;
    int failuresAfterEnd = 0;                           // to get the final ones
    std::optional<std::pair<int, std::string>> joined;  // the last ranking that somebody takes part in, and who
    bool isJoining = false;                             // with a score, and more may be collected meanwhile
    int acceptedScore = 0;                     // that the back end has of this challenge, as far as this run knows
    bool rowsAreBehind = false;                // it has taken a score since they came
    engine::TimeSpan lastScoreSent, nextRows;  // by a clock that nobody can turn
};

}  // namespace game
