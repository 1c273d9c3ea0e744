#pragma once

#include "kit/base/records/ordered_map.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"

namespace Ombrel::Engine {

class IPrivateModel;
struct DebugOptions;

/// Lets a burst of changes end in one write of the model's file.
class SavingScheduler : public ITickable {
public:
    static constexpr int DelayFrames = 12;

    /// Has the model saved `DelayFrames` after the last call for it. It must live that long.
    void Push(IPrivateModel& model) { _framesWaited.Set(&model, 0); }

    void Tick() override;

private:
    Inject<DebugOptions> _debugOptions;
    OrderedMap<IPrivateModel*, int> _framesWaited;
    TaskScope _saves;
};

}  // namespace Ombrel::Engine
