// Changing bytes at random seldom leaves JSON, and the whole document takes too long to read. So an input "WAY|VALUE"
// changes a small sample of the real one: the way's first byte picks the sample, each further byte a member one level
// deeper, and the value replaces what is found there. An input without a way is a document by itself.
#include "assets/engine/cache/cached_public_model.h"
#include "balance/engine/balance_installer.h"
#include "balance/game/game_balance_installer.h"
#include "balance/game/super_public_scheme.h"
#include "core/game/game_config.h"
#include "kit/base/log.h"
#include "kit/base/records/json.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/tasks/thread_pool.h"
#include "kit/device/device_info.h"

using namespace Ombrel::Tuppet;

namespace {

/// Sections that a model only takes together.
const std::vector<std::string_view> Companions[] = {{"units", "unitbalance"},
                                                    {"items", "itembalance"},
                                                    {"collections", "collectionsconfig"},
                                                    {"ordertemplates", "orderpowerconfigs"},
                                                    {"bank", "actionOffers", "unlimited_offers"}};

/// One item in each list keeps all shapes, at a fraction of the size.
void ShortenLists(Value& value) {
    if (value.IsMap())
        for (auto& [key, member] : value.AsMap()) ShortenLists(member);
    if (!value.IsList() || value.AsList().empty()) return;
    value.AsList().resize(1);
    ShortenLists(value.AsList().front());
}

/// A document with the first entry of each of these sections.
Value SampleOf(const Value::Map& real, const std::vector<std::string_view>& keys) {
    Value::Map sections;
    Value::Map configs;
    for (const std::string_view key : keys) {
        if (const Value* section = real.Find(key))
            sections.Set(key, section->AsMap().empty() ? Value::Map() : Value::Map{*section->AsMap().begin()});
        else
            configs.Set(key, real.At("configs").AsMap().At(key));
    }
    if (!configs.empty()) sections.Set("configs", std::move(configs));

    Value sample = std::move(sections);
    ShortenLists(sample);
    return sample;
}

std::vector<Value> MakeSamples() {
    const Value::Map real = ParseJson(*Files().Read(ContentFolder() / "gamedata/game.json"))->AsMap();
    std::vector<Value> samples;
    for (const auto& keys : Companions) samples.push_back(SampleOf(real, keys));
    for (const Value::Map* tables : {&real, &real.At("configs").AsMap()})
        for (const auto& [key, table] : *tables)
            if (key != "configs") samples.push_back(SampleOf(real, {key}));
    return samples;
}

std::string DocumentFrom(std::string_view input) {
    static const std::vector<Value> samples = MakeSamples();
    const std::size_t separator = input.find('|', 1);
    if (separator == input.npos) return std::string(input);

    Value document = samples[static_cast<unsigned char>(input.front()) % samples.size()];
    Value* place = &document;
    for (const unsigned char step : input.substr(1, separator - 1)) {
        if (place->IsMap() && !place->AsMap().empty())
            place = &(place->AsMap().begin() + step % place->AsMap().size())->second;
        else if (place->IsList() && !place->AsList().empty())
            place = &place->AsList().front();
    }
    const std::string_view replacement = input.substr(separator + 1);
    *place = ParseJson(replacement).value_or(replacement);
    return ToJson(document);
}

/// All balance models. No cache can be written, so no run waits for the disk.
struct Balance : Container {
    Balance() {
        Bind<Files>();
        Bind<DeviceInfo>(DeviceInfo{.DataFolder = "/dev/null"});
        Bind<GameConfig>().As<IMainConfig>();
        InstallPublicModels(*this);
        InstallGamePublicModels(*this);
    }
};

/// Making the models takes longer than a run, but they keep all that they were ever given.
Container& ModelsForRun() {
    constexpr int RunsWithOneSet = 500;
    static int runs = 0;
    // Never destroyed: a container cannot end after its thread has.
    static auto& balance = *new std::optional<Balance>;
    if (runs++ % RunsWithOneSet == 0) balance.emplace();
    return *balance;
}

/// Whether the model took new content.
bool Merge(CachedPublicModel& model, const ISuperPublicScheme& document) {
    const std::size_t before = model.Revision();
    try {
        model.Merge(document);
    } catch (const std::runtime_error&) {
        // A section lacks its companion.
    }
    return model.Revision() != before;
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
    for (IPublicModel& model : ModelsForRun().All<IPublicModel>())
        if (Merge(dynamic_cast<CachedPublicModel&>(model), *document)) CheckCacheForm(model);

    // What the pool does belongs to this input, not to the next.
    loop.Pool().WaitUntilIdle();
    loop.Step(0);
    return 0;
}
