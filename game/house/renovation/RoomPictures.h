#pragma once
// Pictures of rooms and parts of the garden as they are when they are done. Those that the player can have next are
// taken ahead.

#include "engine/core/PerRun.h"
#include "game/house/PicturesAhead.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

class RoomPictures : public PicturesAhead {
public:
    // None where no house is.
    static RoomPictures* Instance() { return instance->Get(); }

    static std::string PathOf(const std::string& roomNumber) { return "Rooms/" + roomNumber; }
    // Takes it now if nobody has yet, so that a panel which is about to show it opens at once.
    static void Prepare(const std::string& roomNumber) { const SpriteWrapper taken(PathOf(roomNumber)); }

    // The player may renovate another room.
    void OnRoomOpened() { LookAgain(); }

    void OnCreated() override { *instance = this; }

private:
    std::vector<std::string> Wanted() const override;

    static inline engine::PerRun<engine::Ref<RoomPictures>> instance;
    BOOST_DESCRIBE_CLASS(RoomPictures, (PicturesAhead), (), (), ())
};

}  // namespace game
