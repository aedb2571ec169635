/*
 * Sends a small request at a set interval and when the player comes back, and takes an answer
 * without error as a sign of connection. Init makes the one component that does this, and keeps it
 * across scenes. The outcome goes through SetConnected, which tells the listeners.
 */
#include "game/netclient/identity/CVConnect.h"

#include "engine/core/SceneObject.h"
#include "game/netclient/identity/CVNetTime.h"
#include "game/netclient/transport/CVNetSettings.h"

namespace game {

namespace {

struct ConnectState {
    engine::Ref<CVConnect> instance;
    std::optional<bool> connected;  // nothing before the first answer
};
engine::PerRun<ConnectState> connectState;

// In seconds; 0 or less turns off both the timer and the check on return.
int CheckEvery() {
    return CVNetSettings::Instance().connectionTestFrequency;
}

}  // namespace

void CVConnect::Init() {
    if (connectState->instance) return;
    engine::SceneObject& object = engine::SceneObject::Create("CVConnect");
    object.KeepAcrossScenes();
    connectState->instance = &object.Add<CVConnect>();
}

void CVConnect::OnCreated() {
    if (CheckEvery() > 0) StartTask(CheckForever(static_cast<float>(CheckEvery())));
}

engine::Task CVConnect::CheckForever(float seconds) {
    while (true) {
        co_await engine::RealSeconds(seconds);
        TriggerConnectionCheck();
    }
}

void CVConnect::OnAppPaused(bool paused) {
    CVNetTime::OnApplicationPaused();
    if (!paused && CheckEvery() > 0) TriggerConnectionCheck();
}

void CVConnect::TriggerConnectionCheck() {
    CVNet::SendSilentPost("connect", {}, CVRequestBody(), {this, &CVConnect::OnAnswer});
}

void CVConnect::OnAnswer(const CVNet::Response& response) {
    SetConnected(!response.IsError());
    // An error ends the refresh as well.
    CVNetTime::RefreshComplete();
}

bool CVConnect::Connected() {
    return connectState->connected.value_or(false);
}

void CVConnect::SetConnected(bool connected) {
    // An empty optional differs from both values, so a first false is told, but a second one
    // isn't.
    if (std::exchange(connectState->connected, connected) != connected) (*onConnectedStateChanged)(connected);
}

}  // namespace game
