#pragma once

#include "kit/scene/scene_object.h"

namespace Ombrel::Engine {

/// Fills a fixed set of views, which are pointers or references to components, from a list: view i shows datum i, by
/// `provide(view, datum)`. Views beyond the data are switched off, and data beyond the views is left out.
template <std::ranges::input_range Views, std::ranges::input_range Data, class Provide>
void ProvideViewData(const Views& views, const Data& data, Provide provide) {
    auto datum = std::ranges::begin(data);
    for (const auto& view : views) {
        const bool hasDatum = datum != std::ranges::end(data);
        view->Object().SetActive(hasDatum);
        if (hasDatum) provide(*view, *datum++);
    }
}

}  // namespace Ombrel::Engine
