#pragma once
// Lets the sounds of furniture pause while the game stands still. While the player looks elsewhere, the engine holds
// all.

#include "engine/content/ComponentTypes.h"

namespace game {

class FurnitureAudioHelper : public engine::Component {
public:
    static constexpr std::string_view soundBank = "FurnitureSounds";

    void OnCreated() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    BOOST_DESCRIBE_CLASS(FurnitureAudioHelper, (), (), (), (paused))

private:
    void Hush();

    bool paused = false;
};

}  // namespace game
