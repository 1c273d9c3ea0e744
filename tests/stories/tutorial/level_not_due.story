# A lesson that waits for what can't come goes on, and leaves the player free.
start level 3
script '[
  {"command": "OpenLevelUpWindowCommand"},
  {"command": "AwaitEventTutorialCommand", "config": {"name": "never", "toogleClickBlocker": true}},
  {"command": "GameEventCompleteCommand", "config": {"eventName": "never"}}]'
wait for tutorial step 1 within 15s
wait for tutorial step 2 within 65s
wait for taught Story within 65s
tap Hud/OpenWarehouse
expect window StockWindow

# So does the first one, when the level that it shows lacks some experience.
player second
start with tutorial
follow until tutorial Welcome step 35
give xp -5
follow until taught Welcome
expect level 1
