// What a player sees on the stage, and what his finger would reach.
#pragma once

#include "stories/runner/game_driver.h"
#include "stories/runner/vocabulary.h"

namespace Ombrel::Kit {
class InputField;
}

namespace Ombrel::Tuppet {

/// The active objects that a path such as "StockWindow/wheat" or "Goods/Cell#2" means, in the order of the tree.
/// Each piece stands for objects at any depth below the one before: those of that name or, where there are none, those
/// that show a sprite of that name or the text of that key. "#2" picks the second in reading order.
std::vector<SceneObject*> FindAll(GameDriver& game, std::string_view path);

/// The first of them that can be seen. The failure says why there is none.
Result<SceneObject*> FindShown(GameDriver& game, std::string_view path);

/// The middle of an object. Fails when that is switched off, transparent, scrolled away or off the screen.
Result<Target> PlaceOf(GameDriver& game, SceneObject& object);

/// A point of the world, through the main camera. Fails when that is off the screen.
Result<Target> PlaceOnMap(GameDriver& game, Vec2 worldPoint);

/// Fails when a press there would go to something else.
Result<> CheckUncovered(GameDriver& game, const Target& target);

/// What can be pressed or dragged on the interface, and all that `MONKEY_SPOTS` offer and no interface covers.
std::vector<MonkeySpot> AllMonkeySpots(GameDriver& game);

/// Null while the player types into none.
InputField* EditedField(GameDriver& game);

/// "GUI/SafeArea/StockWindow/Window/Close"
std::string PathOf(const SceneObject& object);

}  // namespace Ombrel::Tuppet
