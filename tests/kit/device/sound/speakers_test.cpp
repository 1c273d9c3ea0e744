/*
 * Tests what really reaches the sound card. HeardSounds makes SDL's disk driver write its output
 * to a file, plays a square tone through Audio, and then looks for abrupt leaps in the recording:
 * a tone cut short moves its leap, and a voice ended without a fade adds one. The last test skips
 * the recording and holds up the mixer's callback to show that decoding does not depend on it.
 */
#include "kit/device/sound/speakers.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <future>
#include <thread>

#include "kit/device/sound/audio.h"
#include "support/temporary_folder.h"

namespace Ombrel::Kit {
namespace {

using namespace std::chrono_literals;

constexpr int ToneFrames = 10'000;
constexpr int BufferFrames = 1024;

/// A file whose wave stands still between a leap up and one down.
std::string Tone() {
    // A frame is two 16-bit samples, so 10,000 frames take 40,000 bytes.
    constexpr std::uint32_t Bytes = 4 * ToneFrames;
    // The fields of a WAVE format chunk, packed in pairs: its size of 16, then PCM with two
    // channels, the rates, and 4 bytes per frame with 16 bits per sample. The packing relies on
    // little-endian memory, since raw copies bytes as they lie.
    constexpr std::uint32_t Form[] = {16, 0x0002'0001, SoundClip::FramesPerSecond, 4 * SoundClip::FramesPerSecond,
                                      0x0010'0004};
    const auto raw = [](const auto& data) { return std::string(reinterpret_cast<const char*>(&data), sizeof data); };
    std::string samples;
    for (int i = 0; i < 2 * ToneFrames; ++i) samples += raw(std::int16_t{20'000});
    return "RIFF" + raw(Bytes + 36) + "WAVEfmt " + raw(Form) + "data" + raw(Bytes) + samples;
}

/// The frames at which the wave leaps.
std::vector<int> Leaps(std::string_view wave) {
    const std::span samples(reinterpret_cast<const std::int16_t*>(wave.data()), wave.size() / 2);
    std::vector<int> leaps;
    // Starting from silence makes a tone in the very first frame count as a leap too.
    int before = 0;
    // Steps over the right channel and compares left samples only. A fade changes by less than 100
    // per frame and so goes unnoticed.
    for (std::size_t i = 0; i < samples.size(); i += 2) {
        if (std::abs(samples[i] - before) > 100) leaps.push_back(static_cast<int>(i / 2));
        before = samples[i];
    }
    return leaps;
}

class HeardSounds : public testing::Test {
protected:
    HeardSounds() { EXPECT_TRUE(Files().Write(folder.Root() / "tone.ogg", Tone())); }

    /// A card that writes into a file, and rests after each buffer.
    void UseCard(const char* millisecondsOfRest) {
        setenv("SDL_DISKAUDIOFILE", heard.c_str(), 1);
        setenv("SDL_DISKAUDIODELAY", millisecondsOfRest, 1);
        SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "disk", SDL_HINT_OVERRIDE);
    }

    void Hear(int frames) {
        // Counts from the present size, at 4 bytes per frame, so it waits for new output. The file
        // must already exist, because file_size throws otherwise.
        const std::uintmax_t end = std::filesystem::file_size(heard) + 4 * frames;
        while (std::filesystem::file_size(heard) < end) std::this_thread::sleep_for(1ms);
    }

    const TemporaryFolder folder;
    // Declared after folder, from which it is initialised.
    const Path heard = folder.Root() / "heard.raw";
};

TEST_F(HeardSounds, EndInFullOrFadeAsTheyAreStoppedOrPaused) {
    UseCard("1");  // about twenty times as fast as a real one
    {
        Audio audio(folder.Root(), false);
        audio.Play("tone");
        Hear(ToneFrames / 2);
        // For Audio the voice is over now, though the card may have written only about half of it;
        // the rest must still be heard.
        audio.Advance(audio.Seconds("tone"));
        EXPECT_TRUE(audio.Voices().empty());
        Hear(2 * ToneFrames);

        const Ref<Voice> stopped = audio.Play("tone", {.Loops = true});
        const Ref<Voice> paused = audio.Play("tone", {.Loops = true, .Volume = 0.5f});
        Hear(ToneFrames);
        stopped->Stop();
        audio.Advance(0.03f);
        Hear(ToneFrames);
        audio.SetPaused(true);
    }
    // Read after the block has destroyed Audio, so the recording is complete.
    const std::vector<int> leaps = Leaps(Files().Read(heard).value());
    ASSERT_EQ(leaps.size(), 2u);
    // The wave must stand for exactly 10,000 frames between its two leaps.
    EXPECT_EQ(leaps[1] - leaps[0], ToneFrames);
}

TEST_F(HeardSounds, AreNotMadeUpForByACardThatStoodStill) {
    // The card rests two seconds after a buffer, so the voice is played and ended while nothing is
    // being written.
    UseCard("2000");
    {
        Audio audio(folder.Root(), false);
        const float seconds = audio.Seconds("tone");
        Hear(BufferFrames);
        audio.Play("tone");
        audio.Advance(seconds);
        Hear(BufferFrames);
    }
    EXPECT_THAT(Leaps(Files().Read(heard).value()), testing::IsEmpty());
}

TEST_F(HeardSounds, GoOnWhileALongPieceIsDecoded) {
    // Shared by the test and SDL's audio thread; it lives on the stack, so the callback must be
    // removed before it goes.
    struct Card {
        std::atomic_flag IsPlaying;
        std::promise<void> Piece;
        std::future<void> PieceIsDecoded = Piece.get_future();
        bool HasWaitedInVain = false;
    } card;
    const Speakers speakers(true);
    // Captures nothing, because SDL_mixer takes a plain function pointer; the card comes through
    // data.
    const auto waitForPiece = [](void* data, Uint8*, int) {
        Card& playing = *static_cast<Card*>(data);
        playing.IsPlaying.test_and_set();
        playing.IsPlaying.notify_one();
        // Only a decoding that itself waits for the card takes as long.
        if (playing.HasWaitedInVain) return;
        playing.HasWaitedInVain = playing.PieceIsDecoded.wait_for(1min) != std::future_status::ready;
    };
    Mix_SetPostMix(waitForPiece, &card);
    // Decoding must begin while the callback is holding up the mixer, or the test would prove
    // nothing.
    card.IsPlaying.wait(false);
    EXPECT_TRUE(speakers.Decode(ContentFolder() / "sounds/music_evening.ogg"));
    // Comes before the callback is removed: Mix_SetPostMix locks the audio device, and so would
    // wait for a callback that is itself waiting for this promise.
    card.Piece.set_value();
    Mix_SetPostMix(nullptr, nullptr);
    EXPECT_FALSE(card.HasWaitedInVain);
}

}  // namespace
}  // namespace Ombrel::Kit
