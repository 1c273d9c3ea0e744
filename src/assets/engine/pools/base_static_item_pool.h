#pragma once

#include "assets/engine/pools/base_template_pool.h"

namespace Ombrel::Engine {

/// A pool for views that never change: it holds no template, but copies the first view that it made of an id.
template <class T>
class BaseStaticItemPool : public BaseTemplatePool<T> {
protected:
    using typename BaseTemplatePool<T>::Template;

    Task<Template> LoadTemplate(std::string id) override {
        if (const Ref<SceneObject> first = InstancesDictionary[id]) co_return std::make_shared<ViewTemplate>(*first);
        co_return co_await BaseTemplatePool<T>::LoadTemplate(id);
    }

    T& CreateNewIntance(const std::string& id, const ViewTemplate& source) override {
        if (!source.IsLiveView()) this->ReleaseTemplate(id, true);
        T& view = BaseTemplatePool<T>::CreateNewIntance(id, source);
        if (!InstancesDictionary[id]) InstancesDictionary[id] = view.ViewObject();
        return view;
    }

    std::unordered_map<std::string, Ref<SceneObject>> InstancesDictionary;
};

}  // namespace Ombrel::Engine
