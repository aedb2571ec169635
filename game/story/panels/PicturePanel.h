#pragma once
// Pictures of the story, one after the other: each tap shows the next one, or some seconds do. A picture can bring
// effects and sounds of its own.
//
//     PanelManager::Instance()->GetPanel<PicturePanel>()->ShowPicture(pictures, {this, &Letter::WasRead}, false);

#include "engine/interface/Label.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class PicturePanel : public Panel {
public:
    // Runs once, when the last picture has been seen.
    using PictureCompleteDelegate = engine::Action<>;

    // Both come so many seconds of real time after their picture, even if another one is shown by then.
    struct EffectData {
        std::string specialEffect;  // a template
        bool effectAboveImage = false;
        float delay = 0;
    };
    struct AudioData {
        std::string audioClip;  // a bank and a group in it, "Sounds/LevelUp"
        float delay = 0;
    };
    struct PictureData {
        std::string pictureResourceName;
        std::vector<EffectData> effectData;
        std::vector<AudioData> soundsToPlay;
        std::string caption{};  // words below it; without any, those below the last picture stay
    };

    // Without pictures nothing happens. With `autoCycle` each of them is seen for a second.
    void ShowPicture(std::vector<PictureData> picturesToShow, PictureCompleteDelegate whenSeen, bool autoCycle);
    // Words below the picture.
    void ShowCaption(const std::string& message);

    static std::string GetPictureResourcePath(const std::string& picture) { return "StoryMomentPictures/" + picture; }

    // --- The player's answers

    void ImageTapped() { CycleImage(); }
    void OnBackPressed() override { CycleImage(); }
    // The next picture; after the last one it closes.
    void CycleImage();
    // Leaves out those that are left.
    void CloseDialogue();

    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

protected:
    engine::Ref<ManagedImage> pictureImage;
    engine::Ref<engine::SceneObject> effectAnchor;
    engine::Ref<engine::Label> caption;
    BOOST_DESCRIBE_CLASS(PicturePanel, (Panel), (ImageTapped, CloseDialogue), (pictureImage, effectAnchor, caption),
                         (currentPictureShown))

private:
    static engine::Task ShowEffect(engine::Ref<PicturePanel> panel, EffectData effect);
    static engine::Task PlayLater(AudioData sound);

    PictureCompleteDelegate pictureComplete;
    std::vector<PictureData> pictures;
    int currentPictureShown = -1;
    bool autoCycle = false, startedCycling = false;
    float cycleTime = 0;
    engine::Ref<engine::SceneObject> currentEffect;
};
BOOST_DESCRIBE_STRUCT(PicturePanel::EffectData, (), (specialEffect, effectAboveImage, delay))
BOOST_DESCRIBE_STRUCT(PicturePanel::AudioData, (), (audioClip, delay))
BOOST_DESCRIBE_STRUCT(PicturePanel::PictureData, (), (pictureResourceName, effectData, soundsToPlay, caption))

}  // namespace game
