/*
 * Takes the pictures of speakers when their paths are asked for. Three photographers, one for each
 * folder, turn a picture's name back into speaker, expression and size; cats are then taken
 * through CatModels with the pose and hat of their expression, people in the theatre. An empty
 * result means that there is no such picture, which DialoguePanel uses to fall back on the usual
 * one. GetParameterWrapper goes the other way, from a speaker to the path.
 */
#include "game/house/dialogue/CharacterPictures.h"

#include "engine/Engine.h"
#include "engine/content/ContentValue.h"
#include "engine/paint/Painter.h"
#include "engine/staging/Portrait.h"
#include "engine/staging/Theatre.h"
#include "game/cats/CatCatalogue.h"
#include "game/cats/appearance/CatModels.h"
#include "game/house/dialogue/CharacterItem.h"
#include "game/ui/pictures/ParameterWrappers.h"
#include "game/ui/pictures/PictureFolders.h"

namespace game {

using namespace engine;
using Expressions = DialogueComponent::Expressions;

namespace {

// How a cat looks while it speaks.
struct CatFace {
    std::string pose, hat;
    BOOST_DESCRIBE_CLASS(CatFace, (), (pose, hat), (), ())
};
// By the names of expressions.
const ContentValue<std::map<std::string, CatFace>> catFaces("catalogue/expressions");

// Where pictures of speakers are taken from. The large ones end below at the same height, where the paper cuts them.
constexpr int largePixels = 512, smallPixels = 192;
const PortraitView bust{.pixels = largePixels, .above = 5, .left = 12, .frame = PortraitFrame{{0, 0.053f, 0}, 0.535f}};
const PortraitView head{.pixels = smallPixels, .above = 5, .left = 12, .frame = PortraitFrame{{0, 0.007f, 0}, 0.257f}};
const PortraitView cat{.pixels = largePixels, .above = 6, .left = 16, .frame = PortraitFrame{{0, 0.31f, 0}, 0.48f}};
const PortraitView catHead{.pixels = smallPixels, .above = 6, .left = 16, .frame = PortraitFrame{{0, 0.3f, 0}, 0.36f}};

std::optional<Bitmap> TakeCat(const std::string& catId, Expressions expression, const PortraitView& view) {
    const auto face = catFaces->find(std::string(EnumName(expression)));
    // An expression without an entry in the catalogue gives no picture instead of a neutral one.
    if (face == catFaces->end()) return std::nullopt;
    for (const auto& known : CatCatalogue::Get().kitties)
        if (known->CatId() == catId)
            if (const auto look = CatModels::LookOf(*known->Attributes()))
                return CatModels::TakePortrait(*look, face->second.hat, face->second.pose, view);
    return std::nullopt;
}

// Nothing for a name that nobody has.
std::optional<Bitmap> TakeSpeaker(const std::string& name, Expressions expression, bool thumbnail) {
    const CharacterItem* speaker = nullptr;
    for (const CharacterItem& known : CharacterItem::All())
        if (EnumName(known.DialogueCharacter()) == name) speaker = &known;
    if (!speaker) return std::nullopt;
    if (!speaker->Cat().empty()) return TakeCat(speaker->Cat(), expression, thumbnail ? catHead : cat);
    // People have one face only. "PercyHolloway_Happy" gives nothing, and the panel then shows his
    // usual picture.
    if (expression != Expressions::Neutral) return std::nullopt;
    Theatre& theatre = *Engine::Current().theatre;
    // A large picture asks for two models joined in one name, such as "PercyHolloway +
    // PercyHolloway held". CheckPeople in CharacterItem.cpp asks for both when it goes through the
    // catalogue.
    Figure figure;
    // In a small picture, what a hand holds would be a speck at the rim.
    figure.model = theatre.looks.FindModel(thumbnail ? name : name + " + " + name + " held");
    return TakePortrait(theatre, figure, thumbnail ? head : bust);
}

std::optional<Bitmap> TakeThumbnail(const std::string& name) {
    // "Dive_Thumb" is cut at 4 and leaves "Dive". A name without the ending stays whole, as rfind
    // then gives npos.
    std::optional<Bitmap> picture = TakeSpeaker(name.substr(0, name.rfind("_Thumb")), Expressions::Neutral, true);
    // The radius is half the width, 192 / 2 = 96 pixels, so the disc touches the rims.
    if (picture) *picture = CutRound(std::move(*picture), smallPixels / 2.f);
    return picture;
}

// "Dive_Happy"
std::optional<Bitmap> TakeExpression(const std::string& name) {
    // The last underscore parts speaker and expression: "Dive_Happy" gives "Dive" and "Happy".
    // Without one, `end + 1` wraps to 0 and the whole name is tried as an expression.
    const size_t end = name.rfind('_');
    const auto expression = EnumByName<Expressions>(name.substr(end + 1));
    return expression ? TakeSpeaker(name.substr(0, end), *expression, false) : std::nullopt;
}

// Nobody reads the value; it is there so that the photographers are added while static objects are
// set up. The && chain stops at the first call that returns false.
[[maybe_unused]] const bool speakersKnown =
    PictureFolders::AddPhotographer("DialogueCharacters/",
                                    [](auto& name) { return TakeSpeaker(name, Expressions::Neutral, false); }) &&
    PictureFolders::AddPhotographer("DialogueCharacters/Thumbs/", TakeThumbnail) &&
    PictureFolders::AddPhotographer("DialogueCharacters/Expressions/", TakeExpression);

}  // namespace

// For nobody there is no path to build, so the fallback is all the wrapper gets.
SpriteWrapper GetParameterWrapper(const CharacterItem* characterItem, bool thumbnail, SpriteRef fallbackSprite) {
    if (!characterItem) return FallbackWrapper(std::move(fallbackSprite));
    return SpriteWrapper(characterItem->GetSpriteResourcePath(thumbnail), std::move(fallbackSprite));
}

}  // namespace game
