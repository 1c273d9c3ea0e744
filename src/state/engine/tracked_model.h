#pragma once

#include <initializer_list>

#include "kit/base/wiring/inject.h"
#include "state/engine/runtime_model.h"

namespace Ombrel::Kit {
struct Reading;
class RecordType;
class SignalBus;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

/// With `Yes` a marking fires `PrivateModelChangedSignal` and asks for a push; with `No` the key waits for the next.
enum class Notify { No, Yes };

struct ModelOptions {
    /// Marks and signals as usual, but never reports changes: a town that is only shown.
    bool IsReadonly = false;
    /// Marks nothing, signals nothing and reports nothing.
    bool DontSendChanges = false;
};

/// The half of `BaseRuntimeModel` that does not depend on the scheme's type: which keys changed, and what to push.
class TrackedModel : public IRuntimeModel {
public:
    ModelChanges GetChanges() const override;
    void ChangesPushed(const ModelChanges& pushed) override;

    bool IsReadonly() const { return _options.IsReadonly; }
    bool DontSendChanges() const { return _options.DontSendChanges; }
    const DirtyKeys& Dirty() const { return _dirty; }

protected:
    explicit TrackedModel(ModelOptions options) : _options(options) {}

    /// Call these after the change: listeners read the model at once.
    void SetKeyDirty(std::string_view key, Notify notify = Notify::Yes) { SetKeysDirty({key}, notify); }
    void SetKeysDirty(std::initializer_list<std::string_view> keys, Notify notify = Notify::Yes);
    void ClearDirtyKeys() { _dirty.Clear(); }

    /// Fills in `Data` and `Keys`. Only asked while something is dirty.
    virtual ModelChanges GetDirtyData() const = 0;

    /// Follows the change signals of a marking with notification.
    virtual void RequestPush();

    bool SendsChanges() const { return !IsReadonly() && !DontSendChanges(); }
    SignalBus& Signals() const { return *_signals; }

    // What `BaseRuntimeModel` does with its scheme.
    ModelChanges DirtyFieldsOf(const RecordType& type, const void* scheme) const;
    static std::string_view KeyOfField(const RecordType& type, const void* scheme, const void* member);
    Value WithDirtyKeys(Value scheme) const;
    /// Throws when the reading so far had a problem; else takes the dirty keys from the same document.
    void AcceptReading(Reader& from);
    static void ThrowProblems(const Reading& reading);
    [[noreturn]] void RefuseMerge() const;
    [[noreturn]] void RefuseUse() const;

private:
    ModelOptions _options;
    DirtyKeys _dirty;
    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Engine
