# Whoever closes the program's own window loses nothing that was done in the game's.
# The edit mode asks, as its "Cancel" does, also from below another window.
start level 12
tap Hud/OpenStorage
look at unit h_cottage
tap unit h_cottage
tap UnitManageWindow/Turn
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/Help
cross
expect text MessageWindow key stroragestock:cancel_all_title
picture asked
tap MessageWindow/Red
back
tap TemporaryStorageStockWindow/Apply
tap Hud/OpenStorage
cross
expect no game
start
expect unit h_cottage turned

# The town's name counts once it is confirmed or the field is left, and the sign's design once it is chosen.
reward s_nameplate_gold 1
wait 3s
look at unit s_nameplate
tap unit s_nameplate
tap CityNameWindow/Input
type "Oakville" enter
tap CityNameWindow/s_nameplate_gold/Picture
tap CityNameWindow/Take
cross
start
expect named "Oakville"
expect shows s_nameplate s_nameplate_gold
look at unit s_nameplate
tap unit s_nameplate
tap CityNameWindow/Input
type "Elmville"
cross
start
expect named "Elmville"
