/*
 * Builds the look of the game from its files and looks things up in it by name. The constructor
 * reads the basics first, since CheckBasics fills the colour tables that the checks of drawings
 * need; then come the pictures, and last the skins, whose layers may show pictures. Each drawing
 * is checked before it is stored. A lookup by name goes through Find, which throws a plain
 * runtime_error, and while loading Guard turns that into a failure with its place in the file.
 */
#include "engine/paint/Theme.h"

#include <stdexcept>

#include "engine/content/EarlierFile.h"
#include "engine/paint/PaintSurface.h"

namespace engine {

namespace {

// The result refers into the map itself, so it holds as long as that entry does. `kind` serves the
// message alone.
template <class T>
const T& Find(const std::map<std::string, T>& things, const std::string& kind, const std::string& name) {
    const auto found = things.find(name);
    if (found == things.end()) throw std::runtime_error("there is no " + kind + " named \"" + name + "\"");
    return found->second;
}

Drawing OneLayer(const Vector2& size, const PaintLayer& layer) {
    Drawing drawing;
    drawing.size = size;
    drawing.layers = {layer};
    return drawing;
}

// A sign by the path of its stroke: "M9 24H39".
Drawing Sign(const std::string& path) {
    // The path is drawn in a field of 48 by 48: "M9 24H39" is a level stroke at half the height,
    // from 9 to 39. Its colour is the name "sign", so that words such as "sign:deep" can change
    // it.
    PaintLayer stroke;
    stroke.path = path;
    stroke.line = Tone("sign");
    stroke.lineWidth = 7;
    return OneLayer({48, 48}, stroke);
}

// What one line describes: a sign, the photo of a model, or another picture and then its colours: "photo icon basket",
// "CatHead grey".
Drawing ShortPicture(const std::string& text) {
    const std::string what = text.substr(0, text.find(' '));
    // "photo icon basket" gives the model "icon basket". The word "photo" alone is taken as the
    // name of a picture.
    if (what == "photo" && what.size() < text.size()) {
        PaintLayer layer;
        layer.photo.emplace().model = text.substr(what.size() + 1);
        return OneLayer({100, 100}, layer);
    }
    const auto isDigit = [](char letter) { return letter >= '0' && letter <= '9'; };
    // The digit tells a path from a picture whose name begins with M.
    if (what.size() > 1 && what[0] == 'M' && isDigit(what[1])) return Sign(text);
    PaintLayer layer;
    layer.picture = what;
    // Keeps the blank in front, as in " grey"; Recolor skips the empty word that this makes.
    layer.colors = text.substr(what.size());
    return OneLayer({100, 100}, layer);
}

Drawing ReadDrawing(const Json& json, const Place& place, const std::map<std::string, Drawing>& above) {
    Drawing drawing;
    if (json.contains("like")) {
        ReadValue(json["like"], drawing.like, place.Field("like"));
        // `above` holds just what has been stored so far, so a drawing can't be like itself or a
        // later one. The copy comes before the drawing's own values are read, so that those count
        // more.
        drawing = Find(above, "drawing above this one", drawing.like);
    }
    ReadValue(json, drawing, place);
    return drawing;
}

// Adds the place in the file to what is wrong there.
void Guard(const Json& json, const Place& place, const std::function<void()>& check) {
    try {
        check();
    } catch (const ContentError&) {
        // Goes on unchanged, so that a failure found deeper down keeps its more exact place.
        throw;
    } catch (const std::runtime_error& error) {
        place.Fail(json, error.what());
    }
}

}  // namespace

Theme::Theme(const std::filesystem::path& folder) {
    const std::shared_ptr<const ContentFile> file = OpenContentFile(folder / "theme.json");
    ReadValue(file->json, basics, Place(*file));
    CheckBasics(*file);
    // An optional, because the families are known only once the basics have been read.
    fonts.emplace(basics.fonts);
    for (const std::string& name : basics.pictures) ReadDrawings(folder / "pictures" / (name + ".json"), pictures);
    ReadDrawings(folder / "skins.json", skins);
}

// ownColors must be complete before the first palette, because Colors starts from a copy of it.
// allColors then gathers the names of all palettes; where two share a name the later colour stays,
// which is enough to tell whether a name exists.
void Theme::CheckBasics(const ContentFile& file) {
    const Place place(file);
    for (const auto& [name, color] : basics.colors) ownColors.Set(name, color);
    allColors = ownColors;
    for (const auto& [name, palette] : basics.palettes)
        Guard(file.json["palettes"][name], place.Field("palettes").Field(name), [&] { allColors.Add(Colors(name)); });
    // A tone without a name is allowed: it means none, such as no outline.
    const auto check = [&](const Tone& tone) {
        if (tone.IsSet()) allColors.Get(tone);
    };
    for (const auto& [name, style] : basics.texts)
        Guard(file.json["texts"][name], place.Field("texts").Field(name),
              [&] { check(style.color), check(style.outline); });
    for (const auto& [name, material] : basics.materials)
        Guard(file.json["materials"][name], place.Field("materials").Field(name), [&] { check(material); });
    const Json& tiles = file.json["tiles"];
    // TileColors divides by the number of tiles, so it can't be zero.
    if (tiles.empty()) place.Field("tiles").Fail(tiles, "there must be at least one");
    for (size_t i = 0; i < tiles.size(); ++i)
        Guard(tiles[i], place.Field("tiles").Item(i), [&] { Colors(basics.tiles[i]); });
}

void Theme::ReadDrawings(const std::filesystem::path& path, std::map<std::string, Drawing>& drawings) {
    const std::shared_ptr<const ContentFile> read = OpenContentFile(path);
    const ContentFile& file = *read;
    const Place top(file);
    for (const auto& [name, json] : file.json.items()) {
        const Place place = top.Field(name);
        Guard(json, place, [&] {
            // The map is shared by all files of pictures, so a name must be unique across them.
            if (drawings.contains(name)) throw std::runtime_error("another file has described this already");
            Drawing drawing = json.is_string() ? ShortPicture(json) : ReadDrawing(json, place, drawings);
            // Comes before the drawing is stored, so a picture whose layer shows itself or a later
            // picture isn't found. Pictures therefore can't show each other in a circle.
            Check(drawing);
            // Skins go without this check.
            if (&drawings == &pictures && (drawing.size.x <= 0 || drawing.size.y <= 0))
                throw std::runtime_error("a picture needs a size");
            drawings[name] = std::move(drawing);
        });
    }
}

void Theme::Check(std::string_view colors) const {
    // Called for what it throws; the palette is dropped.
    if (!colors.empty()) Colors(colors);
}

void Theme::Check(const Drawing& drawing) const {
    Check(drawing.colors);
    for (const auto& [name, change] : drawing.states) Check(change.colors);
    Check(drawing.layers);
}

void Theme::Check(const std::vector<PaintLayer>& layers) const {
    for (const PaintLayer& layer : layers) {
        // Which palette will be over the theme's colours isn't known yet, so a name passes when
        // any palette has it.
        for (const Tone& tone : {layer.fill, layer.fadeTo, layer.line})
            if (tone.IsSet()) allColors.Get(tone);
        if (!layer.shadow.empty()) ShadowNamed(layer.shadow);
        if (!layer.picture.empty()) Picture(layer.picture);
        // Tries the path on a surface of one pixel that is thrown away at once.
        if (!layer.path.empty()) AddPath(PaintSurface(1, 1), layer.path);
        Check(layer.colors);
        // Goes down through nested layers in the same way.
        Check(layer.inside);
    }
}

ThemeColors Theme::Colors(std::string_view words) const {
    ThemeColors palette = ownColors;
    Recolor(palette, words);
    return palette;
}

// Takes the words from left to right, each over what the earlier ones left. With "go text:white"
// the palette "go" is put on first, and then "text" alone is replaced by white.
void Theme::Recolor(ThemeColors& palette, std::string_view words) const {
    while (!words.empty()) {
        const std::string_view word = words.substr(0, words.find(' '));
        // Takes the blank along with the word. The last word has none, and removing more than is
        // left would be undefined.
        words.remove_prefix(std::min(words.size(), word.size() + 1));
        const size_t colon = word.find(':');
        if (colon != word.npos) {
            // Looked up in the palette as it is by now: after "go", "sign:deep" takes the deep of
            // "go" if it has one.
            palette.Set(std::string(word.substr(0, colon)), palette.Get(Tone(word.substr(colon + 1))));
        } else if (!word.empty()) {
            // A palette's tones are looked up among the theme's own colours, so they can't name a
            // colour of another palette, and the words before don't change them.
            for (const auto& [name, tone] : Find(basics.palettes, "palette", std::string(word)))
                palette.Set(name, ownColors.Get(tone));
        }
    }
}

const TextStyle& Theme::Text(const std::string& name) const {
    return Find(basics.texts, "text style", name);
}

const Drawing& Theme::Picture(const std::string& name) const {
    return Find(pictures, "picture", name);
}

const Drawing& Theme::Skin(const std::string& name) const {
    return Find(skins, "skin", name);
}

const SoftShadow& Theme::ShadowNamed(const std::string& name) const {
    return Find(basics.shadows, "shadow", name);
}

}  // namespace engine
