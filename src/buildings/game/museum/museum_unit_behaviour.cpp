/*
 * Keeps the cloud over the museum in step with the number of collections that can be handed in. A
 * request for the count comes back through the service's event, which Init listens to, and that
 * handler shows or removes the picture.
 */
#include "buildings/game/museum/museum_collection_service.h"
#include "core/engine/signals/window_signals.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/sprite_cloud_components.h"

namespace Ombrel::Tuppet {

/// The museum on the map: a tap opens its window, and a cloud tells of a collection that can be handed in.
class MuseumUnitBehaviour : public TypedUnitBehaviour<BaseSettingsScheme> {
public:
    void OnClick() override {
        const auto params = std::make_shared<BaseWindowParams>();
        params->OnClose = [self = Ref(this)] {
            if (self) self->UpdateAllTootips();
        };
        _signals->Fire(OpenWindowSignal{"MuseumWindow", params});
    }

private:
    static constexpr auto TooltipPictureId = "collection_icon";

    void Init() override {
        Keep(_museum->OnUpdatePossibleCollectableCounter.On(
            [this](int count) { UpdateTooltipReadyCollections(count); }));
    }

    void Release() override {
        if (_cloud) _cloud->RemoveAll(TooltipPictureId);
    }

    void Begin() override { UpdateAllTootips(); }

    void UpdateAllTootips() { _museum->GetCountPossibleCollectables(); }

    void UpdateTooltipReadyCollections(int count) {
        // Only a change between none and some matters: from 0 to 2 shows the cloud, from 2 to 3
        // does nothing.
        if (std::exchange(_isShowAlert, count > 0) == (count > 0)) return;
        _isShowAlert ? Tasks().Start(ShowCloudAsync()) : Release();
    }

    Task<> ShowCloudAsync() {
        _cloud = co_await GetCloudAsync<BaseCloudUnitSpriteComponent>("UnitSpriteCloud", [this] { OnClick(); });
        // Without a cloud the flag goes back, so that the next count above zero tries again. The
        // flag is asked once more because the count may have dropped to zero during the wait.
        if (!_cloud)
            _isShowAlert = false;
        else if (_isShowAlert)
            _cloud->Add(TooltipPictureId, false, "ui_icons");
    }

    bool _isShowAlert = false;
    Ref<BaseCloudUnitSpriteComponent> _cloud;
    Inject<MuseumCollectionService> _museum;
};
UNIT_BEHAVIOUR(MuseumUnitBehaviour, "Museum", Home)

}  // namespace Ombrel::Tuppet
