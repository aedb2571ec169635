/*
 * Shows pictures one after the other and runs a callback at the end. ShowPicture resets the state
 * and loads the first picture before the panel opens; taps, the back button and the timer in
 * OnFrame then all go through CycleImage. The index currentPictureShown is -1 before the first
 * picture and equals the number of pictures once the panel closes. Effects and sounds wait in
 * tasks of their own.
 */
#include "game/story/panels/PicturePanel.h"

#include "engine/content/Templates.h"
#include "engine/core/Time.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/PlaySound.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(PicturePanel)

void PicturePanel::ShowPicture(std::vector<PictureData> picturesToShow, PictureCompleteDelegate whenSeen,
                               bool showsByItself) {
    if (picturesToShow.empty()) return;
    // Stays false until OnShow, so the timer does not run before the panel is shown.
    startedCycling = false;
    pictures = std::move(picturesToShow);
    pictureComplete = std::move(whenSeen);
    autoCycle = showsByItself;
    cycleTime = 0;
    currentPictureShown = -1;
    CycleImage();
    Show();
}

void PicturePanel::ShowCaption(const std::string& message) {
    caption->SetText(message);
    caption->Object().SetActive(true);
}

void PicturePanel::CycleImage() {
    // The cast keeps the comparison signed: against an unsigned size, -1 would count as huge and
    // the first picture would never come.
    if (currentPictureShown >= static_cast<int>(pictures.size())) return;  // it is on its way out
    // With 3 pictures the index runs through 0, 1 and 2, and the next call makes it 3 and closes.
    if (++currentPictureShown == static_cast<int>(pictures.size())) return CloseDialogue();
    if (currentEffect) currentEffect->Destroy();
    const PictureData& picture = pictures[static_cast<size_t>(currentPictureShown)];
    pictureImage->SetSprite(GetPictureResourcePath(picture.pictureResourceName));
    if (!picture.caption.empty()) ShowCaption(picture.caption);
    // The panel is still off under its first picture, and sounds may go on after the last one.
    for (const EffectData& effect : picture.effectData) PanelManager::Instance()->StartTask(ShowEffect(this, effect));
    for (const AudioData& sound : picture.soundsToPlay) PanelManager::Instance()->StartTask(PlayLater(sound));
}

void PicturePanel::CloseDialogue() {
    // Set before Hide, so a tap during the closing ends at the first check of CycleImage.
    currentPictureShown = static_cast<int>(pictures.size());
    startedCycling = false;
    Hide();
    pictureComplete.RunOnce();
}

Task PicturePanel::ShowEffect(Ref<PicturePanel> panel, EffectData effect) {
    co_await RealSeconds(effect.delay);
    // The PanelManager runs this task, so the panel may be hidden or gone after the delay.
    if (!panel || !panel->isBeingPresented) co_return;
    SceneObject& anchor = *panel->effectAnchor;
    panel->currentEffect = &Templates::Make(effect.specialEffect, &anchor);
    effect.effectAboveImage ? anchor.SetAsLastSibling() : anchor.SetAsFirstSibling();
}

Task PicturePanel::PlayLater(AudioData sound) {
    co_await RealSeconds(sound.delay);
    PlaySound(sound.audioClip);
}

void PicturePanel::OnFrame() {
    constexpr float seconds = 1;
    if (!autoCycle || !startedCycling) return;
    cycleTime += Time::RealDelta();
    if (cycleTime <= seconds) return;
    cycleTime = 0;
    CycleImage();
}

void PicturePanel::OnShow() {
    startedCycling = true;
}

void PicturePanel::OnHide() {
    pictureImage->SetSpriteAsTransparent();
    // CycleImage leaves the label alone when a picture has no caption, so old words must be
    // cleared here.
    caption->SetText("");
    caption->Object().SetActive(false);
    if (currentEffect) currentEffect->Destroy();
}

}  // namespace game
