// balance_check BALANCE GAME: reads the joined balance GAME strictly, with the records of the game itself. For each key
// or value that they do not know, it names the line in the folder BALANCE from which it was joined.
#include <iostream>

#include "balance/game/items/items_public_model.h"
#include "balance/game/super_public_scheme.h"
#include "balance/game/units/units_public_model.h"
#include "buildings/game/game_unit_bahaviour_register.h"
#include "kit/base/files.h"
#include "kit/base/random.h"
#include "kit/base/records/json.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {
namespace {

/// What the document leaves to be understood later, by those who use it.
class LateReading {
public:
    explicit LateReading(std::vector<ReadProblem>& problems) : _problems(problems) {
        _container.Bind<Random>();
        _container.Bind<GameUnitBahaviourRegister>().As<IUnitBehaviourRegister>();
        _container.Bind<UnitBehaviourRegister>();
    }

    void Read(const ItemsPublicScheme& items) {
        for (const auto& [id, item] : items) ReadName<ItemType>(Format("items.{0}.type", id), item.RawType);
    }

    void Read(const UnitsPublicScheme& units) {
        for (const auto& [id, unit] : units) {
            ReadName<UnitType>(Format("units.{0}.type", id), unit.RawType);
            ReadName<DecorType>(Format("units.{0}.decortype", id), unit.RawDecorType);
            for (std::size_t index = 0; index < unit.States.size(); ++index)
                for (const auto& [key, settings] : unit.States[index].Behaviours)
                    ReadBehaviour(Format("units.{0}.states[{1}].state.{2}", id, index, key), key, settings);
        }
    }

private:
    /// An absent name reads as an empty text.
    template <class E>
    void ReadName(const std::string& place, const std::string& name) {
        E value{};
        Reading reading;
        if (!name.empty()) ReadValue(name, value, reading);
        Add(place, reading);
    }

    void ReadBehaviour(const std::string& place, const std::string& key, const Value& settings) {
        Reading reading{.RefusesUnknownKeys = true};
        try {
            const BehaviourRegisterEntry* known = _container.Get<UnitBehaviourRegister>().GetEntry(key);
            if (known) known->CheckSettings(settings, reading);
        } catch (const std::invalid_argument&) {
            reading.Problems.push_back({"", Format("unknown behaviour \"{0}\"", key)});
        }
        Add(place, reading);
    }

    void Add(const std::string& place, const Reading& reading) {
        for (const auto& [path, message] : reading.Problems)
            _problems.push_back({path.empty() ? place : Format("{0}.{1}", place, path), message});
    }

    std::vector<ReadProblem>& _problems;
    Container _container;
};

/// A section's file is named after it, whichever folder it lies in.
Path FileOf(const Path& balance, std::string_view section, bool isConfig) {
    for (const Path& file : Files().List(balance))
        if (file.stem() == section && (file.parent_path().filename() == "configs") == isConfig) return file;
    return balance;
}

/// The "file:line" from which a path in the joined document comes, such as "configs.bank.data[2].price".
std::string SourceOf(const Path& balance, std::string_view path) {
    constexpr std::string_view configs = "configs.";
    constexpr std::string_view data = ".data";
    const bool isConfig = path.starts_with(configs);
    if (isConfig) path.remove_prefix(configs.size());

    const std::string_view section = path.substr(0, path.find_first_of(".["));
    path.remove_prefix(section.size());
    if (isConfig && path.starts_with(data)) path.remove_prefix(data.size());
    if (path.starts_with('.')) path.remove_prefix(1);
    const Path file = FileOf(balance, section, isConfig);
    return Format("{0}:{1}", file.string(), JsonLineOf(Files().Read(file).value_or(""), path));
}

int Check(const Path& balance, const Path& game) {
    Reading reading{.RefusesUnknownKeys = true};
    SuperPublicScheme document;
    const std::string json = Files().Read(game).value();
    WalkJson(json, reading, [&](Reader& from) { document.ReadFrom(from); }).value();

    // The build writes each offer into its action too. The offer's own section names its faults.
    std::erase_if(reading.Problems, [](const ReadProblem& problem) {
        return problem.Path.starts_with("actions.") &&
               (problem.Path.contains(".actionOffers[") || problem.Path.contains(".redeemReward."));
    });

    LateReading later(reading.Problems);
    later.Read(*document.Require(ItemsSection));
    later.Read(*document.Require(UnitsSection));
    for (const auto& [path, message] : reading.Problems)
        std::cerr << SourceOf(balance, path) << ": " << message << '\n';
    return reading.Problems.empty() ? 0 : 1;
}

}  // namespace
}  // namespace Ombrel::Tuppet

int main(int count, char** words) {
    if (count == 3) return Ombrel::Tuppet::Check(words[1], words[2]);
    std::cerr << "usage: balance_check BALANCE GAME\n";
    return 2;
}
