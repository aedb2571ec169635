// Every picture that the catalogues name can be seen. A sheet of them is left in the folder for temporary files, to be
// looked at.

#include <gmock/gmock.h>

#include "engine/interface/Grid.h"
#include "engine/interface/Skin.h"
#include "engine/paint/Png.h"
#include "engine/staging/Theatre.h"
#include "game/ui/pictures/SpriteManager.h"
#include "tests/engine/interface/InterfaceFixture.h"
#include "tests/engine/paint/Sheet.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {

// All photos that the theme names, to be looked at side by side.
const PanelPicture themePhotos("Photos", [] {
    // Lays the tiles out in a grid, each with a photo on the look that cells have.
    const Theme& theme = Engine::Current().interface.Look();
    SceneObject& screen = SceneObject::Create("Screen");
    screen.Add<Canvas>();
    SceneObject& sheet = SceneObject::Create("Sheet", &screen);
    sheet.Add<Grid>().SetCell({67, 67});
    size_t shown = 0;
    for (const auto& [name, picture] : theme.Pictures()) {
        // Takes only pictures that consist of a single photo; those painted or put together from
        // several layers are left out.
        if (picture.layers.size() != 1 || !picture.layers[0].photo) continue;
        SceneObject& tile = SceneObject::Create("Tile", &sheet);
        Skin& skin = tile.Add<Skin>();
        skin.SetLook("Cell");
        // Counts the tiles and not the theme's pictures, so that those left out make no gaps in
        // the row of colours.
        skin.SetColors(theme.TileColors(shown++));
        tile.Add<Image>().Show(Sprite::Find(name));
    }
});

}  // namespace

// Outlives the game that keeps its files there.
struct PlayersFolder {
    TemporaryFolder folder;
};

// PlayersFolder must stay the first base: its folder is then there when the fixture's constructor
// takes the path, and is removed only after the fixture has gone.
class PicturesTest : PlayersFolder, public InterfaceFixture {
protected:
    PicturesTest() : InterfaceFixture({.dataFolder = folder.Path(), .display = Display::Options{.hidden = true}}) {
        Templates::Make("managers/SpriteManager");
    }

    // The path that a field of each row of a catalogue stands for.
    static void AddFrom(const std::string& catalogue, const std::string& field, const std::vector<std::string>& folders,
                        std::vector<std::string>& paths) {
        // Goes down through nested lists until it meets objects, which are the rows; it is handed
        // itself, as a lambda has no name to call. Each row must have the field as a text. A row
        // with the imageName "X" and the folder "Hardware/" gives "Hardware/X".
        const auto add = [&](auto& self, const Json& json) -> void {
            for (const Json& row : json)
                if (!row.is_object())
                    self(self, row);
                else
                    for (const std::string& folder : folders) paths.push_back(folder + row[field].get<std::string>());
        };
        add(add, Templates::File("catalogue/" + catalogue).json);
    }

    // The picture as it is shown in a square of so many pixels.
    Bitmap Paint(const Sprite& sprite, int pixels) {
        // A sprite with pixels of its own keeps its size, whatever size is asked for; only the
        // others are painted in it.
        if (sprite.Pixels()) return *sprite.Pixels();
        return PaintPicture(engine.interface.Look(), sprite.Name(), Vector2(pixels), "", 1);
    }
    static int OpaquePixels(const Bitmap& bitmap) {
        int count = 0;
        // Each pixel has four bytes with the opacity last, hence 3, 7, 11 and so on. Soft shadows
        // and edges of 200 or less do not count.
        for (size_t i = 3; i < bitmap.pixels.size(); i += 4) count += bitmap.pixels[i] > 200;
        return count;
    }

    // Puts another picture in the place of each that is kept on the disk, and returns how many there are.
    int ReplaceKept(const Bitmap& picture) {
        // A test can tell by the planted picture whether the next one came from the disk or was
        // made anew. The folder must exist already, or the iterator throws.
        int kept = 0;
        for (const auto& file : std::filesystem::recursive_directory_iterator(engine.files->Path() / "Portraits")) {
            if (!file.is_regular_file()) continue;
            ++kept;
            WritePng(picture, file.path());
        }
        return kept;
    }

    // All of them, each on the tile that it has in the shop.
    void WriteSheet(const std::vector<std::pair<std::string, Bitmap>>& pictures) {
        constexpr int columns = 9;
        constexpr float tile = 160, pitch = 176;
        const Theme& theme = engine.interface.Look();
        // Rounds up, so that 10 pictures get (10 + 8) / 9 = 2 rows.
        const size_t rows = (pictures.size() + columns - 1) / columns;
        Sheet sheet(theme, Vector2(columns, rows) * pitch, theme.Colors().Get(Tone("paper")));
        for (size_t i = 0; i < pictures.size(); ++i) {
            const auto& [path, picture] = pictures[i];
            // The 16 pixels between tiles are split evenly. Picture 10 stands in column 1 and row
            // 1, at 176 + 8 = 184 both ways.
            const Vector2 at = Vector2(i % columns, i / columns) * pitch + (pitch - tile) / 2;
            sheet.Skin({at.x, at.y, tile, tile}, "Cell", "", theme.TileColors(i));
            // Centred on its tile: a picture of 144 pixels begins 8 pixels inside the 160.
            sheet.Draw({picture, {0, 0}}, at + (tile - Vector2(picture.width, picture.height)) / 2.f);
        }
        WritePng(sheet.ToBitmap(), std::filesystem::path(testing::TempDir()) / "Pictures.png");
    }
};

// Looks up the model of each piece of furniture and each hat, which is quick, and then paints a
// choice of pictures.
TEST_F(PicturesTest, EveryThingThatCanBeHadCanBeSeen) {
    std::vector<std::string> models, paths;
    AddFrom("furniture", "itemId", {""}, models);
    AddFrom("hats", "itemId", {""}, models);
    for (const std::string& model : models) EXPECT_NO_THROW(engine.theatre->looks.FindModel(model)) << model;

    // A portrait takes a while, so only some are taken here.
    for (const char* item : {"00001a", "00021a", "00031a", "00117a"})
        paths.push_back("ShopItemImages/Thumbs/" + std::string(item));
    for (const char* hat : {"HAT0004", "HAT0008"}) paths.push_back("HatItemImages/Thumbs/" + std::string(hat));
    AddFrom("materials", "imageName", {"Hardware/"}, paths);
    for (const char* treat : {"Catnip", "Cookie", "Cupcake", "JellyMice"})
        for (const char* amount : {"", "Jar", "Chest"})
            paths.push_back("Treats/" + std::string(treat) + amount);
    for (const char* fish : {"Mackerel", "Salmon", "Tuna"}) paths.push_back("Lures/Lure_" + std::string(fish));
    for (const char* rarity : {"Common", "Rare", "UltraRare", "LimitedEdition", "Special", "Hero", "RuredAdventures"})
        paths.push_back("RarityBadges/Badge_" + std::string(rarity));

    std::vector<std::pair<std::string, Bitmap>> pictures;
    for (const std::string& path : paths) {
        const SpriteWrapper wrapper(path);
        if (!wrapper.Sprite()) {
            // Goes on after a failure, so that one run names each missing picture and the sheet is
            // still written.
            ADD_FAILURE() << "there is no picture " << path;
            continue;
        }
        const Bitmap& seen = pictures.emplace_back(path, Paint(*wrapper.Sprite(), 144)).second;
        // At least a twentieth must be opaque, which for 144 by 144 pixels means more than 1036.
        // An empty or nearly empty picture fails.
        EXPECT_GT(OpaquePixels(seen), seen.width * seen.height / 20) << path;
    }
    WriteSheet(pictures);
}

// The first load leaves exactly one file, which is swapped for a picture 3 pixels wide. That width
// in the second load shows that the kept file was read and no new portrait taken.
TEST_F(PicturesTest, APortraitIsTakenOnceAndThenKept) {
    const std::string path = "HatItemImages/Thumbs/HAT0002";
    ASSERT_TRUE(PictureFolders().Load(path));
    EXPECT_EQ(ReplaceKept(Bitmap(3, 2)), 1);
    EXPECT_EQ(PictureFolders().Load(path)->Pixels()->width, 3);
}

TEST_F(PicturesTest, EveryPhotoHasItsModel) {
    // Layers can hold further layers, so it goes into each one's inside as well. A photo without a
    // pose is checked with "sit".
    const auto check = [&](auto& self, const std::string& name, const std::vector<PaintLayer>& layers) -> void {
        for (const PaintLayer& layer : layers) {
            if (layer.photo) {
                EXPECT_NO_THROW(engine.theatre->looks.FindModel(layer.photo->model, layer.photo->coat)) << name;
                EXPECT_NO_THROW(engine.theatre->looks.FindPose(layer.photo->pose.empty() ? "sit" : layer.photo->pose));
            }
            self(self, name, layer.inside);
        }
    };
    for (const auto& [name, picture] : engine.interface.Look().Pictures()) check(check, name, picture.layers);
}

TEST_F(PicturesTest, APhotoIsKeptUntilTheLooksChange) {
    const auto paint = [&] { return PaintPicture(engine.interface.Look(), "Map", Vector2(100), "", 1); };
    EXPECT_GT(OpaquePixels(paint()), 3000);
    EXPECT_EQ(ReplaceKept(Bitmap(128, 128)), 1);
    // The planted picture is transparent, so 0 opaque pixels mean that the kept file was used.
    EXPECT_EQ(OpaquePixels(paint()), 0) << "it was taken again";

    // For one file of each kind that a photo depends on, a change must make the kept photo
    // worthless. The planted blank from the round before would show as 0 opaque pixels if it were
    // still used.
    for (const std::string changed : {"looks/palette.json", "shaders/outline.frag", "theme/pictures/icons.json",
                                      "map/Town.json", "catalogue/expressions.json", "cats/cats.json"}) {
        std::ofstream(content.Path() / changed, std::ios::app) << "// as after an update\n";
        // Opens the same folder with a new album, as a fresh start of the game would after the
        // change.
        engine.theatre->album = PortraitAlbum(engine.files->Path() / "Portraits");
        EXPECT_GT(OpaquePixels(paint()), 3000) << changed;
        // Exactly one file again: the outdated photo was removed and not left beside the new one.
        // It is also blanked here for the next round.
        EXPECT_EQ(ReplaceKept(Bitmap(128, 128)), 1) << "the old one takes up space";
    }
}

}  // namespace game
