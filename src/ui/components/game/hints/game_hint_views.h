// The hint clouds that only this game has. Each is asked for by its `HintCloudId`.
#pragma once

#include "ui/components/engine/hints/hint_views.h"

namespace Ombrel::Tuppet {

class DescriptionOnlyTextHintInfo : public TypedHintView<DescriptionOnlyTextHintParam> {
public:
    static constexpr auto HintCloudId = "DescriptionOnlyTextHint";

private:
    void Fill(const DescriptionOnlyTextHintParam& param) override { _description->Localize(param.DescriptionText); }

    Ref<BindLocale> _description;

    RECORD_FRIEND(DescriptionOnlyTextHintInfo);
};
RECORD_DERIVED(DescriptionOnlyTextHintInfo, BaseHintView, _description)

/// A building or a decoration.
class DescriptionUnitHintInfo : public TypedHintView<DescriptionUnitHintParam> {
public:
    static constexpr auto HintCloudId = "DescriptionUnitHint";

private:
    void Fill(const DescriptionUnitHintParam& param) override;

    Ref<BindLocale> _title;
    Ref<BindLocale> _description;

    RECORD_FRIEND(DescriptionUnitHintInfo);
};
RECORD_DERIVED(DescriptionUnitHintInfo, BaseHintView, _title, _description)

}  // namespace Ombrel::Tuppet
