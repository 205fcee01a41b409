/*
 * Checks sound playing in two ways: by the scene's clock, with and without an open output, and by
 * the very samples that reach the output. Each test writes its own small WAV files into a folder
 * that it adds as a resource root and removes afterwards. The recording tests switch SDL to its
 * disk driver before opening the output, play through a SoundSource, wait for the file to grow and
 * then read it back. Flat clips of one height make volumes and sums readable straight from the
 * samples. The limiter is tested alone, on plain arrays.
 */
#include <gtest/gtest.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdint>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <thread>

#include "../scene/World.h"
#include "engine/scene/Resources.h"
#include "engine/sound/SoundLimiter.h"
#include "engine/sound/SoundMixer.h"
#include "engine/sound/SoundOutput.h"
#include "engine/sound/SoundSource.h"

namespace {

constexpr int kRate = 44100;

// A stereo file in which every sample has the same height.
std::string FlatWav(float seconds, int16_t height) {
    // The four dashes hold the place of the file size, which is known only at the end and written
    // over them.
    std::string wav = "RIFF----WAVEfmt ";
    auto add = [&](uint32_t number, size_t bytes) {
        // WAV numbers are little-endian, so the lowest byte goes first.
        for (size_t i = 0; i < bytes; ++i) wav += static_cast<char>(number >> (8 * i));
    };
    // In order: length of the format block, plain PCM, two channels, rate, bytes a second, bytes a
    // frame for both channels, and bits a sample.
    add(16, 4), add(1, 2), add(2, 2), add(kRate, 4), add(kRate * 4, 4), add(4, 2), add(16, 2);
    // Counts both channels: half a second is 22050 frames, 44100 samples and 88200 bytes.
    auto samples = static_cast<uint32_t>(std::lround(seconds * kRate)) * 2;
    wav += "data";
    add(samples * 2, 4);
    for (uint32_t i = 0; i < samples; ++i) add(static_cast<uint16_t>(height), 2);
    // The size in the header leaves out its own first eight bytes. For half a second that is 44 +
    // 88200 - 8 = 88236.
    uint32_t size = static_cast<uint32_t>(wav.size()) - 8;
    for (size_t i = 0; i < 4; ++i) wav[4 + i] = static_cast<char>(size >> (8 * i));
    return wav;
}

struct SoundTest : testing::Test {
    World world;
    // The process number keeps test runs at the same time out of each other's files.
    std::string folder = testing::TempDir() + "larkhaven_sounds_" + std::to_string(getpid());
    SceneObject& object = SceneObject::Create("Speaker");
    SoundSource& source = object.Add<SoundSource>();

    void SetUp() override {
        Write("Sounds/Half.wav", FlatWav(0.5f, 8000));
        Write("Sounds/Short.wav", FlatWav(0.1f, 8000));
        Write("Sounds/Broken.wav", "RIFF????WAVEdata");
        Resources::AddRoot(folder);
        Resources::AddRoot(TEST_DATA "/data");
    }
    void TearDown() override {
        // The output is closed before the files go, since in the recording tests it writes into
        // this very folder.
        SoundOutput::Close();
        Resources::RemoveRoot(folder);
        Resources::RemoveRoot(TEST_DATA "/data");
        std::filesystem::remove_all(folder);
        Resources::ReleaseUnused();
    }
    void Write(const std::string& name, const std::string& content) const {
        // Makes the folders up to the last slash first, as ofstream creates none.
        std::filesystem::create_directories((folder + "/" + name).substr(0, (folder + "/" + name).rfind('/')));
        std::ofstream(folder + "/" + name, std::ios::binary) << content;
    }
    static SoundPtr Load(const std::string& path) { return Resources::Load<Sound>(path); }
};

TEST_F(SoundTest, LengthsAreKnownWithoutPlaying) {
    EXPECT_FLOAT_EQ(Load("Sounds/Half")->Length(), 0.5f);
    EXPECT_NEAR(Load("Music/Tone")->Length(), 0.5f, 1e-3);
    EXPECT_EQ(Load("Sounds/Broken"), nullptr);
    EXPECT_EQ(Load("Sounds/Missing"), nullptr);
}

TEST_F(SoundTest, EndsByTheClockWithAndWithoutACard) {
    for (bool heard : {false, true}) {
        // The 0 leaves a driver alone that is already set in the environment.
        setenv("SDL_AUDIODRIVER", "dummy", 0);
        if (heard) ASSERT_TRUE(SoundOutput::Open());
        source.SetClip(Load("Sounds/Half"));
        EXPECT_FALSE(source.Playing());
        source.Play();
        // Half a second is 30 frames at 1/60, so 29 leave the last one to play. The hundred paused
        // frames must not count, and the one after them ends it.
        World::Frames(29);
        EXPECT_TRUE(source.Playing());
        SoundMixer::SetPaused(true);
        World::Frames(100);
        EXPECT_TRUE(source.Playing());
        SoundMixer::SetPaused(false);
        World::Frames(1);
        EXPECT_FALSE(source.Playing());

        source.loop = true;
        source.Play();
        World::Frames(100);
        EXPECT_TRUE(source.Playing());
        // Another clip stops even a looping sound, and nothing plays until the next Play.
        source.SetClip(Load("Sounds/Short"));
        EXPECT_FALSE(source.Playing());
        source.loop = false;
        source.Play();
        EXPECT_TRUE(source.Playing());
        object.SetActive(false);
        EXPECT_FALSE(source.Playing());
        // Play on an inactive object does nothing, and the object is switched on again only for
        // the next round of the loop.
        source.Play();
        EXPECT_FALSE(source.Playing());
        object.SetActive(true);
    }
}

constexpr const char* kMixer = R"(
    <Mixer>
        <Group name="Master">
            <Group name="Music"/>
            <Group name="SoundFX" volume="0.5"><Group name="UISounds"/></Group>
        </Group>
        <Snapshot name="Quiet"><Volume group="Master/SoundFX" value="0.25"/><Volume group="Master" value="0.5"/></Snapshot>
        <Snapshot name="Usual"/>
    </Mixer>)";

TEST_F(SoundTest, GroupsRuleThoseBelowThemAndSnapshotsSetAll) {
    auto mixer = SoundMixer::Parse("mixer", kMixer);
    auto clicks = mixer->Find("Master/SoundFX/UISounds");
    EXPECT_FLOAT_EQ(clicks->Loudness(), 0.5f);
    EXPECT_TRUE(mixer->SwitchTo("Quiet"));
    // A group's loudness is its own volume times those above it: 0.25 for SoundFX times 0.5 for
    // Master. Music has 1 of its own and gets just the 0.5.
    EXPECT_FLOAT_EQ(clicks->Loudness(), 0.125f);
    EXPECT_FLOAT_EQ(mixer->Find("Master/Music")->Loudness(), 0.5f);
    EXPECT_FALSE(mixer->SwitchTo("Loud"));
    EXPECT_TRUE(mixer->SwitchTo("Usual"));
    // "Usual" names no volumes, so every group returns to the one it was declared with, 0.5 for
    // SoundFX, instead of keeping those of "Quiet".
    EXPECT_FLOAT_EQ(clicks->Loudness(), 0.5f);
    // Groups are found by their whole path only.
    EXPECT_EQ(mixer->Find("SoundFX"), nullptr);
    EXPECT_EQ(SoundMixer::Parse("broken", "<Mixer"), nullptr);
}

// What the card was given, read back from the driver that writes to a file.
struct RecordedSoundTest : SoundTest {
    std::string file = folder + "/recorded.raw";

    void SetUp() override {
        // Comes first because it makes the folder in which the driver creates its file.
        SoundTest::SetUp();
        // Kept as a string of its own, since the pointer from getenv need not outlast the setenv
        // below.
        usual_ = std::getenv("SDL_AUDIODRIVER") ? std::getenv("SDL_AUDIODRIVER") : "dummy";
        setenv("SDL_AUDIODRIVER", "disk", 1);
        setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);
        setenv("SDL_DISKAUDIODELAY", "20", 1);  // about as fast as it would be heard
        ASSERT_TRUE(SoundOutput::Open());
    }
    void TearDown() override {
        // Closes the output while the disk driver is still set; only then does the usual one come
        // back for later tests.
        SoundTest::TearDown();
        setenv("SDL_AUDIODRIVER", usual_.c_str(), 1);
    }
    // Waits for recorded data, not for time, as the driver may run slower or faster. One second is
    // 44100 frames of two floats, or 352800 bytes. It gives up after about ten seconds (2000 waits
    // of 5 ms), and the checks on the samples have to notice.
    void WaitForSeconds(float seconds) const {
        auto start = Size();
        for (int i = 0; i < 2000 && Size() < start + static_cast<size_t>(seconds * kRate) * 2 * sizeof(float); ++i)
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    size_t Size() const { return std::filesystem::exists(file) ? std::filesystem::file_size(file) : 0; }
    std::vector<int16_t> Recorded() const {
        // Closing first ends the writing, so the file no longer grows while it is read.
        SoundOutput::Close();
        std::vector<float> heights(Size() / sizeof(float));
        std::ifstream(file, std::ios::binary)
            .read(reinterpret_cast<char*>(heights.data()),
                  static_cast<std::streamsize>(heights.size() * sizeof(float)));
        std::vector<int16_t> samples(heights.size());
        std::ranges::transform(heights, samples.begin(), [](float height) { return std::lround(height * 32768); });
        auto heard = [](int16_t sample) { return sample != 0; };
        // Cuts the silence before and after, whose length depends on when the test started and
        // stopped playing. What is left begins and ends with sound, so its length can be compared.
        samples.erase(samples.begin(), std::ranges::find_if(samples, heard));
        samples.erase(std::ranges::find_if(samples.rbegin(), samples.rend(), heard).base(), samples.end());
        return samples;
    }

private:
    std::string usual_;
};

TEST_F(RecordedSoundTest, VolumesMultiply) {
    auto mixer = SoundMixer::Parse("mixer", kMixer);
    source.SetGroup(mixer->Find("Master/SoundFX"));
    source.SetVolume(0.5f);
    source.SetClip(Load("Sounds/Half"));
    source.Play();
    WaitForSeconds(1);
    auto samples = Recorded();
    // Half a second in two channels is as many samples as one second has frames, 44100.
    EXPECT_NEAR(static_cast<double>(samples.size()), kRate, 4);
    // 8000 times 0.5 of the group times 0.5 of the source is 2000. The smallest is the same, so
    // the sound neither swells at the start nor fades at the end.
    EXPECT_NEAR(*std::ranges::max_element(samples), 2000, 2);
    EXPECT_NEAR(*std::ranges::min_element(samples), 2000, 2);
}

TEST_F(RecordedSoundTest, MusicLoopsWithoutAGap) {
    source.SetClip(Load("Music/Tone"));  // a whole number of waves of 100 samples
    source.loop = true;
    source.Play();
    WaitForSeconds(1.5f);
    auto samples = Recorded();
    // More than one second, and so more than two rounds of the half-second clip, to have a seam in
    // it.
    ASSERT_GT(samples.size(), kRate * 2u);
    size_t lastZero = 0;
    size_t longest = 0;  // between two changes of sign, of the left side
    for (size_t i = 2; i < samples.size(); i += 2) {
        // Steps by two to stay on one channel, and goes on only where the sign changes.
        if ((samples[i] >= 0) == (samples[i - 2] >= 0)) continue;
        longest = std::max(longest, (i - lastZero) / 2);
        lastZero = i;
    }
    // A wave of 100 samples changes sign every 50. A gap or a jump at the seam would show as a
    // longer stretch.
    EXPECT_LE(longest, 55u);
}

TEST_F(RecordedSoundTest, MusicGoesOnWhereItWasLeft) {
    auto play = [&](const char* music, float seconds) {
        source.SetClip(Load(music));
        source.loop = true;
        source.Play();
        WaitForSeconds(seconds);
    };
    play("Music/Rise", 1.5f);  // ever louder for three seconds
    play("Music/Tone", 0.1f);
    // Going on from 1.5 seconds, this ends near 2.1 of the three. Beginning anew it would only
    // reach 0.6, where the music is still much quieter.
    play("Music/Rise", 0.6f);
    auto samples = Recorded();
    EXPECT_GT(*std::max_element(samples.end() - kRate / 10, samples.end()), 0.35 * 32768);
}

TEST_F(RecordedSoundTest, SeveralAtOnceAndSilenceWhenStopped) {
    source.PlayOnce(Load("Sounds/Half"));
    source.PlayOnce(Load("Sounds/Half"));
    WaitForSeconds(0.1f);
    source.Stop();
    WaitForSeconds(0.2f);
    auto samples = Recorded();
    // Two clips of 8000 add up, which also shows that the second PlayOnce does not cut off the
    // first.
    EXPECT_EQ(*std::ranges::max_element(samples), 16000);
    // 0.9 of the rate is 0.45 seconds in two channels, less than the whole clip, so Stop must have
    // cut it short.
    EXPECT_LT(samples.size(), kRate * 0.9f);
}

// A quiet tone with a burst twenty times as loud.
TEST(SoundLimiterTest, HoldsTheCeilingAndLeavesTheRestAsItIs) {
    std::vector<float> played(kRate * 2);
    for (size_t i = 0; i < played.size(); ++i) {
        bool burst = i > played.size() / 4 && i < played.size() / 3;
        // Both samples of a pair share one angle through i / 2, so left and right are alike.
        played[i] = (burst ? 4.f : 0.2f) * std::sin(static_cast<float>(i / 2) * 0.05f);
    }
    std::vector<float> heard = played;
    SoundLimiter limiter;
    // Feeds pieces of 50, 84, 118 and so on, since the result must not depend on how the sound is
    // cut up. The sizes stay even, so no pair is split, and the last piece is whatever remains.
    for (size_t at = 0, piece = 50; at < heard.size(); at += piece, piece = std::min(heard.size() - at, piece + 34))
        limiter.Process({heard.data() + at, std::min(piece, heard.size() - at)});
    EXPECT_LE(std::ranges::max(heard), SoundLimiter::kCeiling + 1e-5f);
    EXPECT_GT(std::ranges::max(heard), 0.8f);
    // The limiter gives everything back 256 values later, that is 128 pairs, so each output is
    // compared with the input that far before it.
    size_t delay = 256;
    // Ends one delay before the burst, where the limiter may already begin to turn down.
    for (size_t i = delay; i < played.size() / 4 - delay; ++i) ASSERT_FLOAT_EQ(heard[i], played[i - delay]);
    // Long after the burst the gain must be back at nearly 1.
    for (size_t i = played.size() - 9; i < played.size(); ++i) ASSERT_NEAR(heard[i], played[i - delay], 0.01f);
}

}  // namespace
