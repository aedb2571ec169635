/*
 * Draws real cats with a hidden display and looks at the files and pixels that come out.
 * SaveCatImage puts a cat in a queue which the engine's frames work off, so tests run some frames
 * before they read a file. GetParameterWrapper can take a missing thumbnail at once instead. Both
 * write into the run's temporary folder, under the cat's id. The later tests cover unknown parts
 * and hats, failed writing and the removal of pictures with the saved game.
 */
#include "game/cats/appearance/CatPortraits.h"

#include "engine/paint/Png.h"
#include "game/app/save/DataSteps.h"
#include "game/cats/CatPictures.h"
#include "game/cats/appearance/CatModels.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/pictures/SpriteManager.h"
#include "tests/TemporaryFolder.h"
#include "tests/game/cats/CatsFixture.h"

namespace game {

using namespace engine;

class CatPortraitsTest : public testing::Test {
protected:
    CatPortraitsTest() {
        Templates::Make("managers/SpriteManager");
        Templates::Make("managers/HouseCats");
    }
    // Gives the queue of portraits its turns. The number of frames matters to the tests, as
    // pictures are taken during them.
    void Frame(int count = 1) {
        while (count-- > 0) run.engine.Frame(0.1);
    }
    // Which of some colours is nearest to most of the cat's pixels, as light falls on them.
    static Color MostFrequent(const Bitmap& picture, const std::vector<Color>& colors) {
        std::vector<int> counts(colors.size());
        for (size_t i = 0; i < picture.pixels.size(); i += 4) {
            const uint8_t* pixel = &picture.pixels[i];
            const auto difference = [&](const Color& color) {
                return glm::distance(Vector3(pixel[0], pixel[1], pixel[2]) / 255.f, Vector3(color.r, color.g, color.b));
            };
            // Pixels that aren't fully opaque are left out, because the edge of the cat is blended
            // with the background. The distance to the found element is its index, which is the
            // same in both lists.
            if (pixel[3] == 255) ++counts[std::ranges::min_element(colors, {}, difference) - colors.begin()];
        }
        return colors[std::ranges::max_element(counts) - counts.begin()];
    }

    TemporaryFolder folder;
    // The second argument asks for a display. Without one there would be nothing to draw the
    // portraits with.
    CatsRun run{folder.Path(), true};
};

TEST_F(CatPortraitsTest, ANewCatSitsOnceForBothItsPictures) {
    // The last argument already asks for the portrait, so the call that follows is a second
    // request for the same cat.
    const CatRecord cat = run.generator.GenerateNewRuredAttributes(Gender::Female, "", true);
    CatPortraits::Instance()->SaveCatImage(cat);
    const std::filesystem::path large = cat->GetSpriteTexturePath(false), small = cat->GetSpriteTexturePath(true);
    EXPECT_EQ(large.filename().string(), "C00000.png");
    EXPECT_FALSE(std::filesystem::exists(large)) << "not in the frame that asked for it";
    Frame(2);
    const auto picture = ReadPng(large), thumbnail = ReadPng(small);
    ASSERT_TRUE(picture && thumbnail);
    EXPECT_EQ(picture->width, 512);
    EXPECT_EQ(thumbnail->width, 128);
    EXPECT_EQ(picture->At(0, 0)[3], 0);

    std::filesystem::remove(large);
    // If the second request were still waiting, these frames would write the file again.
    Frame(3);
    EXPECT_FALSE(std::filesystem::exists(large)) << "taken twice";
    // Whoever wants to show it then has it taken again.
    GetParameterWrapper(cat, inFull);
    Frame(2);
    EXPECT_EQ(GetParameterWrapper(cat, inFull).Sprite()->Pixels()->width, 512);
}

TEST_F(CatPortraitsTest, ANewHatIsSeenAtOnce) {
    const CatRecord cat = run.generator.GenerateNewRuredAttributes(Gender::Female, "", true);
    // Returns a copy of the pixels, so an earlier picture can be compared after the sprite has
    // changed.
    const auto picture = [&] { return GetParameterWrapper(cat, inFull).Sprite()->Pixels()->pixels; };
    Frame(2);
    const auto bare = picture();
    PlayerKitties::KeepHat(cat, "HAT0001", false);
    // No frame has run since the hat was put on, so the new picture can't have come from the
    // queue. The frames below show that the queue doesn't replace it with another one.
    const auto withHat = picture();
    EXPECT_TRUE(withHat != bare);
    Frame(2);
    EXPECT_TRUE(picture() == withHat);
}

TEST_F(CatPortraitsTest, MostOfACatHasTheColourOfItsFur) {
    const Color green(0.3f, 0.8f, 0.3f), red(0.9f, 0.2f, 0.2f), blue(0.2f, 0.3f, 0.9f), black(0, 0, 0), white(1, 1, 1);
    for (const std::string& fur : run.generator.components.ruredFurs) {
        const CatRecord cat = run.generator.GenerateNewRuredAttributes(Gender::Male, "", false);
        cat->SetComponents(cat->headId, cat->bodyId, fur);
        // The first colour is the one that must prevail. The five lie far apart, so that shading
        // doesn't bring a pixel nearer to the wrong one.
        cat->SetColors(green, red, blue, black, white);
        CatPortraits::Instance()->SaveCatImage(cat);
        Frame(2);
        const Bitmap picture = *ReadPng(cat->GetSpriteTexturePath(true));
        EXPECT_TRUE(MostFrequent(picture, {green, red, blue, black, white}) == green) << fur;
    }
}

TEST_F(CatPortraitsTest, CatsOfTheCatalogueHavePicturesByTheirPaths) {
    EXPECT_EQ(SpriteWrapper("Kitties/S0000").Sprite()->Pixels()->width, 512);
    // Thumbnails of the catalogue are 256 wide, twice as wide as those of the player's own cats.
    EXPECT_EQ(SpriteWrapper("Kitties/Thumbs/S0000-thumb").Sprite()->Pixels()->width, 256);
    EXPECT_FALSE(SpriteManager::GetResourceSprite("Kitties/Nobody"));
}

// Another device may have a newer version.
TEST_F(CatPortraitsTest, ACatWithPartsThatNobodyKnowsIsNotSeen) {
    const CatRecord cat = run.generator.GenerateNewRuredAttributes(Gender::Male, "", false);
    const std::string head = cat->headId, body = cat->bodyId, fur = cat->furId;
    // In each round one part is unknown and the other two are good, so one bad part is enough to
    // leave the cat without a look.
    for (const auto& [newHead, newBody, newFur] : {std::array{std::string("horns"), body, fur},
                                                   {head, std::string("wings"), fur},
                                                   {head, body, std::string("gold")}}) {
        cat->SetComponents(newHead, newBody, newFur);
        EXPECT_FALSE(CatModels::LookOf(*cat));
        EXPECT_EQ(GetParameterWrapper(cat, inFull, Sprite::Find("Paw")).Sprite(), Sprite::Find("Paw"));
    }
}

TEST_F(CatPortraitsTest, AHatThatNobodyKnowsIsLeftOut) {
    const auto look = CatModels::LookOf(*run.player.Dive());
    const auto face = [&](const char* hat) { return CatModels::TakeFace(*look, hat, 64).pixels; };
    // The same look is drawn twice, so equal pixels mean that the unknown hat left no trace. The
    // second check proves that a known hat would have shown.
    EXPECT_TRUE(face("HAT9999") == face(""));
    EXPECT_TRUE(face("HAT0001") != face(""));
}

TEST_F(CatPortraitsTest, ACatOfTheCatalogueLooksAsItSaysThere) {
    const RuredItem& known = *run.cats.GetRuredItem("R0002");
    const CatRecord own = CustomRuredAttributes::FromTemplate(*known.Attributes());
    // The id of the copy is still R0002. Its look is taken from the catalogue by that id, and the
    // coat written here is passed over.
    own->SetComponents(own->headId, own->bodyId, "an old coat");
    ASSERT_TRUE(CatModels::LookOf(*own));
    EXPECT_EQ(CatModels::LookOf(*own)->coat, known.Attributes()->furId);
}

TEST_F(CatPortraitsTest, AFailedPictureKeepsNobodyWaiting) {
    const CatRecord first = CatsRun::MakeCat("C1"),
                    second = run.generator.GenerateNewRuredAttributes(Gender::Male, "", false);
    // Given good parts, the first cat can be drawn, so that it fails in the writing and not
    // before.
    first->SetComponents(second->headId, second->bodyId, second->furId);
    // A folder with the name of the picture, and not an empty one, so that no file can take its
    // place. The queue must go on to the second cat all the same.
    std::filesystem::create_directories(folder.Path() / "C1.png" / "in the way");
    for (const CatRecord& cat : {first, second}) CatPortraits::Instance()->SaveCatImage(cat);
    Frame(4);
    EXPECT_TRUE(std::filesystem::exists(second->GetSpriteTexturePath(false)));
}

TEST_F(CatPortraitsTest, AnotherSavedGameBringsOtherCats) {
    const CatRecord old = run.generator.GenerateNewRuredAttributes(Gender::Male, "", true);
    Frame(2);
    const std::filesystem::path file = old->GetSpriteTexturePath(true);
    ASSERT_TRUE(std::filesystem::exists(file));
    // Runs the steps for a saved game that goes, which must delete the portraits too.
    StepList<DataGoes>::Run();
    EXPECT_FALSE(std::filesystem::exists(file));

    // A list of cats shows them without delay.
    EXPECT_EQ(GetParameterWrapper(old, asThumbnail, Sprite::Find("Paw")).Sprite()->Pixels()->width, 128);
    EXPECT_TRUE(std::filesystem::exists(file));
}

TEST_F(CatPortraitsTest, WhoeverIsSeenBeforeHisTurnIsTakenOnce) {
    const auto taken = [] {
        // A written picture leaves one line in the log, so counting lines shows repeated work that
        // the files themselves would hide.
        return std::ranges::count_if(
            CVLog::Logs(), [](const std::string& line) { return line.find("WROTE CAT IMAGE") != line.npos; });
    };
    const CatRecord waits = run.generator.GenerateNewRuredAttributes(Gender::Male, "", true),
                    missing = run.generator.GenerateNewRuredAttributes(Gender::Male, "", false);
    for (const CatRecord& cat : {waits, missing})
        for (int time = 0; time < 2; ++time) GetParameterWrapper(cat, asThumbnail);
    // Four questions, two pictures: the second question about a cat finds the thumbnail that the
    // first one wrote.
    EXPECT_EQ(taken(), 2);
    Frame(3);
    // The queue still had the first cat, whose thumbnail exists by now, so it adds the large
    // picture alone. The other cat was never queued and gets no large one.
    EXPECT_EQ(taken(), 3) << "the large picture of the one that was to be taken";
}

}  // namespace game
