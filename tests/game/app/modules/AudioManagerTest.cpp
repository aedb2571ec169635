/*
 * Checks which sounds and music are heard, on which source and how loud, through fades, pauses,
 * queues and the player's absence. Sounds are asked for by name and group or as a clip, and a call
 * that plays nothing returns null. Fades and delays move only with the engine's frames, so the
 * tests run time forward before they look at volumes. Music has two channels of its own, and the
 * fixture writes both into one line to show what passes between them.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "game/app/modules/audio/CVAudioExtensions.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/netclient/userdata/CVUserData.h"
#include "tests/TemporaryFolder.h"

namespace game {

using namespace engine;

class AudioManagerTest : public testing::Test {
protected:
    // The engine is a member and so is already running here, as Init needs it to be.
    AudioManagerTest() { CVAudioManager::Init(); }

    void Frames(double seconds) {
        // The margin keeps rounding in the sum from adding a frame.
        for (double passed = 0; passed < seconds - 0.001; passed += 0.05) engine.Frame(0.05);
    }
    SoundClip* Clip(const char* name) { return SoundLibrary::Current().FindClip(name); }
    // What the music channels play, first to last, with their volumes: "[][sunny rug 1.0]".
    std::string Music() {
        std::string all;
        for (const SoundSource* source : CVAudioManager::MusicChannels())
            all += source->IsPlaying() ? Format("[{0} {1:F1}]", source->Clip()->Name(), source->settings.volume) : "[]";
        return all;
    }

    // The folder is declared before the engine and therefore outlives it. Each test has its own,
    // so no saved switch reaches the next one.
    TemporaryFolder folder;
    Engine engine{{.dataFolder = folder.Path()}};
};

TEST_F(AudioManagerTest, ASoundFindsItsGroupAndItsSourceIsUsedAgain) {
    SoundSource* first = CVAudioManager::Play("CardSlide1", "Sounds", {.volume = 0.1f});
    ASSERT_TRUE(first);
    EXPECT_EQ(first->Clip()->Name(), "card slides 1");
    EXPECT_FLOAT_EQ(first->settings.volume, 0.1f);
    EXPECT_NE(CVAudioManager::Play("CardSlide2", "Sounds"), first) << "which still plays";
    Frames(5);
    // This fade starts on a source that has already fallen silent. When the source is used again,
    // the fade must be dropped, or it would stop the new sound a second later.
    CVAudioExtensions::FadeTo(*first, 0, 1, AfterFadeAction::Stop);
    SoundSource* again = CVAudioManager::Play3D("Piano", "FurnitureSounds", {1, 2, 3}, {.loop = true});
    SoundSource* other = CVAudioManager::Play("Purr", "FurnitureSounds", {.loop = true});
    // Two sources are free by now and either may be taken first, so the test accepts both.
    EXPECT_TRUE(again == first || other == first);
    EXPECT_EQ(again->settings.position, Vector3(1, 2, 3));
    Frames(2);
    EXPECT_TRUE(first->IsPlaying()) << "a fade of what it played before is over";

    EXPECT_EQ(CVAudioManager::Play("Bark", "Sounds"), nullptr);
    EXPECT_EQ(CVAudioManager::Play("Meow", "Dogs"), nullptr);
}

TEST_F(AudioManagerTest, AClipDoesNotStartAgainTooSoon) {
    SoundClip* purr = Clip("purr 1");
    EXPECT_TRUE(CVAudioManager::Play(purr));
    EXPECT_TRUE(CVAudioManager::Play(purr));
    // By default the same clip may overlap itself. Only the time given here refuses it, and 0.55
    // seconds later that time is over.
    EXPECT_FALSE(CVAudioManager::Play(purr, "cats", {.minDoubleUpTime = 0.5f}));
    Frames(0.55);
    EXPECT_TRUE(CVAudioManager::Play(purr, "cats", {.minDoubleUpTime = 0.5f}));

    // What several ask for at once is heard once.
    int played = 0;
    CVAudioManager::onPlayed->Add([&](const SoundClip&) { ++played; });
    EXPECT_TRUE(CVAudioManager::Play("LevelUp", "Sounds"));
    EXPECT_FALSE(CVAudioManager::Play("LevelUp", "Sounds"));
    // A place in the room makes no difference: it is still the same sound in the same moment.
    EXPECT_FALSE(CVAudioManager::Play3D("LevelUp", "Sounds", {1, 2, 3}));
    EXPECT_EQ(played, 1);
    Frames(0.1);
    EXPECT_TRUE(CVAudioManager::Play("LevelUp", "Sounds"));
}

TEST_F(AudioManagerTest, CategoriesPauseAndResumeAlone) {
    SoundSource* cat = CVAudioManager::Play("Purr", "FurnitureSounds", {.loop = true, .volume = 0.5f});
    SoundSource* card = CVAudioManager::Play("CardSlide1", "Sounds", {.loop = true});
    CVAudioManager::PauseSounds("FurnitureSounds");
    // Pausing twice needs only one resume, and a category nobody has used is no error.
    CVAudioManager::PauseSounds("FurnitureSounds");
    CVAudioManager::PauseSounds("never used");
    Frames(0.1);
    EXPECT_FALSE(cat->IsPlaying());
    EXPECT_TRUE(card->IsPlaying());
    CVAudioManager::ResumeSounds("FurnitureSounds");
    EXPECT_TRUE(cat->IsPlaying());
    EXPECT_FLOAT_EQ(cat->settings.volume, 0.5f);

    CVAudioManager::StopSounds(0.5f);
    // Halfway through the fade the cat has dropped from 0.5 to below 0.4 but still plays. After
    // 0.75 seconds in all, both sounds have stopped.
    Frames(0.25);
    EXPECT_LT(cat->settings.volume, 0.4f);
    EXPECT_TRUE(cat->IsPlaying());
    Frames(0.5);
    EXPECT_FALSE(cat->IsPlaying() || card->IsPlaying());
}

TEST_F(AudioManagerTest, MusicTakesTurnsOnTwoChannels) {
    SoundClip *first = Clip("sunny rug"), *second = Clip("evening windowsill");
    CVAudioManager::PlayMusic(first, 1);
    Frames(1.2);
    // The first piece goes to the second channel, which is why index 1 is the one to look at in
    // other tests too.
    EXPECT_EQ(Music(), "[][sunny rug 1.0]");
    CVAudioManager::PlayMusic(first, 0, {.volume = 0.5f});
    EXPECT_EQ(Music(), "[][sunny rug 0.5]") << "only its volume changes";
    // The new piece takes the free channel and rises while the old one sinks from its 0.5, so for
    // a while both are heard.
    CVAudioManager::PlayMusic(second, 1, {.fadeType = FadeTypes::CrossFade});
    Frames(0.5);
    EXPECT_EQ(Music(), "[evening windowsill 0.6][sunny rug 0.2]");
    // Pausing in the middle of the change ends it, so that the first does not come back later.
    CVAudioManager::PauseMusic(1);
    Frames(0.5);
    // The pause was itself still fading out. Resuming brings the piece back to its full volume and
    // not to where that fade had got to.
    CVAudioManager::ResumeMusic();
    EXPECT_EQ(Music(), "[evening windowsill 1.0][]");

    // Back to the other channel before its last fade has ended.
    CVAudioManager::PlayMusic(first, 2);
    Frames(0.2);
    // The channel needed here is still fading out from the call before. That older fade must give
    // way, or it would silence the piece that has just returned. Three seconds are longer than
    // either fade.
    CVAudioManager::PlayMusic(second, 1);
    Frames(3);
    EXPECT_EQ(Music(), "[evening windowsill 1.0][]");
}

TEST_F(AudioManagerTest, QueuedMusicFollowsPieceByPiece) {
    SoundClip *first = Clip("purr 1"), *second = Clip("purr 2"), *third = Clip("sunny rug");
    // Without a loop each piece comes to an end and makes room for the next, and the channels take
    // turns.
    for (SoundClip* clip : {first, second, third}) CVAudioManager::QueueMusic(clip, 0, {.loop = false});
    engine.Frame(0.05);
    EXPECT_EQ(Music(), "[][purr 1 1.0]") << "in silence the first starts at once";
    Frames(first->Length() + 0.1);
    EXPECT_EQ(Music(), "[purr 2 1.0][]");
    Frames(second->Length() + 0.1);
    EXPECT_EQ(Music(), "[][sunny rug 1.0]");
}

TEST_F(AudioManagerTest, ADelayedSoundWaitsWhileTheGameStandsStill) {
    CVAudioManager::PlayDelayed("Piano", "FurnitureSounds", 0.5f);
    Time::SetScale(0);
    // One second is twice the delay, so the sound would have started if the delay ran in real
    // time.
    Frames(1);
    // The name stands for more than one clip and either may be picked. Both are asked whether they
    // were played within the last 100 seconds, and a single no is enough.
    const auto piano = [&] {
        return CVAudioManager::CanPlayClip(Clip("paws on a piano 1"), 100) &&
               CVAudioManager::CanPlayClip(Clip("paws on a piano 2"), 100);
    };
    EXPECT_TRUE(piano()) << "not yet played";
    Time::SetScale(1);
    Frames(0.6);
    EXPECT_FALSE(piano());
}

TEST_F(AudioManagerTest, TheSwitchesOfAnotherDeviceCountAtOnce) {
    CVUserDataCollection theirs;
    // Only the music switch is in the other device's data. Sound effects have no entry and keep
    // their value.
    theirs.SetInt("CV_MusicEnabled", 0);
    CVUserData::ReplaceWithRemoteData(theirs, 1);
    EXPECT_FALSE(CVAudioManager::MusicEnabled());
    // A switch that is off shows as -80 decibels in the mixer, one that is on as 0.
    EXPECT_EQ(engine.sound.Decibels("Music"), -80);
    EXPECT_TRUE(CVAudioManager::SoundEffectsEnabled()) << "nobody said anything about them";
}

TEST_F(AudioManagerTest, NothingIsHeardWhileThePlayerIsAway) {
    CVAudioManager::PlayMusic("Background", "Music", 0);
    Frames(1);
    // Compares the position in the piece before and after half a second. Each call therefore moves
    // the game on by that time.
    const auto heard = [&] {
        const float before = CVAudioManager::MusicChannels()[1]->Seconds();
        Frames(0.5);
        return CVAudioManager::MusicChannels()[1]->Seconds() > before;
    };
    EXPECT_TRUE(heard());
    engine.SetPaused(true);
    EXPECT_FALSE(heard());
    // The sound is refused and not kept for later.
    EXPECT_FALSE(CVAudioManager::Play("LevelUp", "Sounds")) << "he would hear it when he is back";
    engine.SetFocused(false);
    // Pause and focus are tracked apart, and both must be back before anything is heard.
    engine.SetPaused(false);
    EXPECT_FALSE(heard()) << "another app still lies over the game";
    engine.SetFocused(true);
    EXPECT_TRUE(heard());
    EXPECT_TRUE(CVAudioManager::Play("LevelUp", "Sounds"));
}

TEST(AudioSwitchesTest, MusicStaysOffAfterARestart) {
    TemporaryFolder folder;
    {
        Engine engine{{.dataFolder = folder.Path()}};
        EXPECT_TRUE(CVAudioManager::MusicEnabled());
        CVAudioManager::SetMusicEnabled(false);
        EXPECT_EQ(engine.sound.Decibels("Music"), -80);
        engine.Frame(0.1);
    }
    Engine engine{{.dataFolder = folder.Path()}};
    // A new engine starts with its own mixer, and the saved switch has to be applied to it, not
    // just read.
    CVAudioManager::Init();
    EXPECT_FALSE(CVAudioManager::MusicEnabled());
    EXPECT_TRUE(CVAudioManager::SoundEffectsEnabled());
    EXPECT_EQ(engine.sound.Decibels("Music"), -80);
    EXPECT_EQ(engine.sound.Decibels("SoundEffects"), 0);
}

}  // namespace game
