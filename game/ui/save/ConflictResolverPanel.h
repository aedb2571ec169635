#pragma once
// Lets the player choose between the saved game of this device and that of the back end. It can resolve the store's
// conflicts in place of AutoConflictResolver, which needs nobody:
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

    // It must be answered.
    void OnBackPressed() override {}

protected:
    engine::Ref<DataSummaryDisplay> localCard;

    BOOST_DESCRIBE_CLASS(ConflictResolverPanel, (Panel), (), (localCard), ())

private:
    // Asks once more, for the other saved game is lost.
    void Ask(ConflictResolutionType winner);
    void Resolve(ConflictResolutionType winner);

    engine::Ref<DataSummaryDisplay> remoteCard;  // a copy of the other one, from the first conflict on
    CVUserData::ConflictResolutionCallback resolveCallback;
};

}  // namespace game
