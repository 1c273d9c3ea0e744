# The mayor's car arrives. The town is deaf and its streets are empty until the first reward after that.
screen 1280 720
start level 5
script main '[
  {"command": "StartCarCutscene"},
  {"command": "WaitForEndOfCutscene"},
  {"command": "AwaitEventTutorialCommand", "config": {"name": "stood", "toogleClickBlocker": true}},
  {"command": "WaitForEndOfCutscene"},
  {"command": "GameEventCompleteCommand", "config": {"eventName": "over"}}]'
wait for tutorial step 1
reward coins 1
wait 1.5s
picture driving
expect tutorial step 1
wait for tutorial step 2 within 3s
expect camera resting size 4.5 x above -38 x below -36
picture arrived

# A wait that comes late ends at once, and leaves no blocker behind.
happen stood
wait for tutorial step 4 within 1s
look at unit s_warehouse
tap unit s_warehouse
expect no window
reward coins 1
wait 1s
tap unit s_warehouse
expect window StockWindow
happen over
wait for taught Story
leave
traffic for 20s

# A tutorial that ends during the drive gives the town back too.
script named Short '[{"command": "StartCarCutscene"}]'
wait for taught Short
look at unit s_warehouse
tap unit s_warehouse
expect window StockWindow
leave
traffic for 20s

# Without a scene the wait gives up.
allow "Stuck while waiting for end of cutscene"
script named Lonely '[{"command": "WaitForEndOfCutscene"}]'
wait 6s
expect no tutorial
