/*
 * Lets clips read, query, set and layer properties of scene objects through one table of function
 * pointers. A name is looked up with Aspect::Find, and the row found handles the value from then
 * on, passed along as an AspectValue. The four functions of a row must agree on the type inside
 * that variant, since std::get throws on any other. A getter that gives none tells the caller that
 * the object has nothing to move there.
 */
#include "kit/animation/aspect.h"

#include "kit/animation/skeleton.h"
#include "kit/canvas/image.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/templates/view_links.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Kit {
namespace {

template <class T>
concept Gliding = std::same_as<T, float> || std::same_as<T, Vec2> || std::same_as<T, Color>;

template <class T>
AspectValue ReadPlain(Reader& from, const SceneObject* /*object*/) {
    T value{};
    Codec<T>::Read(from, value);
    return value;
}

// One number stands for both axes: 1.5 becomes {1.5, 1.5}, while a list is read as separate
// factors for x and y.
AspectValue ReadScale(Reader& from, const SceneObject* object) {
    if (from.Kind() == ValueKind::List) return ReadPlain<Vec2>(from, object);
    return Vec2{1, 1} * std::get<float>(ReadPlain<float>(from, object));
}

// The name is checked only where a skeleton is found from the bone upwards; without an object or a
// skeleton it passes unchecked. An unknown part is complained of but still returned.
AspectValue ReadPart(Reader& from, const SceneObject* bone) {
    const std::string part = from.ToText().value_or("");
    const Skeleton* skeleton = bone ? bone->FindInParents<Skeleton>() : nullptr;
    if (const Result<> known = skeleton ? skeleton->CheckPart(part) : Result<>(); !known) from.Complain(known.error());
    return part;
}

// With plus, a shift of {5, 2} over {10, 0} gives {15, 2}; with multiplies, a scale of {2, 2} over
// {1.5, 1} gives {3, 2}.
template <class T, class Operation>
AspectValue Combined(const AspectValue& below, const AspectValue& value) {
    return Operation()(std::get<T>(below), std::get<T>(value));
}

AspectValue Replaced(const AspectValue& /*below*/, const AspectValue& value) { return value; }

template <auto Getter>
std::optional<AspectValue> GetOwn(const SceneObject& object) {
    return (object.*Getter)();
}

template <class T, auto Setter>
void SetOwn(SceneObject& object, const AspectValue& value) {
    (object.*Setter)(std::get<T>(value));
}

// Recolor must try the components in this same order, or a colour read from one would be written
// to the other.
std::optional<Color> ColorOf(const SceneObject& object) {
    if (const auto* widget = object.Get<TintedWidget>()) return widget->GetColor();
    if (const auto* drawable = object.Get<Drawable>()) return drawable->Tint();
    return std::nullopt;
}

void Recolor(SceneObject& object, Color color) {
    if (auto* widget = object.Get<TintedWidget>()) return widget->SetColor(color);
    if (auto* drawable = object.Get<Drawable>()) return drawable->SetTint(color);
}

std::optional<AspectValue> GetTint(const SceneObject& object) { return ColorOf(object); }

// The alpha of the given colour is dropped in favour of the object's own, so that a tint channel
// does not undo an alpha channel: an object at 0.4 stays at 0.4.
void SetTint(SceneObject& object, const AspectValue& value) {
    if (const auto color = ColorOf(object)) Recolor(object, std::get<Color>(value).WithAlpha(color->A));
}

std::optional<AspectValue> GetAlpha(const SceneObject& object) {
    if (const auto* group = object.Get<OpacityGroup>()) return group->Alpha();
    if (const auto color = ColorOf(object)) return color->A;
    return std::nullopt;
}

void SetAlpha(SceneObject& object, const AspectValue& value) {
    const float alpha = AsShare(std::get<float>(value));
    // A group takes precedence over the object's own colour, as in GetAlpha, so what is read is
    // also what gets changed.
    if (auto* group = object.Get<OpacityGroup>()) return group->SetAlpha(alpha);
    if (const auto color = ColorOf(object)) Recolor(object, color->WithAlpha(alpha));
}

/// Calls `use` with the object's picture, of the world or of the interface, if it has one.
void WithPicture(const SceneObject& object, const auto& use) {
    if (auto* view = object.Get<SpriteView>()) return use(*view);
    if (auto* image = object.Get<Image>()) return use(*image);
}

std::optional<AspectValue> GetFill(const SceneObject& object) {
    std::optional<AspectValue> fill;
    WithPicture(object, [&](auto& picture) { fill = picture.Fill(); });
    return fill;
}

void SetFill(SceneObject& object, const AspectValue& value) {
    WithPicture(object, [&](auto& picture) { picture.SetFill(AsShare(std::get<float>(value))); });
}

std::optional<AspectValue> GetSprite(const SceneObject& object) {
    std::optional<AspectValue> sprite;
    WithPicture(object, [&](auto& picture) { sprite = picture.GetSprite(); });
    return sprite;
}

void SetSprite(SceneObject& object, const AspectValue& value) {
    WithPicture(object, [&](auto& picture) { picture.SetSprite(std::get<SpriteRef>(value)); });
}

std::optional<AspectValue> GetPart(const SceneObject& bone) {
    const Skeleton* skeleton = bone.FindInParents<Skeleton>();
    if (!skeleton) return std::nullopt;
    return skeleton->PartOn(bone);
}

void SetPart(SceneObject& bone, const AspectValue& value) {
    if (auto* skeleton = bone.FindInParents<Skeleton>()) skeleton->SetPartOn(bone, std::get<std::string>(value));
}

constexpr Aspect Aspects[] = {
    {"shift", ReadPlain<Vec2>, GetOwn<&SceneObject::LocalPosition>, SetOwn<Vec2, &SceneObject::SetLocalPosition>,
     Combined<Vec2, std::plus<>>},
    {"scale", ReadScale, GetOwn<&SceneObject::LocalScale>, SetOwn<Vec2, &SceneObject::SetLocalScale>,
     Combined<Vec2, std::multiplies<>>},
    {"turn", ReadPlain<float>, GetOwn<&SceneObject::LocalRotation>, SetOwn<float, &SceneObject::SetLocalRotation>,
     Combined<float, std::plus<>>},
    {"active", ReadPlain<bool>, GetOwn<&SceneObject::IsActive>, SetOwn<bool, &SceneObject::SetActive>, Replaced},
    {"alpha", ReadPlain<float>, GetAlpha, SetAlpha, Replaced},
    {"tint", ReadPlain<Color>, GetTint, SetTint, Replaced},
    {"fill", ReadPlain<float>, GetFill, SetFill, Replaced},
    {"sprite", ReadPlain<SpriteRef>, GetSprite, SetSprite, Replaced},
    {"part", ReadPart, GetPart, SetPart, Replaced},
};

}  // namespace

// From 10 to 20, a share of 0.25 gives 12.5. If the type of `to` glides, `from` must hold the same
// type; otherwise, or at a share of exactly 1, `from` is not looked at.
AspectValue Mix(const AspectValue& from, const AspectValue& to, float share) {
    const auto mix = [&]<class T>(const T& end) -> AspectValue {
        if constexpr (Gliding<T>) return Lerp(std::get<T>(from), end, share);
        return end;
    };
    return share == 1 ? to : std::visit(mix, to);
}

bool Glides(const AspectValue& value) {
    return std::visit([]<class T>(const T&) { return Gliding<T>; }, value);
}

Value AspectData(const AspectValue& value) {
    return std::visit([](const auto& plain) { return ToValue(plain); }, value);
}

// The pointer leads into the static table, so it stays valid and channels can keep it.
const Aspect* Aspect::Find(std::string_view name) {
    const auto found = std::ranges::find(Aspects, name, &Aspect::Name);
    return found == std::end(Aspects) ? nullptr : found;
}

std::vector<std::string> Aspect::Names() {
    std::vector<std::string> names;
    for (const Aspect& aspect : Aspects) names.emplace_back(aspect.Name);
    return names;
}

}  // namespace Ombrel::Kit
