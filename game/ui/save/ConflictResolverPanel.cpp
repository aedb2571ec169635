#include "game/ui/save/ConflictResolverPanel.h"

#include "engine/content/Templates.h"
#include "game/app/save/RemoteDataReplace.h"
#include "game/ui/panels/MessagePanel.h"

namespace game {

using enum ConflictResolutionType;

REGISTER_COMPONENT(ConflictResolverPanel)

void ConflictResolverPanel::HandleConflict(const CVUserDataCollection& localData,
                                           const CVUserDataCollection& remoteData,
                                           CVUserData::ConflictResolutionCallback callback) {
    resolveCallback = std::move(callback);
    if (!remoteCard)
        remoteCard =
            engine::Templates::Copy(localCard->Object(), localCard->Object().Parent()).Get<DataSummaryDisplay>();
    localCard->Show("Local", localData, {this, [this] { Ask(Local); }});
    remoteCard->Show("Remote", remoteData, {this, [this] { Ask(Remote); }});
    Object().SetAsLastSibling();
    Show();
}

void ConflictResolverPanel::Ask(ConflictResolutionType winner) {
    MessagePanel* question =
        MessagePanel::ShowMessage(MessagePanel::MessageType::AreYouSure, {"CVNet/UserData/ResolveWarning"});
    question->WarnOfLoss()->SetMessageDelegate({this, [this, winner] { Resolve(winner); }});
}

void ConflictResolverPanel::Resolve(ConflictResolutionType winner) {
    if (winner == Remote) return RemoteDataReplace::ResolveWithRemoteData(std::move(resolveCallback));
    std::exchange(resolveCallback, {})(Local);
    Hide();
}

}  // namespace game
