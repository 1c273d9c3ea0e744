/*
 * Deletes the stored settings first and the data folder's entries after, so the settings are gone
 * even if the folder cannot be read.
 */
#include "core/engine/user_data_remover.h"

#include "kit/base/text.h"
#include "kit/device/settings_store.h"

namespace Ombrel::Engine {

Result<> UserDataRemover::FlushUserData(SettingsStore& settings, const Files& files, const Path& dataFolder) {
    settings.DeleteAll();

    std::error_code error;
    // The listing is complete before the first removal, because changing a folder while iterating
    // over it gives unspecified results.
    const std::vector<Path> entries(std::filesystem::directory_iterator(dataFolder, error), {});
    if (error) return Failure(Format("Cannot look into {0}: {1}", dataFolder.string(), error.message()));

    for (const Path& entry : entries)
        if (const Result<> removed = files.Remove(entry); !removed) return removed;
    return {};
}

}  // namespace Ombrel::Engine
