#include "game/app/save/RemoteDataReplace.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "game/app/save/AutoConflictResolver.h"
#include "game/app/save/DataSteps.h"
#include "game/app/save/SaveFirst.h"
#include "game/app/util/Names.h"
#include "game/netclient/identity/CVUserID.h"

namespace game {

using engine::Log;

namespace {

struct Move {
    AccountOwner owner;
    SuccessFailDelegate onComplete;
};

// What the scene is entered for: a conflict to answer, another user's house, or neither for a reset.
struct Errand {
    CVUserData::ConflictResolutionCallback resolveCallback = {};
    std::optional<Move> move = {};
};
engine::PerRun<Errand> errand;

void Enter(Errand with) {
    *errand = std::move(with);
    engine::Engine::Current().scenes.Load(Utils::Scenes::RemoteDataReplace);
}

void EndMove(const Move& move, const std::optional<CVUserDataResponse>& house) {
    const bool exists = house && house->serverVersion > 0;
    if (exists) CVUserID::MoveTo(move.owner.User(), *house);
    move.onComplete(exists);
    engine::Time::SetScale(1);
    engine::Engine::Current().scenes.Load(Utils::Scenes::Home);
}

void AnswerLocal(const CVUserDataCollection&, const CVUserDataCollection&,
                 CVUserData::ConflictResolutionCallback callback) {
    callback(ConflictResolutionType::Local);
}

}  // namespace

REGISTER_COMPONENT(RemoteDataReplace)

void RemoteDataReplace::ResolveWithRemoteData(CVUserData::ConflictResolutionCallback callback) {
    Enter({.resolveCallback = std::move(callback)});
}

void RemoteDataReplace::ResolveBeforeTheHouse(const CVUserData::ConflictResolutionCallback& resolveCallback) {
    StepList<DataGoes>::Run();
    resolveCallback(ConflictResolutionType::Remote);
}

void RemoteDataReplace::MoveToHouseOf(AccountOwner owner, SuccessFailDelegate onComplete) {
    Enter({.move = Move{std::move(owner), std::move(onComplete)}});
}

void RemoteDataReplace::ResetAndClearData() {
    Enter({});
}

void RemoteDataReplace::OnFirstFrame() {
    if (errand->move) return void(StartTask(ProcessMove()));
    StartTask(errand->resolveCallback ? ProcessDataReplace() : ProcessDataReset());
}

engine::Task RemoteDataReplace::ProcessDataReplace() {
    Log::Warning("ProcessDataReplace starting...");
    co_await engine::EndOfFrame();
    Log::Warning("Clearing out player manager....");
    StepList<DataGoes>::Run();
    co_await engine::EndOfFrame();
    std::exchange(errand->resolveCallback, {})(ConflictResolutionType::Remote);
    co_await engine::EndOfFrame();
    engine::Time::SetScale(1);
    Log::Warning("Loading back to home scene....");
    engine::Engine::Current().scenes.Load(Utils::Scenes::Home);
}

// Here nobody changes anything any more: what is saved is all there is.
engine::Task RemoteDataReplace::ProcessMove() {
    const Move move = *std::exchange(errand->move, {});
    co_await engine::EndOfFrame();
    StepList<DataGoes>::Run();
    co_await engine::EndOfFrame();
    // The resolver of the house went with the house.
    AutoConflictResolver::TakeCharge();
    co_await SaveFirst({this, [this, move](bool saved) {
                            if (!saved) return EndMove(move, {});
                            move.owner.LoadHouse({this, [move](const auto& house) { EndMove(move, house); }});
                        }});
}

engine::Task RemoteDataReplace::ProcessDataReset() {
    Log::Warning("ProcessDataReset starting...");
    co_await engine::EndOfFrame();
    Log::Warning("Clearing out player manager....");
    StepList<DataGoes>::Run();
    co_await engine::EndOfFrame();
    // The resolver of the house went with the house, and the store neither saves nor ends a conflict without one.
    CVUserData::conflictResolver->Clear();
    CVUserData::conflictResolver->Add(this, AnswerLocal);
    if (CVUserData::CurrentState() == CVUserData::State::ResolvingConflict) CVUserData::CancelCurrentConflict();
    co_await engine::Until([] { return CVUserData::CurrentState() == CVUserData::State::Idle; });

    CVUserData::DeleteAll(false);
    CVUserData::SetBool("CVNet_Debug", true);
    CVUserData::onServerSaveComplete->Add(this, &RemoteDataReplace::ShowResetPopup);
    CVUserData::SaveToServer(false);
    // Nobody to save for: it is done already.
    if (CVUserData::CurrentState() == CVUserData::State::Idle) ShowResetPopup(false);
}

void RemoteDataReplace::ShowResetPopup(bool) {
    if (resetPopup) resetPopup->SetActive(true);
}

void RemoteDataReplace::StartAgain() {
    engine::Engine::Current().scenes.Load(Utils::Scenes::LoaderScene);
}

}  // namespace game
