// Fields of a view whose type is an interface, alone or in a list.
#pragma once

#include "kit/base/records/type_register.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {

/// A `Ref` that knows its target by an interface. In a template, the name of an object with such a component.
template <class I>
class InterfaceRef {
public:
    InterfaceRef() = default;

    template <class T>
        requires std::derived_from<T, I> && std::derived_from<T, Referable>
    InterfaceRef(T& target) : InterfaceRef(target, target) {}

    /// `owner` is the target itself, or what it ends with.
    InterfaceRef(I& target, Referable& owner) : _target(&target), _owner(owner) {}

    I* Get() const { return _owner ? _target : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }
    bool operator==(const InterfaceRef& other) const { return Get() == other.Get(); }

    /// Using a null reference throws `std::logic_error`.
    I* operator->() const {
        if (!_owner) throw std::logic_error("The object of this reference is gone or was never set");
        return _target;
    }

    void ReadFrom(Reader& from) {
        const SceneObject* object = ViewLinks::Of(from).ReadObject(from);
        I* found = object ? object->Get<I>() : nullptr;
        *this = found ? InterfaceRef(*found, dynamic_cast<Component&>(*found)) : InterfaceRef();
        if (object && !found) from.Complain(Format("\"{0}\" has no {1}", object->Name(), TypeOf<I>()->Name));
    }

    Value ToValue() const {
        const auto* component = dynamic_cast<const Component*>(Get());
        return component ? component->Object().Id() : Value();
    }

private:
    I* _target = nullptr;
    Ref<Referable> _owner;
};

/// A plain object that a view owns, of a class that its template chooses: `{ "ClassName": { "_field": 1 } }`.
/// The class has a `RECORD` table, and one line in its source file: `REGISTER_CHOICE(IListener, ClassName)`.
template <class I>
class Chosen {
public:
    struct Holder {
        virtual ~Holder() = default;
        virtual I& Get() = 0;
        virtual void Read(Reader& from) = 0;
        virtual Value Write() const = 0;
    };

    template <std::derived_from<I> T>
    struct HolderOf final : Holder {
        I& Get() override { return Held; }
        void Read(Reader& from) override { Codec<T>::Read(from, Held); }
        Value Write() const override { return Codec<T>::Write(Held); }

        T Held;
    };

    /// Null where the template has named no class, or an unknown one.
    I* Get() const { return _holder ? &_holder->Get() : nullptr; }

    void ReadFrom(Reader& from) {
        _holder.reset();
        if (!from.ExpectMap()) return;
        if (from.Size() != 1) return from.Complain("expected the name of one class, with its fields");
        from.ForEach([this](Reader& fields) {
            _className = fields.Key();
            _holder = TypeRegister<Holder>::Make(_className);
            if (_holder) return _holder->Read(fields);
            const std::string known = Join(TypeRegister<Holder>::Keys(), ", ");
            fields.Complain(Format("unknown class \"{0}\"; there are: {1}", _className, known));
        });
    }

    Value ToValue() const {
        if (!_holder) return {};
        Value::Map map;
        map.Set(_className, _holder->Write());
        return map;
    }

private:
    std::string _className;
    std::shared_ptr<Holder> _holder;
};

}  // namespace Ombrel::Kit

/// Of a class template, one instance is registered: `REGISTER_CHOICE(ISetState<bool>, ImageChangeColors, <bool>)`.
#define REGISTER_CHOICE(Interface, Type, ...)               \
    REGISTER_TYPE(::Ombrel::Kit::Chosen<Interface>::Holder, \
                  ::Ombrel::Kit::Chosen<Interface>::HolderOf<Type __VA_ARGS__>, #Type)
