#pragma once

#include "assets/engine/loading/i_content_delivery.h"

namespace Ombrel::Engine {

/// The asset service's books: what is loaded, and who uses it. An operation on one asset throws when it is absent.
class AssetModel {
public:
    void AddAsset(const std::string& name, AssetHandle handle, TypeId kind, TypeId user);
    void AddAssetUser(const std::string& name, TypeId user);

    /// Takes one of the user's entries away, and tells whether the asset is without users then.
    bool RemoveAssetUser(const std::string& name, TypeId user);

    bool ContainsAsset(const std::string& name) const { return _assetsData.contains(name); }
    bool ContainsAssetUser(const std::string& name, TypeId user) const;

    /// Null when the asset is of another kind.
    AssetHandle GetAssetHandle(const std::string& name, TypeId kind) const;

    void RemoveAssetData(const std::string& name) { _assetsData.erase(name); }
    void RemoveDataWithoutUser();

private:
    struct AssetData {
        AssetHandle Handle;
        TypeId Kind;
        std::vector<TypeId> Users;  ///< one for each request
    };

    std::unordered_map<std::string, AssetData> _assetsData;
};

}  // namespace Ombrel::Engine
