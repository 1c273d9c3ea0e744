#pragma once

#include "state/engine/base_runtime_model.h"
#include "state/engine/local/private_model.h"

namespace Ombrel::Engine {

/// A model for a game that keeps the player's state on the device. It is written like a `BaseRuntimeModel`, and bound
/// as an `IPrivateModel`. A change asks for no push: call `DelaySave`, and the push follows the save.
template <class T>
class BasePrivateModel : public BaseRuntimeModel<T>, public FileBackedModel {
    using InMemory = BaseRuntimeModel<T>;

public:
    using InMemory::InMemory;

    IRuntimeModel& AsModel() override { return *this; }

    void Setup() override {
        InMemory::Setup();
        StartSaving(false);
    }

    void Merge(Reader& from) override {
        InMemory::Merge(from);
        StartSaving(false);
    }

    void ChangesPushed(const ModelChanges& pushed) override {
        if (!this->SendsChanges()) return;
        InMemory::ChangesPushed(pushed);
        StartSaving(true);
    }

private:
    void RequestPush() override {}
    bool CanSave() const override { return this->HasData() && !this->IsReadonly(); }
    void LoadDefaults() override { this->Replace(T()); }
    void Load(Reader& from) override { InMemory::Merge(from); }
};

}  // namespace Ombrel::Engine
