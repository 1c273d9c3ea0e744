// The pieces of the quest event's window.
#pragma once

#include "balance/game/events/quest_event_public_model.h"
#include "kit/base/wiring/inject.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/image.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/tween.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Engine {
class IQuestsManager;
class ISoundAdapter;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class QuestEventObserver;

/// One stage of a task.
class StarController : public Component {
public:
    void SetDone(bool isImmediate);
    void SetUnchecked();

private:
    Ref<SceneObject> _doneObject;
    Tween _pop;

    RECORD_FRIEND(StarController);
};
RECORD(StarController, _doneObject)

/// A task with a star for each stage. A stage that is reached waits for the player to collect its points.
class TaskCardController : public Component {
public:
    /// `viewedProgress` is what was collected before.
    void SetData(const QuestEventTaskPublicScheme& task, int progress, int viewedProgress, const std::string& currency);
    void Release();

private:
    void OnCreate() override;
    void CheckSearchBtn();
    void InitializeIcon();
    void SetProgress(int viewedProgress);
    void UpdateProgress(int collectedProgress);
    void SetProgressText(int current, int needed);
    void OnCollectBtnClick();
    void OnButtonSearch();

    int StageCount() const { return static_cast<int>(_stages.size()); }
    int StagesReachedBy(int progress) const;
    void ShowStars(int done);
    void ShowCompleted();
    /// Towards the next stage, and then to the button if that is reached.
    void FillTowards(int needed, float delay, float seconds);

    std::vector<Ref<StarController>> _stars;
    Ref<Image> _icon, _rewardIcon;
    Ref<BindLocale> _title;  // may be missing
    Ref<ProgressBar> _progress;
    Ref<Label> _rewardText, _progressText;
    Ref<Button> _searchButton, _collectButton;
    Ref<SceneObject> _rewardSection, _greenCheck;
    Ref<OpacityGroup> _canvasGroup;  // may be missing

    int _taskId = 0;
    MissionPublicScheme _mission;
    std::vector<TaskStageScheme> _stages;
    int _taskProgress = 0;
    int _lastViewedStage = 0;
    Tween _filling;

    Inject<QuestEventObserver> _observer;
    Inject<ISoundAdapter> _sounds;
    Inject<SpriteAtlasManager> _atlases;
    Inject<IQuestsManager> _quests;

    RECORD_FRIEND(TaskCardController);
};
RECORD(TaskCardController, _stars, _icon, _rewardIcon, _title, _progress, _rewardText, _progressText, _searchButton,
       _collectButton, _rewardSection, _greenCheck, (_canvasGroup, "canvasGroup"))

/// A chest on the way to the event's prize.
class RewardBoxController : public Component {
public:
    /// `onPress` is given the index.
    void Initialize(int index, int points, bool isDone, std::function<void(int)> onPress);
    void SetDone(bool isDone);

private:
    void OnCreate() override {
        _button->SetOnlyListener([this] { OnPress(); });
    }
    void OnPress() {
        if (_onPress) _onPress(_index);
    }

    Ref<SceneObject> _icon, _greenCheck;
    Ref<Label> _pointsCount;
    Ref<Button> _button;
    int _index = 0;
    std::function<void(int)> _onPress;

    RECORD_FRIEND(RewardBoxController);
};
RECORD(RewardBoxController, _icon, _greenCheck, _pointsCount, _button)

}  // namespace Ombrel::Tuppet
