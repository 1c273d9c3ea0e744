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

open ServerMaintenanceWindow popup
expect pressable ServerMaintenanceWindow/Exit
open ForceExitGameWindow popup
tap ForceExitGameWindow/Exit
expect no game
