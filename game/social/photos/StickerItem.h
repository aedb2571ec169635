#pragma once
// A sticker for photos, as content/catalogue/stickers.json describes it: a model that was photographed, a drawing of
// the theme, or, without either, a word in the player's language.

#include <optional>
#include <string>
#include <vector>

#include "engine/paint/Photo.h"
#include "game/quests/PhotoEvents.h"

namespace game {

struct StickerItem {
    StickerType type = StickerType::Headware;
    std::string stickerId;

    std::optional<engine::Photo> photo;
    std::string picture;
    std::string colors;  // of a word

    // The path of its picture.
    std::string Sprite() const;
    // "Food", for the player.
    std::string TypeName() const { return TypeName(type); }
    static std::string TypeName(StickerType type);

    // All that there are.
    static const std::vector<StickerItem>& All();

    static constexpr auto required = {"type", "stickerId"};
};
BOOST_DESCRIBE_STRUCT(StickerItem, (), (type, stickerId, photo, picture, colors))

}  // namespace game
