# A window that says why the game can't go on is answered in the middle of a lesson, above its shade and its blocker.
start level 5
script '[
  {"command": "HighlightHudElementCommand", "config": {"names": ["OpenWarehouse"], "pointer": "Arrow"}},
  {"command": "TutorialDelayCommand", "config": {"delay": 600000}}]'
wait for pointer tap
server away
give coins 5
wait for pressable NoConnectionWindow/Retry
expect no pointer
picture away
server back
tap NoConnectionWindow/Retry
follow
wait for tutorial step 1 within 1s
tutorial over
leave

# The script waits for the connection, as its next window could not open meanwhile.
script '[
  {"command": "AwaitEventTutorialCommand", "config": {"name": "next", "toogleClickBlocker": true}},
  {"command": "OpenWindowCommand", "config": {"Window": "StockWindow"}},
  {"command": "HighlightUiElementCommand", "config": {"window": "StockWindow", "names": ["Close"]}},
  {"command": "TutorialDelayCommand", "config": {"delay": 600000}}]'
server away
give coins 5
wait for window NoConnectionWindow
happen next
wait 10s
expect tutorial step 0
server back
follow until tutorial step 3

open ServerMaintenanceWindow popup
expect pressable ServerMaintenanceWindow/Exit
open ForceExitGameWindow popup
tap ForceExitGameWindow/Exit
expect no game

# A lesson whose building is finished under an open window lets the player close that first.
player busy
start level 11 with tutorial
leave
trigger 20
look at unit s_market
tap unit s_market
count unit_built museum 1
wait 5s
tap MarketWindow/Close
follow until taught Museum

# One that comes due on the trading post's map waits until the player is back in the town.
player trader
start level 25 with tutorial
leave
chest free
trigger 19
tap Hud/Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
happen level_up
wait 5s
tap TradingPost/TradingPostWindow/Close
follow until taught Chest

# The mine's window lets nobody out during a lesson. One that comes due there closes it.
player miner
start level 20 with tutorial
leave
chest free
trigger 19
look at unit mine
tap unit mine
wait for window MineWindow
happen level_up
follow until taught Chest
