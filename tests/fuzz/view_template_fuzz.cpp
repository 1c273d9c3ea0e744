// Any bytes make a view or a list of faults, each with its file. The view can run, be drawn, copied and destroyed.
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/container.h"
#include "kit/canvas/canvas_installer.h"
#include "kit/device/device_info.h"
#include "kit/device/display.h"
#include "kit/scene/stage.h"
#include "kit/scene/stage_installer.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Kit {
namespace {

/// All components are read, but only these are also run: others may rely on services and on sensible values.
const std::vector<std::string> SceneTypes = Split("Camera DrawGroup SpriteView TapBox TapPolygon TileLayer", ' ');

bool IsOfTheScene(const Component* component) {
    return std::ranges::count(SceneTypes, ComponentTypes::Of(*component)->Name) > 0;
}

/// Turns bytes into a template that is good JSON with known names, which chance alone would seldom hit on.
class Composer {
public:
    explicit Composer(std::string_view bytes) : _bytes(bytes) {}

    std::string Object(int depth = 0) {
        static const std::vector<std::string> types = ComponentTypes::Names();
        std::vector<std::string> members;
        for (std::size_t count = Next() % 6; count > 0; --count) {
            const std::size_t kind = Next() % 4;
            if (kind == 0) members.push_back(Member(Pick(Keys)));
            if (kind == 1 && depth < 3)
                members.push_back("\"children\":[" + Object(depth + 1) + "," + Object(depth + 1) + "]");
            if (kind >= 2) members.push_back(Fields(*ComponentTypes::Find(Pick(Next() % 4 == 3 ? types : SceneTypes))));
        }
        return "{" + Join(members, ",") + "}";
    }

private:
    static inline const std::vector<std::string> Keys =
        Split("use name at scale rotation layer active change sprite size image literal layout", ' ');
    static inline const std::vector<std::string> Values = Split(
        R"(0 1 -1 0.5 3 40 1e-30 1e30 true false null "." "A" "Fuzzed" "ui/panel" "tiles/road_5" "#ff000080" "row" [] {} )"
        R"([0,0] [1,2] [-3,0.5] [1e30,1e30] [0,0,9,9] [[0,0],[4,0]] ["A"] {"A":{}} {"a":{"sprites":["tiles/sand"]}} )"
        R"([{"rows":["aa","a"]}] [{"origin":[2147483647,-2147483648],"rows":["aa"]},{"rows":["a"]}])",
        ' ');

    std::size_t Next() { return _at < _bytes.size() ? static_cast<unsigned char>(_bytes[_at++]) : 0; }
    const std::string& Pick(const std::vector<std::string>& choices) { return choices[Next() % choices.size()]; }
    std::string Member(const std::string& key) { return "\"" + key + "\":" + Pick(Values); }

    std::string Fields(const ComponentType& type) {
        const std::vector<std::string> names = type.FieldNames();
        std::vector<std::string> members;
        for (std::size_t count = names.empty() ? 0 : Next() % 5; count > 0; --count)
            members.push_back(Member(Pick(names)));
        return "\"" + type.Name + "\":{" + Join(members, ",") + "}";
    }

    std::string_view _bytes;
    std::size_t _at = 0;
};

class Workshop {
public:
    Workshop() {
        Log::PrintFrom(static_cast<LogLevel>(std::to_underlying(LogLevel::Exception) + 1));
        _container.BindInstance(_loop);
        _container.BindInstance(*_display);
        _container.Bind<Files>();
        // No view of the scene changes a setting, so nothing is written there.
        _container.Bind<DeviceInfo>(DeviceInfo{.DataFolder = ContentFolder() / "no-data"});
        InstallStage(_container);
        InstallCanvas(_container);
        _stage->Root().AddChild("Camera").Add(ComponentTypes::Find("Camera")->Make());
    }

    void Try(std::string json) {
        _templates->Define("Fuzzed", std::move(json));
        for (const std::string& fault : _templates->Check("Fuzzed")) {
            if (!fault.contains(".json")) std::abort();
        }
        SceneObject& holder = _stage->Root().AddChild("Holder");
        SceneObject& view = *_templates->Instantiate("Fuzzed", holder, false);

        // A view that uses itself has thousands of objects, and drawing those teaches nothing.
        const std::vector<Component*> components = view.FindAllInChildren<Component>(Search::InactiveToo);
        view.SetActive(components.size() < 100 && std::ranges::all_of(components, IsOfTheScene));
        _loop.Step(0.1);
        if (view.IsActive()) CopyOf(view, holder);
        _loop.Step(0.1);
        holder.Destroy();
        _loop.Step(0.1);
    }

private:
    std::unique_ptr<Display> _display = Display::Open({.Width = 32, .Height = 18, .IsHeadless = true}).value();
    FrameLoop _loop;
    Container _container;
    Inject<Stage> _stage;
    Inject<ViewTemplates> _templates;
};

}  // namespace
}  // namespace Ombrel::Kit

extern "C" int LLVMFuzzerTestOneInput(const char* bytes, std::size_t size) {
    static auto& workshop = *new Ombrel::Kit::Workshop;
    const std::string_view input(bytes, size);
    workshop.Try(input.starts_with('{') ? std::string(input) : Ombrel::Kit::Composer(input).Object());
    return 0;
}
