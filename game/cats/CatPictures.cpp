/*
 * Decides where the picture of a cat comes from, and takes those pictures that lie in folders. The
 * GetParameterWrapper functions turn a cat, a catalogue item or a rarity into a SpriteWrapper,
 * with the caller's fallback along. The photographers joined to PictureFolders work from the other
 * end: they get a picture's name, and read the cat's id and its hat out of it. So the names built
 * below and the way they are taken apart above have to agree.
 */
#include "game/cats/CatPictures.h"

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "game/cats/CatCatalogue.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/appearance/CatModels.h"
#include "game/cats/appearance/CatPortraits.h"
#include "game/ui/pictures/ParameterWrappers.h"
#include "game/ui/pictures/PictureFolders.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

using engine::Log;

namespace {

using Photographer = engine::Bitmap (*)(const engine::ModelView::Look& cat, const std::string& hat, int pixels);

// The pictures of cats in the catalogue are portraits, too: they lie where CustomRuredAttributes says.
std::optional<engine::Bitmap> Take(Photographer photographer, std::string_view catId, int size,
                                   const std::string& hat = "") {
    // Searches both lists by id. An unknown id, or a cat for which CatModels has no look, gives no
    // picture.
    const CatCatalogue& catalogue = CatCatalogue::Get();
    for (const CatCatalogue::Cats* cats : {&catalogue.kitties, &catalogue.adventureKitties})
        for (const auto& cat : *cats)
            if (cat->CatId() == catId)
                if (const auto look = CatModels::LookOf(*cat->Attributes())) return photographer(*look, hat, size);
    return std::nullopt;
}

// Behind the name of a picture, the hat that the cat wears on it.
constexpr std::string_view wearing = " with ";

// "Zarori with HAT0009" gives "HAT0009"; a name without the separator gives an empty string, for
// no hat.
std::string HatOn(const std::string& name) {
    const size_t end = name.find(wearing);
    return end == name.npos ? "" : name.substr(end + wearing.size());
}

// Adds the photographers while the program starts. As with any `&&`, one that returns false keeps
// the next from being added.
[[maybe_unused]] const bool known =
    PictureFolders::AddPhotographer("Kitties/",
                                    [](const std::string& name) {
                                        // Without a hat, find returns npos and substr keeps the
                                        // whole name as the id.
                                        return Take(CatModels::TakePortrait, name.substr(0, name.find(wearing)), 512,
                                                    HatOn(name));
                                    }) &&
    PictureFolders::AddPhotographer("Kitties/Thumbs/",
                                    [](const std::string& name) {
                                        // Cutting at "-thumb" removes the hat as well, since it
                                        // stands behind: "Zarori-thumb with HAT0009" gives the id
                                        // "Zarori", and HatOn reads the hat from the full name.
                                        return Take(CatModels::TakeFace, name.substr(0, name.rfind("-thumb")), 256,
                                                    HatOn(name));
                                    }) &&
    // Dive wears a helmet where something has to be mended.
    PictureFolders::AddPhotographer("InGameUI/", [](const std::string& name) {
        // This folder holds other pictures too, so any other name is declined with nullopt.
        return name == "ConstructionDive512"
                   ? Take(CatModels::TakePortrait, PlayerKitties::DiveIdentifier, 512, "HAT0009")
                   : std::nullopt;
    });

}  // namespace

// No cat counts as Preloaded; otherwise RuredManager tells whether the picture is a texture made
// in the game or a resource.
LoadOrigins GetLoadOrigins(const CustomRuredAttributes* customRuredAttributes) {
    if (customRuredAttributes)
        return RuredManager::IsSpriteCreatedFromTexture(customRuredAttributes) ? LoadOrigins::Texture
                                                                               : LoadOrigins::Resources;
    Log::Info("== ManagedSprite == unable to ket load origins for ruredAttributes");
    return LoadOrigins::Preloaded;
}

// Three ways lead to a picture: a null record gets the fallback, a catalogue cat a path, and any
// other cat its portrait from CatPortraits.
SpriteWrapper GetParameterWrapper(const CatRecord& cat, bool thumbnail, SpriteRef fallbackSprite) {
    if (!cat) {
        Log::Info("== Managed Sprite == CustomRuredAttribute is null. Setting sprite to transparent");
        Log::Info(
            "== Managed Sprite == GetParameterWrapper is not configured for this type of CustomRuredAttribute. Setting "
            "sprite to transparent");
        return FallbackWrapper(std::move(fallbackSprite));
    }
    if (GetLoadOrigins(cat.get()) == LoadOrigins::Resources) {
        std::string path = cat->GetSpriteResourcePath(thumbnail);
        // Uses the same separator that HatOn looks for. The hat makes it a different path, so the
        // cat with and without its hat are two pictures.
        if (cat->HasHat()) path.append(wearing).append(cat->hatId);
        return SpriteWrapper(path, std::move(fallbackSprite));
    }
    SpriteRef portrait = CatPortraits::PictureOf(cat, thumbnail);
    // As long as there is no portrait, the fallback stands in.
    if (!portrait) return FallbackWrapper(std::move(fallbackSprite));
    return {std::move(portrait), LoadOrigins::Texture, std::move(fallbackSprite)};
}

// Tries the item's own picture first, without a hat. The silhouette of an unknown cat comes next,
// but a fallback given by the caller goes before it, and so it is used just when there is none and
// PlayerKitties exists.
SpriteWrapper GetParameterWrapper(const RuredItem* ruredItem, bool thumbnail, SpriteRef fallbackSprite) {
    if (ruredItem && ruredItem->Attributes())
        return SpriteWrapper(ruredItem->Attributes()->GetSpriteResourcePath(thumbnail), std::move(fallbackSprite));
    if (!fallbackSprite && PlayerKitties::Instance())
        return SpriteWrapper(std::string(PlayerKitties::UnknownCatSilhouetteSpriteResourcePath));
    Log::Info(
        "== Managed Sprite == GetParameterWrapper is not configured for this type of RuredItem. setting sprite to "
        "transparent");
    return FallbackWrapper(std::move(fallbackSprite));
}

SpriteWrapper GetParameterWrapper(Rarity rarity, SpriteRef fallbackSprite) {
    return SpriteWrapper(engine::Format("RarityBadges/Badge_{0}", rarity), std::move(fallbackSprite));
}

}  // namespace game
