#pragma once
// The look of the game, read from text files: colours, letters, pictures and the skins of widgets.

#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/paint/Bitmap.h"
#include "engine/paint/Drawing.h"
#include "engine/paint/Fonts.h"
#include "engine/paint/TextStyle.h"
#include "engine/paint/ThemeColors.h"

namespace engine {

// How a soft shadow falls.
struct SoftShadow {
    float offset = 0;    // down
    float blur = 0;      // the width of its soft edge
    float strength = 0;  // from 0 to 1
};
BOOST_DESCRIBE_STRUCT(SoftShadow, (), (offset, blur, strength))

// What the file theme.json holds.
struct ThemeBasics {
    std::vector<std::string> pictures;  // files in the folder pictures, in the order in which they are read
    std::string fonts;                  // families of letters, the best first
    float smallestText = 0;             // tags make letters no smaller
    float boldThicker = 0;              // how much thicker <b> makes letters of size 1
    std::map<std::string, Color> colors;
    std::map<std::string, std::map<std::string, Tone>> palettes;
    std::vector<std::string> tiles;  // palettes that the items of a catalogue take in turn
    std::map<std::string, SoftShadow> shadows;
    std::map<std::string, Tone> materials;  // what colours letters when a text names one of these
    std::map<std::string, TextStyle> texts;
    static constexpr auto required = {"fonts", "colors", "tiles"};
};
BOOST_DESCRIBE_STRUCT(ThemeBasics, (),
                      (pictures, fonts, smallestText, boldThicker, colors, palettes, tiles, shadows, materials, texts))

class Theme {
public:
    // Reads theme.json, skins.json and the folder pictures. Throws ContentError for the first fault, such as a colour
    // or picture that a drawing names and nobody has described.
    explicit Theme(const std::filesystem::path& folder);

    // The theme's colours, and over them those that the words name. A word is a palette ("go", "sky") or a single
    // colour ("text:white", "sign:deep"); later ones count more.
    ThemeColors Colors(std::string_view words = "") const;
    // Puts the colours that such words name over those of a palette.
    void Recolor(ThemeColors& palette, std::string_view words) const;

    // The palette with the tint that an item keeps everywhere, by its place in its catalogue.
    const std::string& TileColors(size_t place) const { return basics.tiles[place % basics.tiles.size()]; }

    // These throw std::runtime_error when there is none of that name.
    const TextStyle& Text(const std::string& name) const;
    const Drawing& Picture(const std::string& name) const;
    const Drawing& Skin(const std::string& name) const;
    const SoftShadow& ShadowNamed(const std::string& name) const;

    // Who photographs models, `pixels` wide and high. Until somebody does, photos are empty.
    using Photographer = std::function<Bitmap(const Photo& photo, int pixels)>;
    void PhotographWith(Photographer whoDoes) { photographer = std::move(whoDoes); }
    Bitmap Photograph(const Photo& photo, int pixels) const {
        return photographer ? photographer(photo, pixels) : Bitmap();
    }

    bool HasPicture(const std::string& name) const { return pictures.contains(name); }
    const std::map<std::string, Drawing>& Pictures() const { return pictures; }
    const ThemeBasics& Basics() const { return basics; }
    const Fonts& Letters() const { return *fonts; }

private:
    // Collects the colours, and makes sure that all that the basics name is there.
    void CheckBasics(const ContentFile& file);
    // Reads a file of drawings by name.
    void ReadDrawings(const std::filesystem::path& path, std::map<std::string, Drawing>& drawings);
    // These throw std::runtime_error for a name that nothing has.
    void Check(std::string_view colors) const;
    void Check(const Drawing& drawing) const;
    void Check(const std::vector<PaintLayer>& layers) const;

    ThemeBasics basics;
    ThemeColors ownColors;  // without those of the palettes
    ThemeColors allColors;  // with them
    std::map<std::string, Drawing> pictures, skins;
    std::optional<Fonts> fonts;
    Photographer photographer;
};

}  // namespace engine
