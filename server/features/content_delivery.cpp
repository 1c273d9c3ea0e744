// The content that a client may lack: the catalogue of labels, and their files.
#include "kit/base/records/json.h"
#include "kit/device/network/digest.h"
#include "server/server_feature.h"

namespace Ombrel::Server {
namespace {

/// From each label to the names of its files, below the content folder.
using Labels = OrderedMap<std::string, std::vector<std::string>>;

/// What a server cannot read of its own content is no fault of the caller's.
template <class T>
T OrThrow(Result<T> result) {
    if (!result) throw std::runtime_error(result.error());
    return std::move(*result);
}

class ContentDelivery : public ServerFeature {
    void Install(Api& api) override {
        _content = api.Options().Content;
        api.OnFiles("/content/", [this](Api&, std::string_view name) { return Serve(name); });
    }

    Reply Serve(std::string_view name) {
        if (_catalog.empty()) ListFiles();
        if (name == "catalog.json") return {200, _catalog};

        // Only what the catalogue lists is handed out, so a request never becomes a path.
        const Path* file = _files.Find(name);
        return file ? Reply{200, OrThrow(Files().Read(*file))} : Reply{404, ""};
    }

    // Not before the first request, since it reads every file.
    void ListFiles() {
        const Path list = _content / "delivery" / "labels.json";
        Value::Map catalog;
        for (const auto& [label, names] : OrThrow(ParseJson<Labels>(OrThrow(Files().Read(list)), list.string()))) {
            Value::List files;
            for (const std::string& name : names) {
                const std::string bytes = OrThrow(Files().Read(_files.Set("files/" + name, _content / name)));
                files.push_back(Value::Map{{"name", name}, {"size", bytes.size()}, {"digest", Sha256(bytes)}});
            }
            catalog.Set(label, std::move(files));
        }
        _catalog = ToJson(catalog);
    }

    Path _content;
    std::string _catalog;
    OrderedMap<std::string, Path> _files;
};
REGISTER_TYPE(ServerFeature, ContentDelivery, "content")

}  // namespace
}  // namespace Ombrel::Server
