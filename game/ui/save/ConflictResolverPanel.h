#pragma once
// Lets the player choose between two saved games: that of this device and another one. It asks when a login has led to
// another house. It can also resolve the store's conflicts in place of AutoConflictResolver, which needs nobody:
//
//     CVUserData::conflictResolver->Add(panel, &ConflictResolverPanel::HandleConflict);

#include "game/netclient/userdata/CVUserData.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/save/DataSummaryDisplay.h"

namespace game {

class ConflictResolverPanel : public Panel {
public:
    void HandleConflict(const CVUserDataCollection& localData, const CVUserDataCollection& remoteData,
                        CVUserData::ConflictResolutionCallback callback);

    // What follows each answer.
    struct Answers {
        engine::Action<> local, remote;
        engine::Action<> both;    // without one, the player must give one of them up
        bool localStays = false;  // with an account of its own, when the player goes on in the other one
    };
    // Which house is the player's: the one that is here, or that of the account?
    void AskForHouse(const CVUserDataCollection& here, const CVUserDataCollection& ofAccount, Answers whatFollows);

    void KeepBoth();

    // It must be answered.
    void OnBackPressed() override {}

protected:
    engine::Ref<DataSummaryDisplay> localCard;
    engine::Ref<engine::SceneObject> keepBoth;

    BOOST_DESCRIBE_CLASS(ConflictResolverPanel, (Panel), (KeepBoth), (localCard, keepBoth), ())

private:
    void ShowCards(const CVUserDataCollection& localData, const std::string& otherSource,
                   const CVUserDataCollection& otherData);
    // Asks once more, and tells what becomes of the other saved game. Mostly it is lost.
    void Ask(engine::Action<> Answers::*answer);
    void Answer(engine::Action<> Answers::*answer);

    engine::Ref<DataSummaryDisplay> remoteCard;  // a copy of the other one, from the first conflict on
    Answers answers;
};

}  // namespace game
