# The wagon is loaded at the market and sets out on the trail, and the player gets back to the town.
screen 1280 720
start level 5
look at -45 0
script main '[
  {"command": "OpenHalvynWindowTutorialCommand"},
  {"command": "OpenHalvynWindowTutorialCommand"},
  {"command": "CloseHalvynWindowTutorialCommand"},
  {"command": "HalvynBehaviourPresetCommand"},
  {"command": "CreateAndFollowWagonCommand"},
  {"command": "OpenHalvynInstantlyTutorialCommand", "safe": true, "config": {"departs": true}},
  {"command": "TutorialDelayCommand", "config": {"delay": 6500}},
  {"command": "ExecutePathAninationTutorialCommand", "config": {"state": 0}},
  {"command": "CameraMoveToPositionCommand", "config": {"position": [8, 0], "duration": 3, "await": true}},
  {"command": "TutorialDelayCommand", "config": {"delay": 1500}},
  {"command": "ExecutePathAninationTutorialCommand", "config": {"state": 1}},
  {"command": "ExecutePathAninationTutorialCommand", "config": {"state": 3}},
  {"command": "CloseHalvynWindowTutorialCommand"},
  {"command": "GameEventCompleteCommand", "config": {"eventName": "home"}}]'
wait for window MarketWindow
wait for tutorial step 4
wait 0.1s
expect camera moving x below -40
wait 1.4s
expect camera x above -30
expect no window
picture loading
wait for tutorial step 6 within 4s
wait 2s
picture leaving

kill
start
wait for trail moving
wait for tutorial step 9
wait 1s
expect trail at PineRidge
picture planned
wait for pointer tap
wait 2s
expect visible GreyQuarry/TextAbove
expect tutorial step 11
picture town
follow
wait for tutorial step 13
expect no trail
happen home
wait for overview

# A script that forgets the way back leaves nobody behind.
script named Forgetful '[{"command": "OpenHalvynInstantlyTutorialCommand"}]'
wait for trail
wait for no trail within 5s
wait for pressable Hud/OpenWarehouse
tap unit s_market
expect window MarketWindow
leave

script named Pass '[{"command": "TrailpassWindowAnimationCommand", "config": {"state": 5}},
  {"command": "TrailpassWindowAnimationCommand"}]'
allow "The window of the trail pass is not open"
wait 9s
expect tutorial step 0
wait for no tutorial within 2s
