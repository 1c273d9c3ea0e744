/*
 * Remembers which keys of a model changed and turns them into the changes for a push. SetKeysDirty
 * marks and signals, GetChanges collects, and ChangesPushed takes the marks away again. Marks can
 * also travel inside a saved document: WithDirtyKeys writes them and AcceptReading takes them
 * back, so changes not yet pushed can survive a reload.
 */
#include "state/engine/tracked_model.h"

#include "core/engine/signals/sync_signals.h"
#include "kit/base/records/record.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {
namespace {

constexpr std::string_view DirtyKeysKey = "DirtyKeys";

}  // namespace

ModelChanges TrackedModel::GetChanges() const {
    if (!SendsChanges() || _dirty.IsEmpty()) return {};
    ModelChanges changes = GetDirtyData();
    // ChangesPushed hands this stamp back to Remove, which can then tell the marks that this push
    // covers from later ones.
    changes.CollectedAt = _dirty.LastMarking();
    return changes;
}

void TrackedModel::ChangesPushed(const ModelChanges& pushed) {
    if (SendsChanges()) _dirty.Remove(pushed.Keys, pushed.CollectedAt);
}

void TrackedModel::SetKeysDirty(std::initializer_list<std::string_view> keys, Notify notify) {
    if (DontSendChanges()) return;
    // All keys are marked before the first signal, so a listener sees the whole change.
    for (const std::string_view key : keys) _dirty.Add(key);
    if (notify == Notify::No) return;

    for (const std::string_view key : keys)
        _signals->Fire(PrivateModelChangedSignal{std::string(DataName()), std::string(key)});
    RequestPush();
}

void TrackedModel::RequestPush() { _signals->Fire<PushDataSignal>(); }

ModelChanges TrackedModel::DirtyFieldsOf(const RecordType& type, const void* scheme) const {
    ModelChanges changes;
    // Going by the fields leaves out a dirty key without a writable field. It is missing from Keys
    // too, and so stays dirty.
    for (const Field& field : type.Fields())
        if (field.Use != FieldUse::ReadOnly && _dirty.Contains(field.Key))
            changes.Data.Set(field.Key, field.Write(scheme));
    changes.Keys = changes.Data.Keys();
    return changes;
}

std::string_view TrackedModel::KeyOfField(const RecordType& type, const void* scheme, const void* member) {
    // The match is by address: a field with offset 8 is the member that lies 8 bytes past the
    // start of the scheme.
    for (const Field& field : type.Fields())
        if (static_cast<const char*>(scheme) + field.Offset == member && field.Use != FieldUse::ReadOnly)
            return field.Key;
    throw std::logic_error("This member is not among the stored fields of its scheme");
}

Value TrackedModel::WithDirtyKeys(Value scheme) const {
    if (!_dirty.IsEmpty()) scheme.AsMap().Set(DirtyKeysKey, ToValue(_dirty.Keys()));
    return scheme;
}

void TrackedModel::AcceptReading(Reader& from) {
    std::vector<std::string> dirtyKeys;
    from.ForEach([&](Reader& member) {
        if (member.Key() == DirtyKeysKey) Codec<std::vector<std::string>>::Read(member, dirtyKeys);
    });
    // Throwing before the marks are cleared lets a failed reading keep the old ones. A document
    // without dirty keys leaves none.
    ThrowProblems(from.Session());

    _dirty.Clear();
    for (const std::string& key : dirtyKeys) _dirty.Add(key);
}

void TrackedModel::ThrowProblems(const Reading& reading) {
    if (!reading.Problems.empty()) throw std::runtime_error(reading.Report());
}

void TrackedModel::RefuseMerge() const {
    const std::string message = Format("Merge not inited document! {0}", DataName());
    Log::Error(message);
    throw std::logic_error(message);
}

void TrackedModel::RefuseUse() const {
    throw std::logic_error(Format("The model \"{0}\" has no state yet: wait for the pull", DataName()));
}

}  // namespace Ombrel::Engine
