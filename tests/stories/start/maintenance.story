# The notice of maintenance ends the game, and only by the player's own press: no window that opens closes it.
start level 25
server resting
give coins 5
tap Hud/Places/TradingPost briefly
wait for window ServerMaintenanceWindow
wait 5s
expect pressable ServerMaintenanceWindow/Exit
picture over_the_trading_post
back
find item wheat
expect pressable ServerMaintenanceWindow/Exit
tap ServerMaintenanceWindow/Exit
expect no game
