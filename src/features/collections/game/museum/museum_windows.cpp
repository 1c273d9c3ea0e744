// The museum's hall with all collections, and the window in which the jeweler tells about one piece.
#include "buildings/game/museum/museum_collection_service.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/window_signals.h"
#include "features/collections/game/museum/museum_collection_behaviour.h"
#include "kit/canvas/scrolling/recycling_list.h"
#include "kit/scene/templates/component_types.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "ui/windows/game/characters/characters_template_pool.h"
#include "ui/windows/game/characters/personage_loader_controller.h"

namespace Ombrel::Tuppet {

// The hall. `_rows` is what the list shows: it is built from the service, and `Bound` hands each
// view its row by index. A tap on a collect button comes back through the callback that each row
// carries, and ends in rebuilt `_rows` and one refreshed view.
class MuseumWindowController : public TypedWindowController<BaseWindowParams> {
protected:
    // Writes the header too, so every rebuild of the rows also renews the star count, as in
    // `3/20`.
    virtual std::vector<MuseumCollectionBehaviour::Params> PrepareDataForScrollItems() {
        const auto [stars, most] = _museum->GetCollectedStarsInfo();
        _header->SetText(Format("{0}/{1}", stars, most));
        std::vector<MuseumCollectionBehaviour::Params> rows;
        for (CollectionViewData& view : _museum->GetCollectionViewInfo())
            rows.push_back({std::move(view), [this](const std::string& id) { OnCollectButtonClick(id); }});
        return rows;
    }

private:
    void Initialize() override {
        Keep(_list->Bound.On([this](SceneObject& view, int index) {
            // `at` throws on an index past the end, so `_rows` has to be replaced before the list
            // is told its new count.
            view.Get<MuseumCollectionBehaviour>()->ProvideData(_rows.at(index));
        }));
    }

    void BeforeOpenHook() override {
        // Comes first, as `FirstRowToSee` searches the rows built here.
        ShowCollections();
        _list->ScrollTo(FirstRowToSee(), 0.5f);
        // The lesson may begin now.
        KeepWhileOpen(_signals->On<GameStateChangedSignal>([this] {
            // Undoes the scroll to a ready reward if the tutorial starts while the window is open.
            if (_game->IsTutorialState()) _list->ScrollTo(0);
        }));
        // The first piece is a lesson's gift, and the player may have come before it.
        KeepWhileOpen(_museum->PieceRecorded.On([this] { ShowCollections(); }));

        // The jeweler who stands in the hall is the one who comes forward to tell about a piece.
        _guide->SetActive(true);
        // The name is checked on opening and on closing, as other windows must leave the guide
        // alone.
        KeepWhileOpen(_signals->On<OpenWindowSignal>([this](const OpenWindowSignal& opened) {
            if (opened.WindowName == MuseumSubWindowParams::WindowName) _guide->SetActive(false);
        }));
        KeepWhileOpen(_signals->On<WindowClosedSignal>([this](const WindowClosedSignal& closed) {
            if (closed.WindowName == MuseumSubWindowParams::WindowName) _guide->SetActive(true);
        }));
    }

    void ShowCollections() {
        _rows = PrepareDataForScrollItems();
        _list->SetCount(static_cast<int>(_rows.size()));
        _nothingYet->SetActive(_rows.empty());
    }

    /// That of the reward for which the cloud above the museum has called. The lesson points at the very first piece.
    int FirstRowToSee() const {
        const auto ready = std::ranges::find_if(_rows, [](const auto& row) { return row.View.IsRewardReady(); });
        // With the first ready reward in the third row this gives 2. In the tutorial, or with no
        // reward ready, it gives 0, also for an empty list.
        return ready == _rows.end() || _game->IsTutorialState() ? 0 : static_cast<int>(ready - _rows.begin());
    }

    int RowOf(const std::string& collectionId) const {
        const auto row = std::ranges::find(_rows, collectionId, [](const auto& it) { return it.View.Id; });
        // An id that isn't found gives the number of rows, one past the last index.
        return static_cast<int>(row - _rows.begin());
    }

    void OnCollectButtonClick(const std::string& collectionId) {
        // Holds its own copy of the id and a `Ref` that it tests, since it may be called when the
        // window is already gone.
        const auto onClose = [self = Ref(this), collectionId] {
            if (self) self->OnCloseOrCollected(collectionId);
        };
        // On false the callback is run here. The row hid its button at the tap, so it must be
        // drawn again even when no reward was taken.
        if (!_museum->OnTakeReward(collectionId, onClose)) onClose();
    }

    void OnCloseOrCollected(const std::string& collectionId) {
        // The rows are rebuilt first, because the refreshed view is filled from `_rows` through
        // `Bound`.
        _rows = PrepareDataForScrollItems();
        _list->Refresh(RowOf(collectionId));
    }

    Ref<Label> _header;
    Ref<RecyclingList> _list;
    Ref<SceneObject> _nothingYet;
    Ref<SceneObject> _guide;

    std::vector<MuseumCollectionBehaviour::Params> _rows;
    Inject<MuseumCollectionService> _museum;
    Inject<IGameManager> _game;

    RECORD_FRIEND(MuseumWindowController);
};
RECORD_DERIVED(MuseumWindowController, BaseWindowController, _header, _list, _nothingYet, _guide)
COMPONENT(MuseumWindowController)

class MuseumSubWindowController : public TypedWindowController<MuseumSubWindowParams> {
    static constexpr auto Character = "jeweler";

    // Built here and not with the window, because it needs the anchor and the injected pool to be
    // in place.
    void Initialize() override { _person.emplace(*_characters, *_characterAnchor); }
    // The character is loaded for each opening and released before each closing, so these two
    // hooks have to stay a pair.
    Task<> BeforeOpenHookAsync() override { return _person->LoadPersonage(Character, "Happy", true); }
    // Shows what the tapped row put into the parameters, without asking the services again.
    void BeforeOpenHook() override { _itemView->SetViewData(CustomParams().CurrentViewData); }
    Task<> BeforeCloseHookAsync() override { return _person->ReleaseCharacter(); }

    Ref<SceneObject> _characterAnchor;
    Ref<SimpleItemViewComponent> _itemView;

    std::optional<PersonageLoaderController> _person;
    Inject<CharactersTemplatePool> _characters;

    RECORD_FRIEND(MuseumSubWindowController);
};
RECORD_DERIVED(MuseumSubWindowController, BaseWindowController, _characterAnchor, _itemView)
COMPONENT(MuseumSubWindowController)

}  // namespace Ombrel::Tuppet
