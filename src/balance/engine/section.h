#pragma once

#include <string_view>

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

struct SectionName {
    std::string_view Key;
    SectionPlace Place;
};

/// Names one section of the balance document and the scheme that it is read into. Declare it once, beside the scheme,
/// and add it to the list in `SuperPublicScheme`; so only that list knows all schemes.
///
///     inline constexpr Section<CropsPublicScheme> CropsSection{"crops"};
///     inline constexpr Section<FeedPublicScheme> FeedSection{"feedbalance", SectionPlace::Config};
template <class Scheme>
struct Section : SectionName {
    constexpr explicit Section(std::string_view key, SectionPlace place = SectionPlace::Top)
        : SectionName{key, place} {}
    /// A section is known by its address.
    Section(const Section&) = delete;
};

}  // namespace Ombrel::Engine
