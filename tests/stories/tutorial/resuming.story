# A tutorial goes on from its last safe step, however the game has ended, and gives nothing twice.
start level 5
script main '[
  {"command": "AddMaterialsCommand", "config": {"materials": {"corn": 2}}},
  {"command": "CheckAndOpenWindow", "config": {"Window": "StockWindow", "WaitOpen": true}},
  {"command": "AwaitEventTutorialCommand", "config": {"name": "first", "toogleClickBlocker": true},
   "safe": true, "dependency": [-1]},
  {"command": "AwaitEventTutorialCommand", "config": {"name": "second", "toogleClickBlocker": true}},
  {"command": "CloseWindowTutorialCommand", "config": {"window": "StockWindow", "await": true}, "safe": true}]'
wait for tutorial Story step 2
expect stock corn +2
expect no visible Hud/OpenWarehouse
expect no pressable StockWindow/Close
back
expect window StockWindow
happen first
wait for tutorial step 3

kill
start
wait for tutorial step 2
wait for window StockWindow
expect no visible Hud/OpenWarehouse
wait 1s
happen first
wait for tutorial step 3
happen second
wait for taught Story
expect stock corn +2
wait for pressable Hud/OpenWarehouse

restart unchanged
expect no tutorial
