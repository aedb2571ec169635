#pragma once
// What quests hear of photos. Whoever takes and decorates them raises these, and says that photos can be taken:
//
//     photoEvents->canTakePhotos = [] { return true; };
//     photoEvents->onPhotoTaken();
//
// Until then, nobody asks for a photo.

#include <boost/describe/enum.hpp>
#include <functional>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "game/app/util/Feature.h"

namespace game {

// The tabs of the sticker editor. Numbers are kept in saved games.
enum class StickerType { Headware, Face, Accessories, Footwear, Food, Other, Text, Emojis, Count, Any };
BOOST_DESCRIBE_ENUM(StickerType, Headware, Face, Accessories, Footwear, Food, Other, Text, Emojis, Count, Any)

struct PhotoEvents {
    // A photo and its small copy are stored.
    engine::Event<> onPhotoTaken;
    // A decorated one is stored: which types of stickers are on it, each once.
    engine::Event<const std::vector<StickerType>&> onPhotoEdited;

    std::function<bool()> canTakePhotos;

    static bool CanTakePhotos();
};
inline engine::PerRun<PhotoEvents> photoEvents;

inline bool PhotoEvents::CanTakePhotos() {
    return Ask(photoEvents->canTakePhotos, false);
}

}  // namespace game
