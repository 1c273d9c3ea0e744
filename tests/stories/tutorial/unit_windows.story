# Steps open the windows of fields, workshops and farms in the tutorial's manner.
start level 6
script '[
  {"command": "CameraFocusOnUnit", "config": {"unitId": "field"}},
  {"command": "OpenFieldHarvestWindowCommand", "config": {"unitId": "field"}},
  {"command": "AwaitEventTutorialCommand", "config": {"name": "field_gathered", "toogleClickBlocker": false}},
  {"command": "CloseWindowTutorialCommand", "config": {"window": "IGroverWindows/HarvestWindow", "await": true}},
  {"command": "OpenFieldPlantWindowCommand", "config": {"unitId": "field", "requiredProducts": ["wheat"]}},
  {"command": "AwaitEventTutorialCommand", "config": {"name": "field_plant", "toogleClickBlocker": false}},
  {"command": "CloseWindowTutorialCommand", "config": {"window": "IGroverWindows/PlantWindow", "await": true}},
  {"command": "AwaitEventTutorialCommand", "config": {"name": "next", "toogleClickBlocker": true}}]'
wait for tutorial step 2
wait for window IGroverWindows/HarvestWindow
wait for shows field outline within 1s
drag IGroverWindows/HarvestWindow/Sickle to unit field
expect stock wheat +1
wait for window IGroverWindows/PlantWindow within 5s
expect no visible IGroverWindows/PlantWindow/corn
wait for tutorial step 5
picture seeds
drag IGroverWindows/PlantWindow/wheat to unit field
wait for tutorial step 7 within 5s
expect shows field wheat_st1
tutorial over

script '[
  {"command": "CameraFocusOnUnit", "config": {"unitId": "c_bakery", "instantly": true}},
  {"command": "OpenCraftWindowTutorialCommand", "config": {"instanceId": 99999, "unitId": "c_bakery"}},
  {"command": "AwaitEventTutorialCommand", "config": {"name": "craft_started", "toogleClickBlocker": false}},
  {"command": "CloseWindowTutorialCommand", "config": {"window": "CraftWithStorageWindow", "await": true}},
  {"command": "OpenFeedingWindowTutorialCommand", "config": {"unitId": "p_coop"}},
  {"command": "AwaitEventTutorialCommand", "config": {"name": "next", "toogleClickBlocker": false}},
  {"command": "CloseWindowTutorialCommand", "config": {"window": "PaddockWindow/FarmChickenWindow", "await": true}}]'
wait for tutorial step 2
wait for window CraftWithStorageWindow
expect no visible CraftWithStorageWindow/Close
drag Recipes/bread to DropArea
wait for window PaddockWindow/FarmChickenWindow within 5s
expect no visible PaddockWindow/FarmChickenWindow/Close
happen next
wait for taught Story within 5s
expect no window

# In a farm that the player has opened himself, the lesson keeps him too. After its end he can leave.
script '[
  {"command": "HighlightWorldComponent", "config": {"unitId": "p_coop"}},
  {"command": "OpenFeedingWindowTutorialCommand", "config": {"unitId": "p_coop"}},
  {"command": "AwaitEventTutorialCommand", "config": {"name": "next", "toogleClickBlocker": false}}]'
wait for pointer
follow
wait for tutorial step 2
expect no visible PaddockWindow/FarmChickenWindow/Close
happen next
wait for taught Story within 5s
tap PaddockWindow/FarmChickenWindow/Close
expect no window

# A building site offers its speed-up.
place c_dairy state 0
script '[
  {"command": "TryOpenSpeedUpWindow", "config": {"unitId": "c_dairy"}, "flow": {"fail": 9}},
  {"command": "AwaitWindowCloseTutorialCommand", "config": {"Window": "SpeedUpWindow"}}]'
wait for pressable SpeedUpWindow/Pay within 3s
picture speed_up
expect text SpeedUpWindow/Pay key free
expect sprite SpeedUpWindow/Pay button_green
tap SpeedUpWindow/Pay
wait for taught Story within 5s
