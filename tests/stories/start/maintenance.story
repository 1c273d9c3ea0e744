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

# It also comes through the shade of a lesson.
server back
player second
start level 5
script '[
  {"command": "HighlightHudElementCommand", "config": {"names": ["OpenWarehouse"], "pointer": "Arrow"}},
  {"command": "TutorialDelayCommand", "config": {"delay": 600000}}]'
wait for pointer tap
server resting
give coins 5
wait for window ServerMaintenanceWindow
tap ServerMaintenanceWindow/Exit
expect no game
