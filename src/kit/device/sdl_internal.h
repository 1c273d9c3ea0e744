#pragma once

#include <SDL.h>

#include "kit/device/pictures/bitmap.h"

namespace Ombrel::Kit {

struct SurfaceDeleter {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using SurfacePointer = std::unique_ptr<SDL_Surface, SurfaceDeleter>;

/// The layout of `Pixel`.
constexpr Uint32 PixelFormat = SDL_PIXELFORMAT_RGBA32;

/// The library keeps an error text for each thread, but frees it only for threads of its own making.
inline void CleanUpWhenThreadEnds() {
    thread_local const struct Cleaner {
        ~Cleaner() { SDL_TLSCleanup(); }
    } cleaner;
}

inline int BytesPerRow(const Bitmap& bitmap) { return bitmap.Width() * static_cast<int>(sizeof(Pixel)); }

}  // namespace Ombrel::Kit
