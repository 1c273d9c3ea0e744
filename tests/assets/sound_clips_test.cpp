#include "assets/engine/sound/sound_table.h"
#include "kit/base/records/json.h"
#include "kit/device/sound/speakers.h"
#include "support/kit_test.h"

namespace Ombrel::Engine {
namespace {

/// A sound as it is played, both sides together, from -1 to 1.
using Wave = std::vector<float>;

constexpr int SecondFrames = SoundClip::FramesPerSecond;

Wave Played(const SoundClip& clip, float volume) {
    Wave wave(clip.Samples.size() / 2);
    for (std::size_t i = 0; i < wave.size(); ++i)
        wave[i] = volume * (clip.Samples[2 * i] + clip.Samples[2 * i + 1]) / 2 / 32768;
    return wave;
}

/// What the ear makes of it: it hardly hears the low, and the very high (the A curve).
Wave Heard(Wave wave) {
    for (const float hertz : {20.6f, 20.6f, 107.7f, 737.9f, 12194.f, 12194.f}) {
        const float turn = 2 * std::numbers::pi_v<float> * hertz / SecondFrames;
        const float share = turn / (1 + turn);
        float low = 0;
        for (float& sample : wave) {
            low += share * (sample - low);
            sample = hertz > 10000 ? low : sample - low;
        }
    }
    return wave;
}

float Decibels(std::span<const float> wave) {
    const float power =
        std::transform_reduce(wave.begin(), wave.end(), 0.f, std::plus(), [](float x) { return x * x; });
    return 10 * std::log10(power / wave.size() + 1e-12f);
}

/// Of each eighth of a second, which is about as quick as the ear judges.
std::vector<float> LevelsInTime(const Wave& wave) {
    std::vector<float> levels;
    constexpr std::size_t Part = SecondFrames / 8;
    for (std::span rest(wave); !rest.empty(); rest = rest.subspan(std::min(Part, rest.size())))
        levels.push_back(Decibels(rest.first(std::min(Part, rest.size()))));
    return levels;
}

float GreatestStep(const Wave& wave, int from, int to) {
    const int frames = static_cast<int>(wave.size());
    float step = 0;
    for (int i = from; i < to; ++i)
        step = std::max(step, std::abs(wave[(i + 1 + frames) % frames] - wave[(i + frames) % frames]));
    return step;
}

TEST(SoundClips, NeitherBlareNorClickNorPause) {
    const Speakers speakers(true);
    const Path folder = ContentFolder() / "sounds";
    const auto table = ParseJson<SoundTable>(Files().Read(folder / "table.json").value(), "table.json").value();
    for (const auto& [key, row] : table.Sounds) {
        SCOPED_TRACE(key);
        const Wave wave = Played(speakers.Decode(folder / (row.Clip + ".ogg")).value().Pitched(row.Pitch), row.Volume);
        if (!row.Loops) {
            EXPECT_LT(std::ranges::max(LevelsInTime(Heard(wave))), -15);
            EXPECT_LT(std::abs(wave.front()), 0.02f);
            EXPECT_LT(std::abs(wave.back()), 0.02f);
            continue;
        }

        const bool isMusic = row.Clip.starts_with("music") || row.Clip == "dance";
        EXPECT_LT(Decibels(Heard(wave)), isMusic ? -25 : -39);
        EXPECT_GT(std::ranges::min(LevelsInTime(wave)), Decibels(wave) - 20);
        EXPECT_GE(wave.size(), 3.9 * SecondFrames);

        // A loop that ticks where it meets itself has its greatest step there.
        EXPECT_LT(GreatestStep(wave, -8, 8),
                  1.5f * std::max(GreatestStep(wave, -2000, -8), GreatestStep(wave, 8, 2000)));
    }
}

}  // namespace
}  // namespace Ombrel::Engine
