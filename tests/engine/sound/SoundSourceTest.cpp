/*
 * Checks playing, pausing, looping and ending of sources, first by time alone and then by what is
 * to be heard. The first fixture moves a mixer on in steps and counts the reported ends. The
 * second gives its mixer a loopback device and moves mixer and recorder on by the same time, then
 * measures the rendered samples. Both play a tone of one second, from which the times in the tests
 * follow.
 */
#include "engine/sound/SoundSource.h"

#include <gtest/gtest.h>

#include <cmath>
#include <thread>

#include "tests/engine/sound/SoundRecorder.h"

namespace engine {
namespace {

// A tone of a length in seconds.
class Tone {
public:
    // Asks for the samples at once, so that they are ready and playing needn't wait for them.
    explicit Tone(float seconds) : clip("tone", Recipe(seconds)) { clip.Samples(); }
    operator SoundClip*() { return &clip; }

private:
    SoundRecipe Recipe(float seconds) {
        pipe.partials = {1};
        pipe.release = 0;
        SoundLayer layer;
        layer.notes = ParseMelody("440:" + std::to_string(seconds));
        layer.playedOn = &pipe;
        SoundRecipe recipe;
        recipe.layers = {layer};
        return recipe;
    }

    // Has to stand before the clip: Recipe fills it while the clip is being built, and the layer
    // keeps a pointer to it. The other way round, its own construction would come after that.
    Instrument pipe;
    SoundClip clip;
};

class SoundSourceTest : public testing::Test {
protected:
    // Lets the sound play on, and says how often it reported its end meanwhile.
    int Ends(float seconds) {
        int before = ends;
        // The margin takes up rounding errors of the summed steps, so that 0.9 seconds are nine
        // steps and not ten.
        for (float step = 0; step < seconds - 0.001f; step += 0.1f) mixer.Advance(0.1f);
        return ends - before;
    }

    void Play(SoundSource& source) {
        source.SetClip(tone);
        source.onEnded = [this] { ++ends; };
        source.Play();
    }

    SoundMixer mixer;
    Tone tone{1};
    int ends = 0;
};

TEST_F(SoundSourceTest, EndsOnceWhenItsTimeIsOver) {
    SoundSource source("Music");
    Play(source);
    EXPECT_EQ(Ends(0.9f), 0);
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_NEAR(source.Seconds(), 0.9f, 0.001f);
    // 0.9 + 0.2 goes past the one second of the tone.
    EXPECT_EQ(Ends(0.2f), 1);
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_EQ(Ends(2), 0);

    source.Play();
    EXPECT_EQ(Ends(1.1f), 1) << "the second time";

    source.settings.pitch = 2;
    source.Play();
    // At pitch 2 the second is over after 0.5.
    EXPECT_EQ(Ends(0.6f), 1) << "twice as quick";
}

TEST_F(SoundSourceTest, IsHeldStoppedAndLooped) {
    SoundSource source("Music");
    Play(source);
    Ends(0.5f);
    source.Pause();
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_EQ(Ends(3), 0);
    source.Resume();
    EXPECT_NEAR(source.Seconds(), 0.5f, 0.001f);

    mixer.Pause();
    EXPECT_EQ(Ends(3), 0);
    mixer.Resume();
    // The source was at 0.5 and neither pause moved it, so 0.6 more takes it past its end.
    EXPECT_EQ(Ends(0.6f), 1);
    source.Resume();
    EXPECT_FALSE(source.IsPlaying()) << "it was not paused";

    source.Play();
    source.Stop();
    EXPECT_EQ(Ends(3), 0) << "stopped, not ended";

    source.settings.loop = true;
    source.Play();
    EXPECT_EQ(Ends(3.3f), 0);
    // Three full rounds and 0.3 of the fourth, none of which counts as an end.
    EXPECT_NEAR(source.Seconds(), 0.3f, 0.01f);
    source.SetClip(nullptr);
    EXPECT_FALSE(source.IsPlaying());
    source.Play();
    EXPECT_FALSE(source.IsPlaying()) << "there is nothing to play";
}

TEST_F(SoundSourceTest, TheEndMayDestroyAndMakeSources) {
    auto source = std::make_unique<SoundSource>("Music");
    std::unique_ptr<SoundSource> next;
    Play(*source);
    // The source is destroyed from within its own callback, together with the onEnded that holds
    // it, and another starts while the mixer is still moving on.
    source->onEnded = [&] {
        source.reset();
        next = std::make_unique<SoundSource>("Music");
        Play(*next);
    };
    Ends(1.1f);
    EXPECT_FALSE(source);
    // The second source reports its end through the usual counter, which the first never touched.
    EXPECT_EQ(Ends(1), 1);
}

// Hears what a loudspeaker would play.
class SoundDeviceTest : public testing::Test {
protected:
    // Lets time pass; says how loud it was at the end of it, left and right.
    Vector2 HearSides(float seconds = 0.2f) {
        mixer.Advance(seconds);
        const std::vector<float> heard = recorder.Hear(seconds);
        Vector2 loudest(0);
        // Only the last fifth counts, so that what sounded before a change has faded. The start is
        // a multiple of 8 and therefore falls on a left sample.
        for (size_t i = heard.size() / 10 * 8; i + 1 < heard.size(); i += 2)
            loudest = glm::max(loudest, glm::abs(Vector2(heard[i], heard[i + 1])));
        return loudest;
    }
    // On the louder side.
    float Hear(float seconds = 0.2f) {
        const Vector2 sides = HearSides(seconds);
        return std::max(sides.x, sides.y);
    }

    SoundRecorder recorder;
    Tone tone{1};
    // Declared last and so destroyed first, while the tone and the recorder still exist.
    SoundMixer mixer{SoundRecorder::Device()};
};

TEST_F(SoundDeviceTest, FollowsVolumeGroupAndPlace) {
    SoundSource source("SoundEffects");
    source.SetClip(tone);
    source.settings.loop = true;
    source.Play();
    // The measure for all that follows: later values are compared with it as ratios.
    float full = Hear();
    EXPECT_GT(full, 0.05f);

    source.settings.volume = 0.5f;
    EXPECT_NEAR(Hear() / full, 0.5f, 0.02f);
    source.settings.volume = 1;

    mixer.SetDecibels("SoundEffects", -20);
    // -20 dB is a tenth: 10 to the power of -20 / 20.
    EXPECT_NEAR(Hear() / full, 0.1f, 0.01f);
    mixer.SetDecibels("SoundEffects", -80);
    EXPECT_EQ(Hear(), 0);
    mixer.SetDecibels("SoundEffects", 0);
    mixer.SetDecibels("Music", -80);
    EXPECT_NEAR(Hear() / full, 1, 0.02f);

    source.settings.inWorld = true;
    source.settings.maxDistance = 200;
    source.settings.position = {0, 0, 20};
    EXPECT_NEAR(Hear() / full, 1, 0.05f) << "near by";
    source.settings.position = {-4, 0, 20};
    Vector2 sides = HearSides();
    EXPECT_GT(sides.x, 1.5f * sides.y) << "it is on the left";
    source.settings.position = {4, 0, 20};
    sides = HearSides();
    EXPECT_GT(sides.y, 1.5f * sides.x);
    source.settings.position = {0, 0, 60};
    const float far = Hear();
    EXPECT_LT(far, full / 2);
    source.settings.position = {0, 0, 160};
    EXPECT_LT(Hear(), far / 4);
    EXPECT_GT(Hear(), 0);
    // The source at 160 is now 220 away, beyond its maxDistance of 200.
    mixer.listener.position = {0, 0, -60};
    EXPECT_EQ(Hear(), 0) << "too far away";
}

TEST_F(SoundDeviceTest, NothingIsDistortedHoweverMuchIsHeard) {
    std::vector<std::unique_ptr<SoundSource>> choir;
    for (int i = 0; i < 40; ++i) {
        choir.push_back(std::make_unique<SoundSource>("SoundEffects"));
        choir.back()->SetClip(tone);
        choir.back()->Play();
    }
    // Forty equal tones in step would add up to far more than 1. The limiter of the device has to
    // hold them near it without making them quiet.
    EXPECT_GT(Hear(), 0.5f);
    EXPECT_LT(Hear(), 1.01f);
}

// The game goes on while minutes of music are made.
TEST_F(SoundDeviceTest, WhatWasNeverHeardBeginsOnceItIsMade) {
    // Drops the samples that the fixture had made, so that they have to be made again while the
    // source plays.
    static_cast<SoundClip*>(tone)->Unload();
    SoundSource source("Music");
    source.SetClip(tone);
    source.Play();
    // A limit in real time, so that the test ends even if no sound ever comes.
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    while (Hear(0.01f) == 0 && std::chrono::steady_clock::now() < end) {
        EXPECT_TRUE(source.IsPlaying());
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    // The position must not have moved on during the wait, however long that was.
    EXPECT_LT(source.Seconds(), 0.05f) << "none of it is missed";
    EXPECT_GT(Hear(0.1f), 0.05f);
}

TEST_F(SoundDeviceTest, IsSilentWhilePausedAndAfterTheEnd) {
    SoundSource source("SoundEffects");
    source.SetClip(tone);
    source.Play();
    EXPECT_GT(Hear(), 0.05f);
    source.Pause();
    EXPECT_EQ(Hear(), 0);
    source.Resume();
    EXPECT_GT(Hear(), 0.05f);
    // Goes from 0.4 to 0.9 seconds of the tone, as the pause didn't count, and is measured from
    // 0.8. The next 0.2 seconds are measured only after 1.06, when the tone is over.
    EXPECT_GT(Hear(0.5f), 0.05f);
    EXPECT_EQ(Hear(), 0);
    EXPECT_FALSE(source.IsPlaying());
    source.Play();
    EXPECT_GT(Hear(), 0.05f);
    source.Stop();
    EXPECT_EQ(Hear(), 0);
}

}  // namespace
}  // namespace engine
