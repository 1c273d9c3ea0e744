/*
 * Tests how a runtime model records its changes and how the provider carries them to the server
 * and back. Setting a key marks it dirty, GetChangedDataToPush copies the dirty values, and
 * ChangesPushed clears those keys unless they have changed since. In the other direction, Pull
 * merges a document into the models by their DataName. Three wells with the same scheme play the
 * models; the fixture binds them before the player starts.
 */
#include "core/engine/signals/sync_signals.h"
#include "state/engine/base_runtime_model.h"
#include "state/engine/state_installer.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

struct WellScheme {
    int Depth = 3;
    std::vector<std::string> Finds;
    // Not listed in RECORD below, so it has no saved key, and Set throws std::logic_error for it.
    int NotStored = 0;
};
RECORD(WellScheme, Depth, (Finds, "finds"))

template <int Number>
struct Well : BaseRuntimeModel<WellScheme> {
    using BaseRuntimeModel::BaseRuntimeModel;
    using BaseRuntimeModel::Data;
    using BaseRuntimeModel::Set;
    using BaseRuntimeModel::SetKeysDirty;

    // Number makes each well a type of its own, which lets the provider tell them apart although
    // they share a scheme.
    std::string_view DataName() const override { return Number == 1 ? "one" : Number == 2 ? "two" : "three"; }
    void Dig(int depth) { Set(&Scheme::Depth, depth); }
};

class RuntimeModels : public StateTest {
protected:
    RuntimeModels() {
        // The order of binding counts: a lookup by the common base type returns the first one
        // bound.
        BindModel<Well<1>>(container);
        BindModel<Well<2>>(container);
        BindModel<Well<3>>(container);
        StartNewPlayer();
    }

    Well<1>& One() { return Get<Well<1>>(); }
    Well<2>& Two() { return Get<Well<2>>(); }
};

TEST_F(RuntimeModels, PushOnlyTheMarkedKeysOfTheModelsAskedFor) {
    One().Dig(4);
    One().Dig(5);
    Two().Set(&WellScheme::Finds, {"coin"});

    const std::vector<std::string> filter{"two"};
    // Collecting clears nothing by itself, so "two" is still part of the full push below.
    EXPECT_THAT(Provider().GetChangedDataToPush(filter).Data.Keys(), ElementsAre("two"));
    EXPECT_EQ(Push(), R"({"one":{"Depth":5},"two":{"finds":["coin"]}})");
    EXPECT_EQ(Push(), "{}");
    EXPECT_THROW(One().Set(&WellScheme::NotStored, 1), std::logic_error);
}

TEST_F(RuntimeModels, KeepAKeyThatChangedWhileItsPushWasUnderWay) {
    One().Dig(4);
    One().Set(&WellScheme::Finds, {"coin"});
    const StateChanges underWay = Provider().GetChangedDataToPush();
    One().Dig(5);

    // The collected changes are a copy: they keep 4 although the model already holds 5. Confirming
    // them settles "finds" but leaves Depth dirty.
    EXPECT_EQ(underWay.Data.At("one")["Depth"], Value(4));
    Provider().ChangesPushed(underWay);
    EXPECT_EQ(Push(), R"({"one":{"Depth":5}})");
}

TEST_F(RuntimeModels, TakeAnOldAnswerNeitherForANewerPushNorForANewerState) {
    One().Dig(4);
    const StateChanges older = Provider().GetChangedDataToPush();
    One().Dig(5);
    const StateChanges neverAnswered = Provider().GetChangedDataToPush();
    // Depth has been collected again since, with the value 5, so the answer to the push of 4 must
    // not clear it.
    Provider().ChangesPushed(older);
    EXPECT_TRUE(One().Dirty().Contains("Depth"));

    // Replaces the state, so the push collected before it now belongs to a state that is gone, and
    // its late answer must not clear the 9.
    Pull(R"({"one":{"Depth":8}})");
    One().Dig(9);
    Provider().ChangesPushed(neverAnswered);
    EXPECT_TRUE(One().Dirty().Contains("Depth"));
}

TEST_F(RuntimeModels, SignalEachKeyAndAskForOnePush) {
    const auto& changed = Heard<PrivateModelChangedSignal>();
    const auto& pushes = Heard<PushDataSignal>();

    // Notify::No keeps this change silent; the two signals counted below come from SetKeysDirty,
    // in the order of its arguments.
    One().Set(&WellScheme::Depth, 1, Notify::No);
    One().SetKeysDirty(&WellScheme::Finds, &WellScheme::Depth);

    ASSERT_EQ(changed.size(), 2u);
    EXPECT_EQ(changed[0].ModelName + changed[0].Key + changed[1].Key, "onefindsDepth");
    EXPECT_EQ(pushes.size(), 1u);
    EXPECT_THAT(One().Dirty().Keys(), ElementsAre("Depth", "finds"));
}

TEST_F(RuntimeModels, ReportNothingWhenReadOnlyOrNotSending) {
    const auto& pushes = Heard<PushDataSignal>();
    Well<1> shown({.IsReadonly = true});
    Well<1> local({.DontSendChanges = true});
    for (Well<1>* well : {&shown, &local}) {
        well->Setup();
        well->Dig(4);
        EXPECT_TRUE(well->GetChanges().Data.empty());
        // The confirmation names the right key and a late CollectedAt, yet the read-only well
        // keeps Depth among its DirtyKeys.
        well->ChangesPushed({.Keys = {"Depth"}, .CollectedAt = 99});
    }
    EXPECT_EQ(ToJson(shown.Serialize()), R"({"Depth":4,"finds":[],"DirtyKeys":["Depth"]})");
    EXPECT_EQ(ToJson(local.Serialize()), R"({"Depth":4,"finds":[]})");
    EXPECT_EQ(pushes.size(), 1u);
}

TEST_F(RuntimeModels, AreReplacedWholeByAMerge) {
    One().Dig(4);
    Two().Dig(6);
    // "one" gets its default Depth of 3 back because the document lacks that key, and its unpushed
    // 4 is dropped. The unknown "_id" and "nobody" are ignored. "7" is read as a number, and
    // DirtyKeys from the document put Depth into the next push.
    Pull(R"({"one":{"finds":["key"],"_id":"x"},"nobody":5,"three":{"Depth":"7","DirtyKeys":["Depth"]}})");

    EXPECT_EQ(ToJson(One().Serialize()), R"({"Depth":3,"finds":["key"]})");
    EXPECT_EQ(Two().Data().Depth, 6);
    EXPECT_EQ(Provider().GetChangedDataToPush().Data.At("three")["Depth"], Value(7));
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(RuntimeModels, StopAtTheFirstDocumentThatDoesNotFit) {
    Two().Dig(6);
    // "one" was merged before the failure and stays so, "three" is not reached, and "two" keeps
    // its old state whole, without the "finds" that did fit.
    EXPECT_THAT(
        [&] { Pull(R"({"one":{"Depth":1},"two":{"finds":["a"],"Depth":"deep"},"three":{"Depth":1}})"); },
        ThrowsMessage<std::runtime_error>(HasSubstr("Merge model two fail with: two.Depth: expected a number")));

    EXPECT_EQ(One().Data().Depth, 1);
    EXPECT_EQ(ToJson(Two().Serialize()), R"({"Depth":6,"finds":[],"DirtyKeys":["Depth"]})");
    EXPECT_EQ(Get<Well<3>>().Data().Depth, 3);
    EXPECT_THROW(Pull("[1]"), std::runtime_error);
}

TEST_F(RuntimeModels, RefuseUseBeforeTheyHaveAState) {
    Well<1> early;
    Reading reading;
    EXPECT_THROW(early.Dig(1), std::logic_error);
    EXPECT_THROW(Walk(Value::Map(), reading, [&](Reader& from) { early.Merge(from); }), std::logic_error);
    EXPECT_THAT(log.Errors(), HasSubstr("Merge not inited document!"));
}

TEST_F(RuntimeModels, AreFoundByTypeInTheOrderOfBinding) {
    using AnyWell = BaseRuntimeModel<WellScheme>;
    EXPECT_EQ(Provider().Get<AnyWell>(), &One());
    EXPECT_EQ(Provider().GetAll<AnyWell>().size(), 3u);
    EXPECT_EQ(Provider().Get<Well<4>>(), nullptr);

    Well<4> other;
    // A model set by hand takes precedence over the bound ones for that type.
    Provider().Set<AnyWell>(other);
    EXPECT_EQ(Provider().Get<AnyWell>(), &other);
}

}  // namespace
}  // namespace Ombrel::Tuppet
