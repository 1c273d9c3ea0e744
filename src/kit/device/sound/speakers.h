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

    /// The channel that now plays the clip, or none when all are taken. It stays taken, and the clip must stay alive,
    /// until `Stop`.
    std::optional<int> Play(const SoundClip& clip, bool loops, float volume);
    void SetVolume(int channel, float volume);
    void Stop(int channel);
    void SetPaused(bool isPaused);

private:
    std::array<Mix_Chunk*, 32> _channels{};
    bool _isOpen = false;
};

}  // namespace Ombrel::Kit
