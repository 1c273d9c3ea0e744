// All that the player owns and has done lives in models. A model owns one scheme, a plain record, and remembers which
// of its keys the server does not have yet:
//
//     struct WellScheme {
//         int Depth = 0;
//         std::vector<std::string> Finds;
//     };
//     RECORD(WellScheme, Depth, Finds)
//
//     class WellModel : public BaseRuntimeModel<WellScheme> {
//     public:
//         std::string_view DataName() const override { return "well"; }
//
//         int Depth() const { return Data().Depth; }
//         void SetDepth(int depth) { Set(&WellScheme::Depth, depth); }
//         void AddFind(std::string id) {
//             Data().Finds.push_back(std::move(id));
//             SetKeyDirty(&WellScheme::Finds);
//         }
//     };
//
// The server stores key by key, so a pull may lack any key that was never marked: it then keeps the value with which
// the scheme is made. Bind a model with `BindModel` of state_installer.h.
#pragma once

#include <memory>

#include "kit/base/records/record.h"
#include "state/engine/tracked_model.h"

namespace Ombrel::Engine {

template <class T>
class BaseRuntimeModel : public TrackedModel {
public:
    using Scheme = T;

    explicit BaseRuntimeModel(ModelOptions options = {}) : TrackedModel(options) {}

    void Setup() override { Replace(T()); }

    void Initialize() override {
        if (!HasData()) Replace(T());
    }

    void Merge(Reader& from) override {
        if (!HasData()) RefuseMerge();
        T pulled = BlankScheme();
        Codec<T>::Read(from, pulled);
        AcceptReading(from);
        Store(std::move(pulled));
    }

    Value Serialize() const override { return WithDirtyKeys(Codec<T>::Write(Data())); }

    /// Makes this the state, with nothing dirty and without a signal.
    virtual void Replace(T data) {
        ClearDirtyKeys();
        Store(std::move(data));
    }

    /// False until the model is set up, initialised or replaced; using it before that throws `std::logic_error`.
    bool HasData() const { return _data != nullptr; }

protected:
    const T& Data() const {
        if (!_data) RefuseUse();
        return *_data;
    }
    T& Data() { return const_cast<T&>(std::as_const(*this).Data()); }

    /// Stores the value, then marks its key.
    template <class Member, class Owner>
    void Set(Member Owner::* member, std::type_identity_t<Member> value, Notify notify = Notify::Yes) {
        Data().*member = std::move(value);
        SetKeyDirty(member, notify);
    }

    using TrackedModel::SetKeyDirty;
    using TrackedModel::SetKeysDirty;

    template <class Member, class Owner>
    void SetKeyDirty(Member Owner::* member, Notify notify = Notify::Yes) {
        SetKeyDirty(KeyOf(member), notify);
    }

    /// A change signal for each, then one request for a push.
    template <class... Members>
    void SetKeysDirty(Members T::*... members) {
        SetKeysDirty({KeyOf(members)...});
    }

    /// The key under which a member of the scheme is stored.
    template <class Member, class Owner>
    std::string_view KeyOf(Member Owner::* member) const {
        return KeyOfField(RecordTypeOf<T>(), &Data(), &(Data().*member));
    }

    /// Dirty keys are keys of the scheme, unless a model gives them a meaning of its own here.
    ModelChanges GetDirtyData() const override { return DirtyFieldsOf(RecordTypeOf<T>(), &Data()); }

    /// What pulled data is read into.
    virtual T BlankScheme() const { return T(); }

    /// Called whenever the whole scheme is new: the place to build an index.
    virtual void OnDataReplaced() {}

private:
    /// The scheme stays where it is, so references to its members outlive a merge.
    void Store(T&& data) {
        if (_data)
            *_data = std::move(data);
        else
            _data = std::make_unique<T>(std::move(data));
        OnDataReplaced();
    }

    std::unique_ptr<T> _data;
};

}  // namespace Ombrel::Engine
