#pragma once
// Brings the player from the icon into the house: checks that the game can run here, asks once for consent, looks for a
// saved game at the back end, prepares the house and waits for Play.

#include "engine/animation/Animator.h"
#include "engine/interface/Label.h"
#include "engine/interface/Slider.h"
#include "game/app/start/CVNetLoader.h"
#include "game/ui/start/BugInfoPanel.h"
#include "game/ui/start/GDPRPanel.h"
#include "game/ui/start/InfoPanel.h"
#include "game/ui/start/TitleScreen.h"
#include "game/ui/widgets/RuredButton.h"

namespace engine {
class SceneLoad;
}

namespace game {

class SplashScreenLoader : public engine::Component {
public:
    void PlayButtonPressed();
    // Shows how to reach the support, or hides it again.
    void SupportButtonPressed();

    // Whether the system keeps the game's own files from it, as one version of Android does.
    static bool UnableToLoadOBB();
    // The version of Android, as programs count it; 0 elsewhere.
    static int GetSDKInt();

    void OnCreated() override;
    void OnFirstFrame() override;
    void OnDestroyed() override;

protected:
    float splashDuration = 2;
    engine::Ref<engine::Animator> splash, gdprAnimator;
    engine::Ref<GDPRPanel> gdprPanel;
    engine::Ref<CVNetLoader> migrationLoader;
    engine::Ref<TitleScreen> title;
    engine::Ref<engine::SceneObject> findingGame;
    engine::Ref<engine::Slider> loadingBar;
    engine::Ref<engine::Label> loadingProgress;
    engine::Ref<engine::SceneObject> playGamePanel;
    engine::Ref<RuredButton> playButton;
    engine::Ref<InfoPanel> infoPanel;
    engine::Ref<BugInfoPanel> bugInfoPanel;

    BOOST_DESCRIBE_CLASS(SplashScreenLoader, (), (PlayButtonPressed, SupportButtonPressed),
                         (splashDuration, splash, gdprAnimator, gdprPanel, migrationLoader, title, findingGame,
                          loadingBar, loadingProgress, playGamePanel, playButton, infoPanel, bugInfoPanel),
                         (unrecoverableContactSupport))

private:
    // --- The steps of the start, in their order

    engine::Task LoadSequence();
    void RestartOldIntroduction();
    engine::Task Migrate();
    void AskForConsent();
    void GDPRComplete();
    engine::Task LoadSceneIE(bool hidingGDPR);
    engine::Task FindGame();
    void ContactSupport();
    engine::Task LoadHome();
    void ShowProgress(int percent);
    engine::Task Play();

    void LoadScene(bool hidingGDPR) { StartTask(LoadSceneIE(hidingGDPR)); }

    bool migrationReady = false;
    std::optional<bool> dataRecoveryResponse;  // whether the saved game was found, once that is known
    bool unrecoverableContactSupport = false;  // it can't be used
    std::shared_ptr<engine::SceneLoad> asyncLoadSceneOperation;
};

}  // namespace game
