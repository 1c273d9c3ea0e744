#include "ui/components/engine/scrolling/customizable_scroll.h"

#include "kit/base/tasks/waits.h"
#include "kit/canvas/scrolling/recycling_list.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {
namespace {

constexpr float Friction = 5;
constexpr float SlowestSpeed = 100;

}  // namespace

COMPONENT(CustomizableScroll)

ItemData* CustomizableScroll::GetItemData(int position) {
    return position >= 0 && position < std::ssize(_itemsData) ? &_itemsData[position] : nullptr;
}

void CustomizableScroll::SetWidth(ItemData& entry, float width) {
    entry.Width = std::max(width, 0.0f);
    List().SetLineLength(entry.Index, entry.Width);
    TellFirstIndex();
}

int CustomizableScroll::GetFirstIndex() {
    if (_itemsData.empty()) return -1;
    const float edge = -ContentX();
    const int after = List().LineFrom(edge);
    if (after == 0) return 0;

    const float before = WidthBefore(after - 1);
    const bool isBeforeNearer = after == std::ssize(_itemsData) || edge - before <= WidthBefore(after) - edge;
    return isBeforeNearer ? List().LineFrom(before) : after;
}

std::vector<Item*> CustomizableScroll::GetItems() {
    std::vector<Item*> items;
    for (const SceneObject* view : List().AllViews()) items.push_back(view->Get<Item>());
    return items;
}

std::vector<Item*> CustomizableScroll::GetPlacedItems() {
    std::vector<Item*> items = GetItems();
    std::erase_if(items, [](const Item* item) { return !item->IsPlaced(); });
    return items;
}

Item* CustomizableScroll::GetItem(int index) {
    const SceneObject* view = List().ViewOf(index);
    return view ? view->Get<Item>() : nullptr;
}

Item* CustomizableScroll::GetCenterItem() {
    const std::vector<Item*> items = GetPlacedItems();
    const auto fromCentre = [this](const Item* item) {
        return std::abs(XOf(*item->GetItemData()) + item->GetItemData()->Width / 2 - ViewportWidth() / 2);
    };
    return items.empty() ? nullptr : std::ranges::min(items, {}, fromCentre);
}

SceneObject& CustomizableScroll::ItemsContainer() const { return Ref(View().Content())->Object(); }

ScrollView& CustomizableScroll::View() const { return *Ref(Object().Get<ScrollView>()); }

float CustomizableScroll::ViewportWidth() const { return View().ViewportSize().X; }

float CustomizableScroll::WidthBefore(int index) { return List().LineStart(index); }

float CustomizableScroll::ContentX() const { return -View().Offset().X; }

float CustomizableScroll::DestContentX() const { return -View().RestingOffset().X; }

float CustomizableScroll::AlignedX(float contentWidth) const {
    return (ViewportWidth() - contentWidth) * AlignedShare();
}

bool CustomizableScroll::IsInteractable() const { return View().IsDraggable(); }

void CustomizableScroll::SetInteractable(bool isInteractable) {
    if (View().IsDragged() && !isInteractable) AwaitRest();
    View().SetDraggable(isInteractable);
}

// A row that the player has not seen yet starts at rest.
void CustomizableScroll::SetTo(float x) {
    const bool isUnseen = !IsRunning() || _freshFrame == FrameLoop::Current().Frame();
    View().JumpTo(isUnseen ? View().Clamped({-x, 0}) : Vec2{-x, 0});
}

void CustomizableScroll::SetToIndex(int index) {
    if (GetItemData(index)) SetTo(-WidthBefore(index));
}

void CustomizableScroll::SetToIndexCentred(int index) {
    if (const std::optional<float> x = GetItemData(index) ? CentredX(index) : std::nullopt) SetTo(*x);
}

Tween CustomizableScroll::MoveTo(float x) {
    return View().MoveTo({-x, 0}, animationParams.MoveDuration, animationParams.MoveEase);
}

Tween CustomizableScroll::ScrollToIndex(int index) {
    return GetItemData(index) ? MoveTo(-WidthBefore(index)) : Tween();
}

Tween CustomizableScroll::ScrollToIndexCentred(int index, std::function<void()> onComplete) {
    if (!GetItemData(index)) return {};
    if (const std::optional<float> x = CentredX(index)) return MoveTo(*x).OnComplete(std::move(onComplete));
    if (onComplete) onComplete();
    return {};
}

void CustomizableScroll::OnEnable() {
    _freshFrame = FrameLoop::Current().Frame();
    _awaitsRest = false;
}

void CustomizableScroll::OnDestroy() {
    for (const ItemData& entry : _itemsData) entry.WidthTween.Kill();
}

RecyclingList& CustomizableScroll::List() {
    if (!_list) Wire();
    return *_list;
}

void CustomizableScroll::Wire() {
    ScrollView& view = View();
    view.SetDirections(true, false);
    view.SetFeel({Friction, SlowestSpeed, itemWidth, AlignedShare()});
    view.SetWheelStep(itemWidth);

    sourceItem->SetWidth(itemWidth);
    sourceItem->Object().GetOrAdd<Item>();
    _list = &Object().GetOrAdd<RecyclingList>();
    _list->UseViews(*sourceItem, itemsCapacity);
    _list->SetReach(leftPadding, rightPadding);
    for (int number = 0; SceneObject * card : _list->AllViews()) card->SetName(Format("Item{0}", number++));

    Keep(_list->Bound.On([this](SceneObject& card, int index) { card.Get<Item>()->SetItemData(_itemsData[index]); }));
    Keep(_list->Unbound.On([](SceneObject& card, int) { card.Get<Item>()->ClearItemData(); }));
    Keep(view.Scrolled.On([this] { TellFirstIndex(); }));
    Keep(view.DragFinished.On([this] { AwaitRest(); }));
    Keep(view.Wheeled.On([this] { AwaitRest(); }));
}

void CustomizableScroll::SetBoxedData(std::vector<std::any> data) {
    // The views let go of the old entries before those go, and the row is at its start before any card is filled.
    for (const ItemData& entry : _itemsData) entry.WidthTween.Kill();
    _isFilling = true;
    List().SetCount(0);
    _itemsData.clear();
    View().JumpTo({});

    _itemsData.reserve(data.size());
    for (std::any& element : data)
        _itemsData.push_back(
            {.Index = static_cast<int>(_itemsData.size()), .Width = itemWidth, .UserData = std::move(element)});
    List().SetCount(static_cast<int>(_itemsData.size()));
    _freshFrame = FrameLoop::Current().Frame();
    SetTo(0);
    _isFilling = false;
    OnDataChange.Fire();
    TellFirstIndex();
}

// All entries count as wide as the first one here. None in a row that does not fill its viewport.
std::optional<float> CustomizableScroll::CentredX(int index) {
    const float width = _itemsData.front().Width;
    const float range = width * static_cast<float>(_itemsData.size()) - ViewportWidth();
    if (range < 0) return std::nullopt;
    return -std::clamp(WidthBefore(index) - ViewportWidth() / 2 + width / 2, 0.0f, range);
}

void CustomizableScroll::TellFirstIndex() {
    if (_isFilling) return;
    const int first = GetFirstIndex();
    if (std::exchange(_firstIndex, first) != first) OnFirstIndexChange.Fire(first);
}

void CustomizableScroll::AwaitRest() {
    if (IsRunning() && !std::exchange(_awaitsRest, true)) Routines().Start(AwaitRestAsync());
}

Task<> CustomizableScroll::AwaitRestAsync() {
    co_await Until([this] { return !View().IsDragged() && !View().IsCoasting(); });
    _awaitsRest = false;
    OnScrollComplete.Fire();
}

}  // namespace Ombrel::Engine
