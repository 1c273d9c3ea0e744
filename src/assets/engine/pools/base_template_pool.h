#pragma once

#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/loading/view_template.h"
#include "assets/engine/pools/pooled_views.h"
#include "kit/base/log.h"
#include "kit/scene/stage.h"

namespace Ombrel::Engine {

/// Keeps the views that are no longer needed, and hands them out again in place of new ones. It never destroys one.
/// A feature's pool only says where its templates are:
///
///     class CharactersTemplatePool : public BaseTemplatePool<DialogCharacter> {
///         std::string TemplateFolder() const override { return "DialogCharacters/"; }
///     };
///
/// This one asks the asset service for each new view. It must outlive the tasks that it gives.
template <std::derived_from<IPoolableView> T>
class BaseTemplatePool {
public:
    virtual ~BaseTemplatePool() = default;

    std::string GetAssetName(const std::string& id) const { return TemplateFolder() + id; }

    /// A view of the template, switched on, below the stage's root. Null when none can be made, which is logged.
    /// It is on its template's layer; where that names none, it takes the layer of the parent that it is given.
    /// Asking for a class that the view is not throws `std::bad_cast`.
    template <class OutT = T>
    Task<OutT*> GetFreeUnit(std::string id) {
        T* view = GetFreeUnitFromPool(id);
        if (!view) view = co_await CreateOrLog(id);
        co_return view ? &dynamic_cast<OutT&>(*view) : nullptr;
    }

    /// Null when no view of that id is free.
    T* GetFreeUnitFromPool(const std::string& id) { return Typed(_views.HandOutFree(id)); }

    /// Loads the template ahead, unless a view of it is free.
    Task<> PreloadUnit(std::string id) {
        if (FreeCount(id) == 0) co_await LoadTemplate(id);
    }

    /// Sees to it that a view of the id is free.
    Task<> PreinstantiateUnit(std::string id) {
        if (T* view = co_await GetFreeUnit(id)) _views.TakeBack(*view);
    }

    /// The view in use with that index, or null.
    T* GetInstance(int index) { return Typed(_views.Find(index)); }

    /// An index that is not in use changes nothing.
    void ReleaseUnit(int index) {
        if (IPoolableView* view = _views.Find(index)) _views.TakeBack(*view);
    }
    void ReleaseUnits() { _views.TakeBackAll(); }

    /// The views in use right now, in the order of handing out.
    std::vector<T*> Instants() const {
        std::vector<T*> views;
        std::ranges::transform(_views.InUse(), std::back_inserter(views), Typed);
        return views;
    }

    int FreeCount(const std::string& id) const { return _views.FreeCount(id); }

protected:
    using Template = std::shared_ptr<const ViewTemplate>;

    /// Ends in "/".
    virtual std::string TemplateFolder() const = 0;

    /// Null when it can't be had. Each call makes the pool a user of the asset once more.
    virtual Task<Template> LoadTemplate(std::string id) {
        try {
            co_return co_await _assetService->GetAssetAsync<ViewTemplate>(GetAssetName(id), User);
        } catch (const std::exception& error) {
            Log::Error("Cant load prefab by key {0}. Error:{1}", id, error.what());
        }
        co_return nullptr;
    }

    /// Makes a view and hands it out. Throws, and leaves nothing behind, when the template is not one of a `T`.
    virtual T& CreateNewIntance(const std::string& id, const ViewTemplate& source) {
        SceneObject& object = source.Instantiate(_stage->Root(), false);
        T* view = object.Get<T>();
        if (!view) {
            object.Destroy();
            throw std::runtime_error(Format("The view has no {0}", TypeOf<T>()->Name));
        }
        object.SetName(id);
        _views.HandOut(*view);
        return *view;
    }

    void ReleaseTemplate(const std::string& id, bool tryReleaseHandle) {
        _assetService->ReleaseAsset(GetAssetName(id), User, tryReleaseHandle);
    }

    Inject<IAssetService> _assetService;
    PooledViews _views;

private:
    static constexpr TypeId User = TypeOf<BaseTemplatePool>();

    static T* Typed(IPoolableView* view) { return dynamic_cast<T*>(view); }

    Task<T*> CreateOrLog(std::string id) {
        try {
            const Template source = co_await LoadTemplate(id);
            if (!source) throw std::runtime_error("There is no template");
            co_return &CreateNewIntance(id, *source);
        } catch (const std::exception& error) {
            Log::Error("Fail get prefab by key {0}. Error:{1}", id, error.what());
        }
        co_return nullptr;
    }

    Inject<Stage> _stage;
};

}  // namespace Ombrel::Engine
