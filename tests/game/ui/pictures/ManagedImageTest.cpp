/*
 * Checks that pictures are counted while images show them and leave memory with the last one. An
 * image holds its picture through a wrapper, which takes one count when it loads and gives it back
 * when it is replaced, cleaned up or destroyed; the tests read these counts from the
 * SpriteManager. The others follow what is shown when there is no picture, and who is told when
 * one goes.
 */
#include "game/ui/pictures/ManagedImage.h"

#include <gmock/gmock.h>

#include "engine/paint/Png.h"
#include "game/ui/pictures/SpriteManager.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace game {

using namespace engine;

class ManagedImageTest : public InterfaceFixture {
protected:
    ManagedImageTest() {
        Templates::Make("managers/SpriteManager");
        Show(
            R"("A": {"ManagedImage": {}}, "B": {"ManagedImage": {"picture": "Coin"}},
               "Off": {"active": false, "ManagedImage": {}})");
    }

    static ManagedImage& At(const char* name) { return *Object(name).Get<ManagedImage>(); }
    static std::string Shown(const char* name) { return At(name).Shown() ? At(name).Shown()->Name() : "nothing"; }
    // "Name 2" for each picture that is loaded.
    static std::vector<std::string> Loaded() {
        std::vector<std::string> loaded;
        SpriteManager::ForEachResourceTexture(
            [&](const std::string& name, int count) { loaded.push_back(name + " " + std::to_string(count)); });
        return loaded;
    }

    const std::string cookie = "Treats/Cookie", sofa = "ShopItemImages/00001a";
};

TEST_F(ManagedImageTest, APictureIsLoadedAsLongAsSomebodyShowsIt) {
    EXPECT_TRUE(At("A").SetSprite(sofa));
    EXPECT_TRUE(At("B").SetSprite(sofa));
    EXPECT_EQ(At("A").Shown(), At("B").Shown());
    EXPECT_THAT(Loaded(), testing::ElementsAre(sofa + " 2"));
    // Watches the picture without keeping it alive, so that it can tell when the last image has
    // let go.
    const std::weak_ptr<const Sprite> texture = At("A").Shown();
    At("A").SetSpriteAsTransparent();
    EXPECT_THAT(Loaded(), testing::ElementsAre(sofa + " 1"));
    At("B").SetSprite(cookie);
    EXPECT_THAT(Loaded(), testing::ElementsAre(cookie + " 1"));
    EXPECT_TRUE(texture.expired()) << "it left memory";
    // The object goes in the next frame, and its count with it.
    Object("B").Destroy();
    Frame();
    EXPECT_THAT(Loaded(), testing::IsEmpty());
}

TEST_F(ManagedImageTest, AWrapperThatNobodyTakesGivesItsPictureBack) {
    SpriteWrapper wrapper(cookie);
    // Moving hands the count over: it stays at 1, and the emptied wrapper has nothing to give
    // back.
    SpriteWrapper moved = std::move(wrapper);
    EXPECT_THAT(Loaded(), testing::ElementsAre(cookie + " 1"));
    // The assignment gives the cookie back before it keeps the sofa.
    moved = SpriteWrapper(sofa);
    EXPECT_THAT(Loaded(), testing::ElementsAre(sofa + " 1"));
    ManagedSprite closed;
    closed.SetSprite(cookie);
    EXPECT_TRUE(closed.CleanUp());
    EXPECT_FALSE(closed.SetSprite(std::move(moved))) << "what comes after its owner went is given back at once";
    EXPECT_THAT(Loaded(), testing::IsEmpty());
    EXPECT_FALSE(ManagedSprite().CleanUp()) << "there was nothing to give back";
}

TEST_F(ManagedImageTest, WithoutAPictureItShowsTheFallback) {
    EXPECT_EQ(Shown("A"), "Transparent");
    EXPECT_EQ(Shown("B"), "Coin") << "what content gave it";
    const SpriteRef gem = SpriteManager::GetPreloadedSprite("MainGem");
    const struct {
        const char* path;
        SpriteRef fallback;
        const char* shown;
    } cases[] = {
        {"Treats/Cookie", gem, "Treats/Cookie"}, {"Treats/Stone", gem, "MainGem"}, {"", nullptr, "Transparent"}};
    for (const auto& [path, fallback, shown] : cases) {
        // SetSprite returns true only if the path itself had a picture. Treats/Stone has none, so
        // the gem is shown and the result is false.
        EXPECT_EQ(At("A").SetSprite(path, fallback), std::string(path) == shown);
        EXPECT_EQ(Shown("A"), shown);
    }
    At("A").SetSprite(cookie);
    // The cookie is given back, but the gem is not shown: a wrapper whose origin is None leaves
    // the image empty even if it carries a fallback.
    EXPECT_FALSE(At("A").SetSprite(SpriteWrapper(nullptr, LoadOrigins::None, gem)));
    EXPECT_EQ(Shown("A"), "nothing") << "what nobody owns has no fallback";
    EXPECT_THAT(Loaded(), testing::IsEmpty());
}

TEST_F(ManagedImageTest, KeepsWhatItWasGivenBeforeItWasSwitchedOn) {
    At("Off").SetSprite(cookie);
    Object("Off").SetActive(true);
    EXPECT_EQ(Shown("Off"), cookie);
}

TEST_F(ManagedImageTest, TellsOnceWhenItsPictureGoes) {
    std::vector<bool> told;
    At("A").SetSprite(cookie);
    // Set after the first cookie, so the change to the sofa is the first that it hears of. It is
    // dropped after that call, and the change back to the cookie is no longer told.
    At("A").SetOnClearSpriteDelegate([&](bool onCleanUp) { return told.push_back(onCleanUp), true; });
    At("A").SetSprite(sofa);
    At("A").SetSprite(cookie);
    EXPECT_THAT(told, testing::ElementsAre(false));
}

TEST_F(ManagedImageTest, ShowsImageFilesOrTheFallback) {
    const std::filesystem::path file = content.Path() / "portrait.png", broken = content.Path() / "broken.png";
    WritePng(Bitmap(3, 2), file);
    std::ofstream(broken) << "no picture";
    std::string steps;
    const auto load = [&](const std::filesystem::path& path) {
        return At("A").SetSprite(
            path, [&] { steps += "found "; }, [&] { steps += "failed "; });
    };
    EXPECT_TRUE(load(file));
    EXPECT_EQ(At("A").Shown()->Pixels()->width, 3);
    EXPECT_FALSE(load(content.Path() / "missing.png"));
    EXPECT_EQ(Shown("A"), "Transparent");
    // The broken file exists, so "found" is called before reading it fails and "failed" follows.
    // The missing one calls "failed" alone.
    EXPECT_FALSE(load(broken));
    EXPECT_EQ(steps, "found failed found failed ");
}

}  // namespace game
