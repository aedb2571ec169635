#pragma once
// Keeps who the player is among others: the face. It stays for as long as the game runs, and goes when somebody else's
// saved game comes.
//
//     PlayerManager::ShowFace(*profileImage);
//     profileFrame->SetColors(PlayerManager::FrameColors());

#include "game/app/modules/PersistentSingleton.h"
#include "game/app/persist/ObservablePref.h"
#include "game/social/profile/ProfilePicture.h"

namespace game {

class ManagedImage;

class PlayerManager : public PersistentSingleton<PlayerManager> {
public:
    // None until the player has chosen one.
    std::optional<game::ProfilePicture> ProfilePicture;
    void LoadProfileRured();
    void SaveProfileRured() const;

    // --- For whoever shows the player

    // Dive's, while there is no other.
    static void ShowFace(ManagedImage& image);
    static std::string FrameColors();  // of the theme

protected:
    void Initialize() override;
    bool DestroyGameObject() const override { return true; }

    BOOST_DESCRIBE_CLASS(PlayerManager, (), (), (), ())

private:
    ObservablePrefDateTime firstPlayTime;
};

}  // namespace game
