#include "balance/engine/balance_installer.h"
#include "balance/engine/i_public_model.h"
#include "balance/game/game_balance_installer.h"
#include "balance/game/super_public_scheme.h"
#include "core/game/game_config.h"
#include "kit/base/frame_loop.h"
#include "kit/base/json.h"
#include "kit/base/log.h"
#include "kit/device/device_info.h"
#include "support/temporary_folder.h"

using namespace Ombrel::Tuppet;

namespace {

/// Changing bytes at random seldom leaves JSON. So in an input "WAY|VALUE" each byte of the way picks a member of the
/// game's own document, one level after another, and the value replaces what is found there.
std::string DocumentFrom(std::string_view input) {
    static const Value real = *ParseJson(*Files().Read(ContentFolder() / "gamedata/game.json"));
    const std::size_t separator = input.find('|');
    if (separator == input.npos) return std::string(input);

    Value document = real;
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

    static const TemporaryFolder folder;
    FrameLoop loop;
    Container container;
    container.Bind<Files>();
    container.Bind<DeviceInfo>(DeviceInfo{.DataFolder = folder.Root()});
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
