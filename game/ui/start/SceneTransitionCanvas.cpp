/*
 * Covers the screen, lets the scene change beneath the cover and takes it away afterwards.
 * RunTransition covers and waits for the loaded event, but loads nothing; GoTo adds the loading.
 * Whether the animator's object is active serves as the state that Covers and OnSceneLoaded read.
 */
#include "game/ui/start/SceneTransitionCanvas.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"

namespace game {

REGISTER_COMPONENT(SceneTransitionCanvas)

void SceneTransitionCanvas::Initialize() {
    animator->Object().SetActive(false);
}

void SceneTransitionCanvas::RunTransition() {
    // A hide left over from the last transition would otherwise switch the new cover off too
    // early.
    hiding.Stop();
    engine::Event<const std::string&>& onLoaded = engine::Engine::Current().scenes.onLoaded;
    onLoaded.Remove(this, &SceneTransitionCanvas::OnSceneLoaded);
    onLoaded.Add(this, &SceneTransitionCanvas::OnSceneLoaded);
    animator->Object().SetActive(true);
    comesIn = Occupation(Doing::ComingIn);
    animator->SetTrigger("Show");
}

void SceneTransitionCanvas::GoTo(std::string_view scene) {
    if (InstanceIsNull()) return engine::Engine::Current().scenes.Load(scene);
    if (Covers()) return;  // on its way already
    Instance()->RunTransition();
    // The name is copied into a string, since the task outlives this call and the view's text may
    // not.
    Instance()->StartTask(Instance()->EnterCovered(std::string(scene)));
}

engine::Task SceneTransitionCanvas::EnterCovered(std::string scene) {
    const std::shared_ptr<engine::SceneLoad> load = engine::Engine::Current().scenes.LoadInBackground(scene);
    // Loading begins at once, but the scene may enter only after this wait, which gives the cover
    // time to close.
    co_await engine::RealSeconds(0.8f);
    load->mayEnter = true;
}

void SceneTransitionCanvas::OnSceneLoaded(const std::string&) {
    // After a reset the game starts again without it. A cover that is off would keep the wish to go for its next time.
    if (!animator->Object().ActiveSelf()) return;
    hiding.Stop();
    hiding = StartTask(Hide());
}

engine::Task SceneTransitionCanvas::Hide() {
    co_await engine::RealSeconds(1);
    animator->SetTrigger("Hide");
    co_await engine::RealSeconds(1);
    animator->Object().SetActive(false);
    comesIn = {};
}

}  // namespace game
