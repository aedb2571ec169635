/*
 * Carries out one errand at a time in a scene of its own. The static methods store the errand and
 * load the scene; OnFirstFrame takes it out and starts the coroutine for it. Each coroutine runs
 * the DataGoes steps before any values change. Replacing and moving end in GoHome, which gives way
 * to an errand that came meanwhile, while a reset stays until StartAgain loads the loader scene.
 */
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

// What the scene is entered for. Whoever comes without an errand only passes through on his way home.
struct Nothing {};
struct Conflict {
    CVUserData::ConflictResolutionCallback resolveCallback;
};
struct Move {
    AccountOwner owner;
    SuccessFailDelegate onComplete;
};
struct Reset {};
using Errand = std::variant<Nothing, Conflict, Move, Reset>;
// Outlives the scene change. It holds Nothing again as soon as OnFirstFrame has taken the errand,
// so anything else in it is still waiting.
engine::PerRun<Errand> errand;

// The errand is stored before the scene is loaded, because OnFirstFrame finds out from it what to
// do.
void Enter(Errand with) {
    *errand = std::move(with);
    engine::Engine::Current().scenes.Load(Utils::Scenes::RemoteDataReplace);
}

// Unless another errand came meanwhile.
void GoHome() {
    if (!std::holds_alternative<Nothing>(*errand)) return;
    engine::Time::SetScale(1);
    Log::Warning("Loading back to home scene....");
    engine::Engine::Current().scenes.Load(Utils::Scenes::Home);
}

// No answer and a server version of 0 both mean that there is no house to move to: the user stays,
// and the caller hears false. With version 7 the user changes first, so the caller already finds
// the new one. GoHome comes last, so that an errand entered by the caller's answer isn't overtaken
// by the home scene.
void EndMove(const Move& move, const std::optional<CVUserDataResponse>& house) {
    const bool exists = house && house->serverVersion > 0;
    if (exists) CVUserID::MoveTo(move.owner.User(), *house);
    move.onComplete(exists);
    GoHome();
}

bool IsOnTheWay() {
    // The errand alone isn't enough: it is taken out on the first frame, while the work goes on
    // for many more. The scene's name covers that time.
    return !std::holds_alternative<Nothing>(*errand) ||
           engine::Engine::Current().scenes.Current() == Utils::Scenes::RemoteDataReplace;
}

// Lets the device win whatever the two sides hold, so that a reset isn't undone by the back end's
// old values.
void AnswerLocal(const CVUserDataCollection&, const CVUserDataCollection&,
                 CVUserData::ConflictResolutionCallback callback) {
    callback(ConflictResolutionType::Local);
}

}  // namespace

REGISTER_COMPONENT(RemoteDataReplace)

void RemoteDataReplace::ResolveWithRemoteData(CVUserData::ConflictResolutionCallback callback) {
    Enter(Conflict{std::move(callback)});
}

void RemoteDataReplace::ResolveBeforeTheHouse(const CVUserData::ConflictResolutionCallback& resolveCallback) {
    // The steps come first, so that whoever knows the old values is gone when the new ones arrive.
    StepList<DataGoes>::Run();
    resolveCallback(ConflictResolutionType::Remote);
}

void RemoteDataReplace::MoveToHouseOf(AccountOwner owner, SuccessFailDelegate onComplete) {
    if (!IsOnTheWay()) Enter(Move{std::move(owner), std::move(onComplete)});
}

void RemoteDataReplace::ResetAndClearData() {
    Enter(Reset{});
}

void RemoteDataReplace::CallOff() {
    *errand = {};
}

void RemoteDataReplace::OnFirstFrame() {
    // Clears the shared errand at once. What GoHome finds there later can then only be a newer
    // one.
    const Errand now = std::exchange(*errand, {});
    if (const auto* conflict = std::get_if<Conflict>(&now))
        return void(StartTask(ProcessDataReplace(conflict->resolveCallback)));
    if (const auto* move = std::get_if<Move>(&now)) return void(StartTask(ProcessMove(move->owner, move->onComplete)));
    if (std::holds_alternative<Reset>(now)) return void(StartTask(ProcessDataReset()));
    GoHome();
}

// The callback is taken by value, as the coroutine goes on after OnFirstFrame has returned and its
// local errand is gone.
engine::Task RemoteDataReplace::ProcessDataReplace(CVUserData::ConflictResolutionCallback resolveCallback) {
    Log::Warning("ProcessDataReplace starting...");
    co_await engine::EndOfFrame();
    Log::Warning("Clearing out player manager....");
    StepList<DataGoes>::Run();
    co_await engine::EndOfFrame();
    resolveCallback(ConflictResolutionType::Remote);
    co_await engine::EndOfFrame();
    GoHome();
}

// Here nobody changes anything any more: what is saved is all there is.
engine::Task RemoteDataReplace::ProcessMove(AccountOwner owner, SuccessFailDelegate onComplete) {
    // The answer to LoadHouse may come after this coroutine has ended, so the callbacks capture
    // copies of the move, not references.
    const Move move{std::move(owner), std::move(onComplete)};
    co_await engine::EndOfFrame();
    StepList<DataGoes>::Run();
    co_await engine::EndOfFrame();
    // The resolver of the house went with the house.
    AutoConflictResolver::TakeCharge();
    co_await SaveFirst({this, [this, move](bool saved) {
                            // Without a successful save the move is given up before the other
                            // house is even asked for, and EndMove reports false.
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
    // A save or load still under way has to end before the deletion, or it would run alongside it.
    co_await engine::Until([] { return CVUserData::CurrentState() == CVUserData::State::Idle; });

    CVUserData::DeleteAll(false);
    // Set after the deletion, which would otherwise take it along. ServerSaveUtil shows its saving
    // indicator only with this value.
    CVUserData::SetBool("CVNet_Debug", true);
    // Added before the save begins, so that its end can't be missed. The popup appears whether or
    // not the save went well.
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
