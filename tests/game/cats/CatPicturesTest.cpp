/*
 * Turns a cat, a catalogue item or a rarity into a sprite wrapper and compares where its picture
 * came from and what it is called. Catalogue cats resolve to resources by path, while common and
 * weekly cats depend on a portrait file in the run's data folder. The fallback sprite stands in
 * when neither can be had.
 */
#include "game/cats/CatPictures.h"

#include "engine/paint/Png.h"
#include "game/cats/appearance/CatPortraits.h"
#include "game/ui/pictures/SpriteManager.h"
#include "tests/TemporaryFolder.h"
#include "tests/game/cats/CatsFixture.h"

namespace game {

using namespace engine;

class CatPicturesTest : public testing::Test {
protected:
    CatPicturesTest() {
        CatsRun::Make<SpriteManager>();
        SceneObject::Create("Portraits").Add<CatPortraits>();
    }

    // Where a picture comes from, and what it is.
    static std::string Shown(const SpriteWrapper& wrapper) {
        // The enum's value is the index here, so these words must stay in the order of its
        // enumerators.
        const char* origins[] = {"none", "resource", "file", "always there"};
        const std::string name = wrapper.Sprite() ? wrapper.Sprite()->Name() : "nothing";
        return std::string(origins[static_cast<int>(wrapper.LoadOrigin())]) + ": " + name;
    }
    static CatRecord Cat(const char* id, Rarity rarity) {
        const CatRecord cat = CatsRun::MakeCat(id);
        cat->rarity = rarity;
        return cat;
    }

    // The order of these members matters: the run needs the folder's path, the sprite is looked up
    // once the engine exists, and the run is destroyed before its folder.
    TemporaryFolder folder;
    CatsRun run{folder.Path()};
    const SpriteRef fallback = Sprite::Find("Paw");
};

TEST_F(CatPicturesTest, CommonAndWeeklyCatsAreShownByTheirPortraits) {
    EXPECT_EQ(Shown(GetParameterWrapper(Cat("R0001", Rarity::Rare), asThumbnail)),
              "resource: Kitties/Thumbs/R0001-thumb");
    EXPECT_EQ(Shown(GetParameterWrapper(run.cats.GetRuredItem("R0001"), inFull)), "resource: Kitties/R0001");
    EXPECT_EQ(Shown(GetParameterWrapper(Rarity::Hero)), "resource: RarityBadges/Badge_Hero");
    for (const CatRecord& cat : {Cat("C00001", Rarity::Common), Cat("KADino1", Rarity::RuredAdventures)}) {
        EXPECT_EQ(Shown(GetParameterWrapper(cat, asThumbnail, fallback)), "always there: Paw")
            << "nobody has taken it yet";
        // Writing the file is enough. The next wrapper looks for it again, so the earlier fallback
        // isn't remembered.
        WritePng(Bitmap(2, 2), cat->GetSpriteTexturePath(true));
        EXPECT_EQ(Shown(GetParameterWrapper(cat, asThumbnail, fallback)), "file: " + cat->catId + "-thumb.png");
    }
}

TEST_F(CatPicturesTest, CatsOfTheCatalogueWearTheirHats) {
    const CatRecord cat = Cat("R0001", Rarity::Rare);
    cat->hatId = "HAT0003";
    EXPECT_EQ(Shown(GetParameterWrapper(cat, inFull)), "resource: Kitties/R0001 with HAT0003");
    EXPECT_EQ(Shown(GetParameterWrapper(cat, asThumbnail)), "resource: Kitties/Thumbs/R0001-thumb with HAT0003");
}

TEST_F(CatPicturesTest, ACatThatIsNotThereIsASilhouetteOrTheFallback) {
    const RuredItem* nobody = nullptr;
    // The type of the null decides: a missing catalogue item becomes a silhouette, a missing
    // record a transparent sprite. A fallback takes the silhouette's place.
    EXPECT_EQ(Shown(GetParameterWrapper(nobody, asThumbnail)), "resource: UnfoundCats/Silhouette Unknown");
    EXPECT_EQ(Shown(GetParameterWrapper(nobody, asThumbnail, fallback)), "always there: Paw");
    EXPECT_EQ(Shown(GetParameterWrapper(CatRecord(), asThumbnail)), "always there: Transparent");
}

}  // namespace game
