/*
 * Loads the sticker catalogue with a check of its entries, and derives from a record the path of
 * its picture and the translated name of its type. The painters in StickerPictures.cpp register
 * for these same path prefixes, so both sides must change together.
 */
#include "game/social/photos/StickerItem.h"

#include "engine/content/ContentValue.h"
#include "engine/content/NeededTexts.h"
#include "engine/staging/Theatre.h"
#include "game/ui/panels/Translation.h"

namespace game {

namespace {
const engine::ContentValue<std::vector<StickerItem>> allStickers("catalogue/stickers", [](const auto& stickers,
                                                                                          const auto& file) {
    const engine::Place top(file);
    engine::NeedTexts(stickers, file.json, top, &StickerItem::Sprite);
    for (size_t i = 0; i < stickers.size(); ++i)
        if (const auto& photo = stickers[i].photo)
            engine::Theatre::NeedModel(photo->model, photo->coat, file.json[i], top.Item(i));
});
}

const std::vector<StickerItem>& StickerItem::All() {
    return *allStickers;
}

// The palette stands before the first space, where TakeWord splits the name: "sky Purr!" gives
// "sky" and "Purr!". The word may hold spaces, the palette may not.
std::string StickerItem::Sprite() const {
    // The path of a word says all about its look, since pictures are kept under their paths.
    if (!photo && picture.empty())
        return "Stickers/Words/" + colors + " " + Translation::Get("Stickers/Words/{0}", {stickerId});
    return "Stickers/" + stickerId;
}

std::string StickerItem::TypeName(StickerType type) {
    return Translation::Get("Stickers/Type/{0}", {type});
}

}  // namespace game
