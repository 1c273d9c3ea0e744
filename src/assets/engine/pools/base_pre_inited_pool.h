#pragma once

#include "assets/engine/pools/base_template_pool.h"

namespace Ombrel::Engine {

/// A pool that makes all its views ahead and then lets the templates go. Needing one more later is a mistake, which is
/// logged; the view is made all the same.
template <class T>
class BasePreInitedPool : public BaseTemplatePool<T> {
public:
    /// Starts to make `count` free views of each id.
    virtual void Initialize(std::vector<std::string> ids, int count) { _tasks.Start(FillAsync(std::move(ids), count)); }

protected:
    T& CreateNewIntance(const std::string& id, const ViewTemplate& source) override {
        if (!_isFilling) Log::Error("Ты используешь неправильный пул");
        return BaseTemplatePool<T>::CreateNewIntance(id, source);
    }

private:
    Task<> FillAsync(std::vector<std::string> ids, int count) {
        _isFilling = true;
        std::vector<Task<>> preloads;
        for (const std::string& id : ids) preloads.push_back(PreloadTemplate(id, count));
        co_await WhenAll(std::move(preloads));
        _isFilling = false;
        this->_assetService->UnloadUnusedAssets();
    }

    Task<> PreloadTemplate(std::string id, int count) {
        const auto source = co_await this->LoadTemplate(id);
        if (!source) co_return;
        for (int made = 0; made < count; ++made) this->_views.TakeBack(CreateNewIntance(id, *source));
        this->ReleaseTemplate(id, false);
    }

    bool _isFilling = false;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
