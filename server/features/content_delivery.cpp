// The content that a client may lack: the catalogue of labels, and their files.
#include "kit/base/records/json.h"
#include "kit/device/network/digest.h"
#include "server/server_feature.h"

namespace Ombrel::Server {
namespace {

/// What a server cannot read of its own content is no fault of the caller's.
template <class T>
T OrThrow(Result<T> result) {
    if (!result) throw std::runtime_error(result.error());
    return std::move(*result);
}

class ContentDelivery : public ServerFeature {
    void Install(Api& api) override {
        api.OnFiles("/content/", [this](Api& server, std::string_view name) { return Serve(server.Content(), name); });
    }

    Reply Serve(const PublishedContent& content, std::string_view name) {
        if (_catalog.empty()) ListFiles(content);
        if (name == "catalog.json") return {200, _catalog};

        // Only what the catalogue lists is handed out.
        const std::string* file = _files.Find(name);
        return file ? Reply{200, OrThrow(content.Read(*file))} : Reply{404, ""};
    }

    // Not before the first request, since it works through every file.
    void ListFiles(const PublishedContent& content) {
        Value::Map catalog;
        const std::string list = OrThrow(content.Read(PublishedContent::LabelsFile));
        for (const auto& [label, names] : OrThrow(ParseJson<ContentLabels>(list, PublishedContent::LabelsFile))) {
            Value::List files;
            for (const std::string& name : names) {
                const std::string bytes = OrThrow(content.Read(_files.Set("files/" + name, name)));
                files.push_back(Value::Map{{"name", name}, {"size", bytes.size()}, {"digest", Sha256(bytes)}});
            }
            catalog.Set(label, std::move(files));
        }
        _catalog = ToJson(catalog);
    }

    std::string _catalog;
    OrderedMap<std::string, std::string> _files;
};
REGISTER_TYPE(ServerFeature, ContentDelivery, "content")

}  // namespace
}  // namespace Ombrel::Server
