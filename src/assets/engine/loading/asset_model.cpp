/*
 * Keeps one entry per asset name, with its handle, its kind and a list of users in which a class
 * stands once per request. Removing a user leaves the entry in place, so dropping the asset is a
 * separate step.
 */
#include "assets/engine/loading/asset_model.h"

namespace Ombrel::Engine {

void AssetModel::AddAsset(const std::string& name, AssetHandle handle, TypeId kind, TypeId user) {
    _assetsData[name] = {std::move(handle), kind, {user}};
}

void AssetModel::AddAssetUser(const std::string& name, TypeId user) { _assetsData.at(name).Users.push_back(user); }

bool AssetModel::RemoveAssetUser(const std::string& name, TypeId user) {
    std::vector<TypeId>& users = _assetsData.at(name).Users;
    // Erases a single entry: with users {A, A}, the first call leaves {A} and returns false, the
    // second returns true.
    if (const auto entry = std::ranges::find(users, user); entry != users.end()) users.erase(entry);
    return users.empty();
}

bool AssetModel::ContainsAssetUser(const std::string& name, TypeId user) const {
    return ContainsAsset(name) && std::ranges::count(_assetsData.at(name).Users, user) > 0;
}

AssetHandle AssetModel::GetAssetHandle(const std::string& name, TypeId kind) const {
    const AssetData& asset = _assetsData.at(name);
    return asset.Kind == kind ? asset.Handle : nullptr;
}

void AssetModel::RemoveDataWithoutUser() {
    std::erase_if(_assetsData, [](const auto& entry) { return entry.second.Users.empty(); });
}

}  // namespace Ombrel::Engine
