/*
 * Shows the templates that can be placed as a palette of entries in three groups, and sets scales
 * with a slider. The list makes an entry for each template key under a group's folder, and each
 * entry instantiates its template as a picture, which is fitted to its room in OnStart. Choosing
 * an entry fires the same signal as an item on the map, with the entry itself as the item. The
 * slider keeps no scale of its own: Scale derives it from the slider's position.
 */
#include "tools/game/editor/props_palette.h"

#include "kit/base/numbers.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "kit/scene/world/tap_shape.h"
#include "map/engine/animals/base_animal_behaviour.h"

namespace Ombrel::Constructor {

COMPONENT(BaseScrollItemController, Choose)
COMPONENT(PropsScrollListController)
COMPONENT(ScaleSliderComponent)

// ---- Entries

void BaseScrollItemController::Init(std::string templatePath) {
    _templatePath = std::move(templatePath);
    SceneObject* copy = Inject<ViewTemplates>()->Instantiate(_templatePath, *_place);
    _copy = copy;
    if (!copy) throw std::runtime_error("There is no template " + _templatePath);

    // A picture on the palette is no item of the map.
    if (auto* item = copy->Get<BaseEditorPropsController>()) item->Destroy();
    if (auto* animal = copy->Get<BaseAnimalBehaviour>()) animal->Destroy();
    for (TapShape* shape : copy->FindAllInChildren<TapShape>()) shape->Destroy();
}

// An animal has no picture before its animator has run.
void BaseScrollItemController::OnStart() {
    std::optional<Rect> bounds;
    const Vec2 origin = _copy->WorldPosition();
    // World length of one unit of the copy. Dividing by it turns world bounds into the copy's own
    // units, whatever the scale of the canvas above it.
    const float worldUnit = _copy->ToWorld().AxisX.Length();
    for (SpriteView* sprite : _copy->FindAllInChildren<SpriteView>()) {
        // Sprites that are not body are left out of the bounds, so they do not make the picture
        // smaller.
        if (sprite->IsBody()) bounds = bounds ? bounds->Union(sprite->WorldBounds()) : sprite->WorldBounds();
        // Only the map's layers put a shadow behind what throws it.
        if (sprite->GetSortingLayer() == SortingLayer::Shadow) sprite->Destroy();
    }
    if (!bounds || bounds->IsEmpty()) return;
    const Vec2 size = bounds->Size() / worldUnit;
    // The longer side fills the room. With a world unit of 0.5, bounds of 2 by 1 become 4 by 2,
    // and a room of 70 gives a scale of 17.5.
    const float scale = _room / std::max(size.X, size.Y);
    const Vec2 middle = (bounds->Centre() - origin) / worldUnit;
    _copy->SetLocalScale({scale, scale});
    // Moves the middle of the bounds, not the template's origin, to the centre of the place.
    _copy->SetLocalPosition(-middle * scale);
}

void BaseScrollItemController::SetTint(Color tint) {
    for (SpriteView* sprite : _place->FindAllInChildren<SpriteView>()) sprite->SetTint(tint);
}

void BaseScrollItemController::Choose() { _signals->Fire(ClickForestPropsSignal{this}); }

// ---- The list

void PropsScrollListController::Init() {
    for (const PropsGroup group : {PropsGroup::Props, PropsGroup::Presets, PropsGroup::Animals})
        for (const std::string& key : _templates->Keys())
            if (key.starts_with(PropsFolders[std::to_underlying(group)])) AddEntry(key, group);
}

BaseScrollItemController& PropsScrollListController::AddEntry(const std::string& templatePath, PropsGroup group) {
    SceneObject* view = _templates->Instantiate(_entryTemplate, *_viewContent);
    auto* entry = view ? view->Get<BaseScrollItemController>() : nullptr;
    if (!entry) throw std::runtime_error(_entryTemplate + " is no entry of a palette");
    // The part after the last slash: "Forest/Props/Oak" becomes "Oak", and a key without a slash
    // is kept whole.
    view->SetName(templatePath.substr(templatePath.rfind('/') + 1));
    entry->Init(templatePath);
    _scrollItemsLists[std::to_underlying(group)].emplace_back(entry);
    return *entry;
}

void PropsScrollListController::ShowGroup(PropsGroup group) {
    for (std::size_t index = 0; index < _scrollItemsLists.size(); ++index) {
        const bool isShown = index == static_cast<std::size_t>(group);
        // Throws when the template lists fewer buttons than there are groups.
        _groupButtons.at(index)->SetColor(isShown ? SelectedTint : Color{1, 1, 1, 1});
        for (const Ref<BaseScrollItemController>& entry : _scrollItemsLists[index]) entry->Object().SetActive(isShown);
    }
    _scroll->JumpTo({});
}

IManagableProps& PropsScrollListController::AddPreset(const std::string& templatePath) {
    IManagableProps& entry = AddEntry(templatePath, PropsGroup::Presets);
    ShowGroup(PropsGroup::Presets);
    return entry;
}

// ---- The slider

void ScaleSliderComponent::OnCreate() {
    Keep(_slider->Changed.On([this](float) {
        ShowScale();
        OnScaleChange.Fire(Scale());
    }));
    ShowScale();
}

float ScaleSliderComponent::Scale() const {
    // Rounds to tenths: between 0.6 and 1.6, a slider at 0.43 stands for 1.03 and gives 1.0.
    return RoundEven(Lerp(_minScale, _maxScale, _slider->GetValue()) * 10) / 10.f;
}

void ScaleSliderComponent::SetScale(float scale) {
    // The reverse of Scale: 1.2 puts the slider at 0.6 of its way, and 2 is held at 1.6. The two
    // limits must differ, or this divides by zero. Nobody is told, so the label is refreshed by
    // hand.
    _slider->SetValue((std::clamp(scale, _minScale, _maxScale) - _minScale) / (_maxScale - _minScale), Tell::Nobody);
    ShowScale();
}

void ScaleSliderComponent::SetUsable(bool isUsable) {
    _slider->SetInteractable(isUsable);
    _background->SetColor(isUsable ? Color{1, 1, 1, 1} : SelectedTint);
}

void ScaleSliderComponent::ShowScale() {
    _label->SetTextKey("editor:scale", {std::to_string(static_cast<int>(RoundEven(Scale() * 100)))});
}

}  // namespace Ombrel::Constructor
