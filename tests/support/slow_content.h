#pragma once

#include "assets/engine/loading/shipped_content.h"
#include "kit/base/tasks/waits.h"

namespace Ombrel::Tuppet {

/// The real content, whose templates are there at once, with some that take a second. Bind it as `IContentDelivery`
/// to test what happens during a load.
struct SlowContent : ShippedContent {
    Task<AssetHandle> LoadAsync(std::string key, TypeId kind) override {
        if (SlowKeys.contains(key)) co_await Delay(1);
        co_return co_await ShippedContent::LoadAsync(key, kind);
    }

    std::set<std::string> SlowKeys;
};

}  // namespace Ombrel::Tuppet
