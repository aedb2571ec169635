#include "game/app/save/RemoteDataReplace.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "game/app/save/DataSteps.h"
#include "game/app/util/Names.h"

namespace game {

using engine::Log;

namespace {

// What the scene is entered for: a conflict to answer, or none for a reset.
engine::PerRun<CVUserData::ConflictResolutionCallback> resolveCallback;

void Enter(CVUserData::ConflictResolutionCallback callback) {
    *resolveCallback = std::move(callback);
    engine::Engine::Current().scenes.Load(Utils::Scenes::RemoteDataReplace);
}

void AnswerLocal(const CVUserDataCollection&, const CVUserDataCollection&,
                 CVUserData::ConflictResolutionCallback callback) {
    callback(ConflictResolutionType::Local);
}

}  // namespace

REGISTER_COMPONENT(RemoteDataReplace)

void RemoteDataReplace::ResolveWithRemoteData(CVUserData::ConflictResolutionCallback callback) {
    Enter(std::move(callback));
}

void RemoteDataReplace::ResolveBeforeTheHouse(const CVUserData::ConflictResolutionCallback& resolveCallback) {
    StepList<DataGoes>::Run();
    resolveCallback(ConflictResolutionType::Remote);
}

void RemoteDataReplace::ResetAndClearData() {
    Enter({});
}

void RemoteDataReplace::OnFirstFrame() {
    StartTask(*resolveCallback ? ProcessDataReplace() : ProcessDataReset());
}

engine::Task RemoteDataReplace::ProcessDataReplace() {
    Log::Warning("ProcessDataReplace starting...");
    co_await engine::EndOfFrame();
    Log::Warning("Clearing out player manager....");
    StepList<DataGoes>::Run();
    co_await engine::EndOfFrame();
    std::exchange(*resolveCallback, {})(ConflictResolutionType::Remote);
    co_await engine::EndOfFrame();
    engine::Time::SetScale(1);
    Log::Warning("Loading back to home scene....");
    engine::Engine::Current().scenes.Load(Utils::Scenes::Home);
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
