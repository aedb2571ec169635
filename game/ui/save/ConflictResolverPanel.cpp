/*
 * Shows two saved games as cards and carries out the player's choice. HandleConflict and
 * AskForHouse fill `answers` before they show the cards. A card's button leads to Ask, which puts
 * a second question, and from there to Answer, while KeepBoth goes to Answer directly. The choice
 * travels as a pointer to a member of Answers, so it is looked up only when it is carried out.
 */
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
    // `both` stays empty, which hides the button for it, and `localStays` stays false, so either
    // choice warns of a loss.
    answers = {.local = [callback] { callback(Local); },
               .remote = [callback] { RemoteDataReplace::ResolveWithRemoteData(callback); }};
    ShowCards(localData, "Remote", remoteData);
}

void ConflictResolverPanel::AskForHouse(const CVUserDataCollection& here, const CVUserDataCollection& ofAccount,
                                        Answers whatFollows) {
    answers = std::move(whatFollows);
    ShowCards(here, "Account", ofAccount);
}

void ConflictResolverPanel::ShowCards(const CVUserDataCollection& localData, const std::string& otherSource,
                                      const CVUserDataCollection& otherData) {
    // The copy is made once and then filled anew each time, so later questions add no further
    // cards.
    if (!remoteCard) {
        engine::SceneObject& copy = engine::Templates::Copy(localCard->Object(), localCard->Object().Parent());
        copy.name = "RemoteCard";
        remoteCard = copy.Get<DataSummaryDisplay>();
    }
    localCard->Show("Local", localData, {this, [this] { Ask(&Answers::local); }});
    remoteCard->Show(otherSource, otherData, {this, [this] { Ask(&Answers::remote); }});
    keepBoth->SetActive(static_cast<bool>(answers.both));
    Object().SetAsLastSibling();
    Show();
}

void ConflictResolverPanel::Ask(engine::Action<> Answers::*answer) {
    // Only taking the other game can leave the local one in place; choosing the local one always
    // brings the warning.
    const bool otherStays = answer == &Answers::remote && answers.localStays;
    MessagePanel* question =
        MessagePanel::ShowMessage(MessagePanel::MessageType::AreYouSure,
                                  {otherStays ? "CVNet/UserData/OtherStays" : "CVNet/UserData/ResolveWarning"});
    if (!otherStays) question->WarnOfLoss();
    question->SetMessageDelegate({this, [this, answer] { Answer(answer); }});
}

void ConflictResolverPanel::KeepBoth() {
    Answer(&Answers::both);
}

// A finger may be quicker than the panel goes.
void ConflictResolverPanel::Answer(engine::Action<> Answers::*answer) {
    // Emptied before the action runs, so a second press finds no answer to repeat. As the panel is
    // hidden first too, an action may open it again with new answers, and nothing here undoes
    // that.
    const Answers given = std::exchange(answers, {});
    Hide();
    (given.*answer)();
}

}  // namespace game
