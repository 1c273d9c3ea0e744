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
