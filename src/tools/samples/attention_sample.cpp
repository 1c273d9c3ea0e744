// The code behind Windows/Samples/Attention: what draws the eye, the hint panels, stages and a price for money. That
// template is its only user.
#include "kit/scene/templates/component_types.h"
#include "platform/engine/store/purchase_button_component.h"
#include "ui/components/engine/items/stages_bar.h"
#include "ui/components/game/hints/hint_components.h"

namespace Ombrel::Tuppet {

class AttentionSample : public Component {
public:
    // Counts up before it shows: `OnStart` has shown 0, so the first call shows 1.
    void Advance() { _stages.SetProgress(++_stage); }

    // Starts three openings without waiting, so no panel holds up the next.
    void OpenPanels() {
        TextHintParams text;
        text.TitleText = "sample:town";
        text.HintText = "sample:houses";
        Tasks().Start(_textPanel->OpenAsync(text));

        // Only the hint changes; the second panel keeps the title "sample:town".
        text.HintText = "sample:ready";
        Tasks().Start(_linePanel->OpenAsync(text));

        ImageTextHintParams citizens;
        citizens.TitleText = "item:ttl:citizens";
        citizens.CountText = "+15";
        Tasks().Start(_citizensPanel->OpenAsync(citizens));
    }

private:
    void OnStart() override {
        _stages.SetProgress(_stage);
        _purchase->Init("bucks_2");
    }

    StagesBar _stages;
    Ref<PurchaseButtonComponent> _purchase;
    Ref<BaseHintComponent> _textPanel;
    Ref<BaseHintComponent> _linePanel;
    Ref<BaseHintComponent> _citizensPanel;

    // Left out of the record below, so a template can't set it, and a new sample begins at 0.
    int _stage = 0;

    // Lets the record reach the private fields, which the template fills before `OnStart` uses
    // them.
    RECORD_FRIEND(AttentionSample);
};
RECORD(AttentionSample, _stages, _purchase, _textPanel, _linePanel, _citizensPanel)
COMPONENT(AttentionSample, Advance, OpenPanels)

}  // namespace Ombrel::Tuppet
