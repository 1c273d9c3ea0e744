#pragma once

#include <span>
#include <vector>

#include "state/engine/runtime_model.h"

namespace Ombrel::Engine {

/// One push: send `Data`, and when the server has accepted it, hand the whole back to `ChangesPushed`.
struct StateChanges {
    /// Data name to that model's changes. A copy: the player may play on while it is under way.
    Value::Map Data;
    /// What each model needs to know of its part afterwards; their `Data` has moved to the map above.
    OrderedMap<std::string, ModelChanges> Receipts;

    bool IsEmpty() const { return Data.empty(); }
};

/// The models of a provider, in the order of their binding.
class ModelList {
public:
    /// The first model that is a `T`; null when there is none.
    template <class T>
    T* Get() const {
        for (IRuntimeModel* model : _models)
            if (T* match = dynamic_cast<T*>(model)) return match;
        return nullptr;
    }

    template <class T>
    std::vector<T*> GetAll() const {
        std::vector<T*> matches;
        for (IRuntimeModel* model : _models)
            if (T* match = dynamic_cast<T*>(model)) matches.push_back(match);
        return matches;
    }

    /// Puts the model in place of the first one that is a `T`, or at the end. It must outlive the list.
    template <class T>
    void Set(T& model) {
        const auto place = std::ranges::find_if(_models, [](IRuntimeModel* held) { return dynamic_cast<T*>(held); });
        if (place == _models.end())
            _models.push_back(&model);
        else
            *place = &model;
    }

    /// The changes of the models that `filter` names; of all models when it is empty.
    StateChanges GetChangedDataToPush(std::span<const std::string> filter = {}) const;

    void ChangesPushed(const StateChanges& pushed);

    /// Gives every model the state of a new player.
    void SetupAll();

protected:
    void Hold(IRuntimeModel& model);
    const std::vector<IRuntimeModel*>& Models() const { return _models; }

    /// Null when no model has this data name.
    IRuntimeModel* Find(std::string_view dataName) const;

    /// Call while handling the error.
    static void LogFailedStart(const IRuntimeModel& model);

private:
    std::vector<IRuntimeModel*> _models;
};

}  // namespace Ombrel::Engine
