#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <unordered_map>
#include <vector>

#include "kit/base/wiring/event.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/type_id.h"

namespace Ombrel::Kit {

/// Holds the one instance of everything long-lived. Bind, then `Start`; objects are made when they are first needed.
///
/// The newest living container of a thread is the current one: `Inject` fields made from then on ask it. It is bound
/// in itself, so `Inject<Container>` works too.
class Container {
    struct Binding {
        TypeId Type;
        std::function<std::shared_ptr<void>()> Make;
        std::shared_ptr<void> Instance = nullptr;
        int Order = 0;
        bool IsEager = false;
        bool IsBeingMade = false;
    };

    /// One of the types under which a binding is known.
    struct Contract {
        Binding* Source;
        void* (*Convert)(void* instance);
    };

public:
    /// Says more about a binding.
    template <class T>
    class Binder {
    public:
        Binder(Container& container, Binding& binding) : _container(container), _binding(binding) {}

        /// Makes it known under these base classes too.
        template <class... Interfaces>
        Binder& As() {
            (_container.AddContract(TypeOf<Interfaces>(), {&_binding, &Convert<Interfaces>}), ...);
            return *this;
        }

        /// Made by `Start`, though nobody asks for it.
        Binder& Eager() {
            _binding.IsEager = true;
            return *this;
        }

        /// Lower orders are initialised and ticked first and disposed last; equal ones in the order of binding.
        Binder& Order(int order) {
            _binding.Order = order;
            return *this;
        }

    private:
        template <class Interface>
        static void* Convert(void* instance) {
            return static_cast<Interface*>(static_cast<T*>(instance));
        }

        Container& _container;
        Binding& _binding;
    };

    Container();
    Container(const Container&) = delete;
    /// Disposes what was made, ends the tasks of all its scopes, then destroys it, the newest first.
    ~Container();

    /// Null when the thread has none.
    static Container* Current();

    /// `T` will be made with these arguments, which are kept as copies until then (`std::ref` keeps a reference).
    /// Binding a class twice throws `std::logic_error`.
    template <class T, class... Args>
    Binder<T> Bind(Args... args) {
        return BindFactory<T>([... args = std::move(args)] { return std::make_shared<T>(args...); });
    }

    /// `make` gives a `shared_ptr` or `unique_ptr` to a `T`.
    template <class T, class Factory>
    Binder<T> BindFactory(Factory make) {
        Binder<T> binder(*this, Add(TypeOf<T>(), [make = std::move(make)] { return std::shared_ptr<T>(make()); }));
        binder.template As<T>();
        if constexpr (std::derived_from<T, IInitializable>) binder.template As<IInitializable>().Eager();
        if constexpr (std::derived_from<T, ITickable>) binder.template As<ITickable>().Eager();
        if constexpr (std::derived_from<T, IDisposable>) binder.template As<IDisposable>();
        return binder;
    }

    /// Binds an object that outlives the container. Its life cycle stays its owner's business.
    template <class T>
    Binder<T> BindInstance(T& instance) {
        Binding& binding = Add(TypeOf<T>(), nullptr);
        binding.Instance = std::shared_ptr<void>(std::shared_ptr<void>(), &instance);
        return Binder<T>(*this, binding).template As<T>();
    }

    /// Makes the eager objects in the order of binding, initialises them, and lets the frame loop tick them.
    void Start();

    /// The first binding known as `T`, so a test binds its stand-in before the installers run. Throws
    /// `std::logic_error` when there is none.
    template <class T>
    T& Get() {
        return *static_cast<T*>(Resolve(TypeOf<T>(), true));
    }

    template <class T>
    T* TryGet() {
        return static_cast<T*>(Resolve(TypeOf<T>(), false));
    }

    template <class T>
    bool Has() const {
        return _contracts.contains(TypeOf<T>());
    }

    /// All bindings known as `T`, in the order of binding.
    template <class T>
    std::vector<std::reference_wrapper<T>> All() {
        std::vector<std::reference_wrapper<T>> all;
        for (const Contract& contract : ContractsOf(TypeOf<T>()))
            all.emplace_back(*static_cast<T*>(InstanceOf(contract)));
        return all;
    }

    void* Resolve(TypeId type, bool isRequired);

private:
    Binding& Add(TypeId type, std::function<std::shared_ptr<void>()> make);
    void AddContract(TypeId type, Contract contract);
    std::vector<Contract> ContractsOf(TypeId type) const;
    std::vector<Contract> InExecutionOrder(TypeId type) const;
    void* InstanceOf(const Contract& contract);
    void Make(Binding& binding);
    void StartTicking();

    std::deque<Binding> _bindings;
    std::unordered_map<TypeId, std::vector<Contract>> _contracts;
    std::vector<Binding*> _made;
    Subscriptions _ticks;
    bool _isEnding = false;
};

}  // namespace Ombrel::Kit
