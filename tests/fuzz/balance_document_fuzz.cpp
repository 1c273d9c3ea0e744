#include "balance/engine/balance_installer.h"
#include "balance/engine/i_public_model.h"
#include "balance/game/game_balance_installer.h"
#include "balance/game/super_public_scheme.h"
#include "core/game/game_config.h"
#include "kit/base/frame_loop.h"
#include "kit/base/json.h"
#include "kit/base/log.h"
#include "kit/device/device_info.h"

using namespace Ombrel::Tuppet;

namespace {

/// The game's own document with one entry in each table: all of its shapes, at a fraction of its size.
Value SampleDocument() {
    Value document = *ParseJson(*Files().Read(ContentFolder() / "gamedata/game.json"));
    for (auto& [key, section] : document.AsMap())
        if (key != "configs" && !section.AsMap().empty()) section = Value::Map{*section.AsMap().begin()};
    for (auto& [key, config] : document.AsMap().At("configs").AsMap())
        if (Value& data = config.AsMap().At("data"); data.IsList()) data.AsList().resize(1, Value::Map());
    return document;
}

/// Changing bytes at random seldom leaves JSON. So in an input "WAY|VALUE" each byte of the way picks a member of the
/// sample, one level after another, and the value replaces what is found there.
std::string DocumentFrom(std::string_view input) {
    static const Value sample = SampleDocument();
    const std::size_t separator = input.find('|');
    if (separator == input.npos) return std::string(input);

    Value document = sample;
    Value* place = &document;
    for (const unsigned char step : input.substr(0, separator)) {
        if (place->IsMap() && !place->AsMap().empty())
            place = &(place->AsMap().begin() + step % place->AsMap().size())->second;
        else if (place->IsList() && !place->AsList().empty())
            place = &place->AsList()[step % place->AsList().size()];
    }
    const std::string_view replacement = input.substr(separator + 1);
    *place = ParseJson(replacement).value_or(replacement);
    return ToJson(document);
}

/// A model takes back what its cache would hold, and is the same afterwards.
void CheckCacheForm(IPublicModel& model) {
    const std::string cached = ToJson(model.ContentToValue());
    if (!model.Parse(cached) || ToJson(model.ContentToValue()) != cached) std::abort();
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    Log::PrintFrom(LogLevel::Exception);
    const Result<SuperPublicScheme> document = SuperPublicScheme::Parse(DocumentFrom({data, size}));
    if (!document) return 0;

    static FrameLoop loop;
    loop.Step(0);
    Container container;
    container.Bind<Files>();
    // No cache can be written there, so no run waits for the disk.
    container.Bind<DeviceInfo>(DeviceInfo{.DataFolder = "/dev/null"});
    container.Bind<GameConfig>().As<IMainConfig>();
    InstallPublicModels(container);
    InstallGamePublicModels(container);
    for (IPublicModel& model : container.All<IPublicModel>()) {
        try {
            model.Merge(*document);
        } catch (const std::runtime_error&) {
            // A section lacks its companion.
        }
        CheckCacheForm(model);
    }
    return 0;
}
