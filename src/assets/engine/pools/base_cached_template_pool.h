#pragma once

#include "assets/engine/loading/loads_in_flight.h"
#include "assets/engine/pools/base_template_pool.h"

namespace Ombrel::Engine {

/// A pool that loads each template once and keeps it: for the hundreds of units of a map. A template that failed to
/// load is tried again by the next request.
template <class T>
class BaseCachedTemplatePool : public BaseTemplatePool<T> {
protected:
    using typename BaseTemplatePool<T>::Template;

    Task<Template> LoadTemplate(std::string id) override {
        co_await _loadingTemplates.WaitFor(id);
        if (const auto known = _templates.find(id); known != _templates.end()) co_return known->second;

        const LoadsInFlight::Mark loading(_loadingTemplates, id);
        const Template loaded = co_await BaseTemplatePool<T>::LoadTemplate(id);
        if (loaded)
            _templates[id] = loaded;
        else
            Log::Error("Cant load prefab for id \"{0}\" at path: {1}.", id, this->TemplateFolder());
        co_return loaded;
    }

    /// Destroys those free views, and lets their templates go until they are asked for again.
    void DropFreeViews(FunctionRef<bool(const T&)> shouldGo) {
        const auto asks = [&](const IPoolableView& view) { return shouldGo(dynamic_cast<const T&>(view)); };
        for (const std::string& id : this->_views.DestroyFree(asks))
            if (_templates.erase(id) > 0) this->ReleaseTemplate(id, true);
    }

private:
    std::unordered_map<std::string, Template> _templates;
    LoadsInFlight _loadingTemplates;
};

}  // namespace Ombrel::Engine
