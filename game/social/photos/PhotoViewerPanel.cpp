/*
 * Shows one file of a list and leafs through the others, round from the last to the first.
 * Configure needs an index that fits the list, since a swipe counts on from it. The recognizers
 * are registered only while the panel is open: OnShow adds them, and both OnHide and OnDestroyed
 * take them out.
 */
#include "game/social/photos/PhotoViewerPanel.h"

#include "engine/animation/WidgetTweens.h"
#include "engine/input/gestures/Gestures.h"
#include "engine/interface/LastTap.h"
#include "game/ui/widgets/PlaySound.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(PhotoViewerPanel)

void PhotoViewerPanel::Configure(const std::filesystem::path& newFile, PhotoUtils::Files files, int newIndex) {
    file = newFile;
    photoFiles = std::move(files);
    index = newIndex;
    Show();
}

void PhotoViewerPanel::OnCreated() {
    tapRecognizer.onRecognized.Add(this, [this] {
        LastTap::Current().Note(tapRecognizer.Focus(), &Object());
        Hide();
    });
    swipeRecognizer.onRecognized.Add(this, &PhotoViewerPanel::OnSwipe);
}

void PhotoViewerPanel::OnShow() {
    Gestures::Add(tapRecognizer);
    Gestures::Add(swipeRecognizer);
    Load(file);
}

void PhotoViewerPanel::OnSwipe() {
    if (photoFiles.empty()) return;
    const int count = static_cast<int>(photoFiles.size()), step = swipeRecognizer.ToTheRight() ? -1 : 1;
    // Adding count keeps the sum from going below zero: of 5 photos, back from the first is (0 - 1
    // + 5) % 5 = 4. The check for an empty list prevents a division by zero.
    index = (index + step + count) % count;
    Load(photoFiles[static_cast<size_t>(index)]);
    PlaySound("Sounds/PhotoTurns");
    // It comes from the side from which the finger pulled it.
    Box& print = *photo->Object().Parent()->Get<Box>();
    // For the next photo, step is 1: it starts 160 to the right and glides to the middle.
    print.SetPosition({static_cast<float>(step) * 160, 0});
    MoveTo(print, {0, 0}, 0.22f).Ease(Ease::OutCubic).InRealTime();
}

void PhotoViewerPanel::Load(const std::filesystem::path& from) {
    photo->SetSprite(from, {}, {});
}

void PhotoViewerPanel::RemoveRecognizers() {
    Gestures::Remove(tapRecognizer);
    Gestures::Remove(swipeRecognizer);
}

void PhotoViewerPanel::OnHide() {
    RemoveRecognizers();
    photo->SetSpriteAsTransparent();
}

void PhotoViewerPanel::OnDestroyed() {
    RemoveRecognizers();
    Panel::OnDestroyed();
}

}  // namespace game
