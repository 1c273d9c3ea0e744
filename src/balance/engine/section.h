#pragma once

#include <string_view>

#include "assets/engine/cache/scheme_reading.h"

namespace Ombrel::Engine {

/// Where a section stands in the balance document.
enum class SectionPlace {
    /// `{"KEY": ...}`
    Top,
    /// `{"configs": {"KEY": {"data": ...}}}`
    Config,
    /// `{"configs": {"KEY": ...}}`
    BareConfig,
};

/// A `Section` for code that does not know its scheme.
struct AnySection {
    std::string_view Key;
    SectionPlace Place;
    SchemeCodec Coding;
};

/// Names one section of the balance document and the scheme that it is read into. Declare it beside the scheme, define
/// it in the folder's `..._sections.cpp`, and add it to the list in `SuperPublicScheme`. Only the definition compiles
/// the code that reads and writes the scheme, which is slow to build.
///
///     extern const Section<FeedPublicScheme> FeedSection;
///     constinit const Section<FeedPublicScheme> FeedSection{"feedbalance", SectionPlace::Config};
template <class Scheme>
struct Section : AnySection {
    constexpr explicit Section(std::string_view key, SectionPlace place = SectionPlace::Top)
        : AnySection{key, place, SchemeCodecOf<Scheme>} {}
    /// A section is known by its address.
    Section(const Section&) = delete;
};

}  // namespace Ombrel::Engine
