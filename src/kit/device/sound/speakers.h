#pragma once

#include "kit/base/files.h"

struct Mix_Chunk;

namespace Ombrel::Kit {

/// Gives zeros without writing them: the system makes such a page when it is first written to. So minutes of silence
/// take neither time nor room. Not for a list that shrinks and grows again: it would find its old values.
template <class T>
struct ZeroedMemory {
    using value_type = T;

    T* allocate(std::size_t count) {
        if (void* memory = std::calloc(count, sizeof(T))) return static_cast<T*>(memory);
        throw std::bad_alloc();
    }
    void deallocate(T* memory, std::size_t) { std::free(memory); }

    void construct(T*) {}
    void construct(T* place, T value) { *place = value; }

    bool operator==(const ZeroedMemory&) const = default;
};

/// A decoded sound in the speakers' format: pairs of left and right samples.
struct SoundClip {
    static constexpr int FramesPerSecond = 44100;

    std::vector<std::int16_t, ZeroedMemory<std::int16_t>> Samples;

    float Seconds() const { return Samples.size() / 2.f / FramesPerSecond; }

    /// The same sound played `pitch` times as fast.
    SoundClip Pitched(float pitch) const;
};

/// The sound card as `Audio` needs it. Without a card it decodes and plays all the same, into nothing.
class Speakers {
public:
    explicit Speakers(bool isSilent);
    ~Speakers();
    Speakers(const Speakers&) = delete;
    Speakers& operator=(const Speakers&) = delete;

    /// Safe on a pool thread.
    Result<SoundClip> Decode(const Path& file) const;

    /// A silence as long as the file's sound, which takes no decoding. Safe on a pool thread.
    Result<SoundClip> SilenceFor(const Path& file) const;

    /// The channel that now plays the clip, or none when all are taken. It is the caller's until `PlayOut` or `Stop`.
    std::optional<int> Play(std::shared_ptr<const SoundClip> clip, bool loops, float volume);
    /// What is heard follows without a leap.
    void SetVolume(int channel, float volume);

    /// For a sound whose time is up. The card began it a little later than the caller, and still has its end to play.
    void PlayOut(int channel);

    /// It fades within a tenth of a second. A wave that breaks off clicks.
    void Stop(int channel);

    /// Returns once all has faded. Afterwards each voice needs its volume again.
    void Pause();
    void Resume();

private:
    struct Channel {
        std::shared_ptr<Mix_Chunk> Chunk;  // and with it the clip
        bool IsTaken = false;
        std::atomic<float> Volume;
        std::atomic<float> Heard;  // follows the volume, on the card's thread
    };

    static void FollowVolume(int, void* samples, int bytes, void* channel);
    bool IsAnythingHeard() const;
    void FreeEndedChannels();

    std::array<Channel, 32> _channels;
    bool _isOpen = false;
    bool _isHeard = false;
};

}  // namespace Ombrel::Kit
