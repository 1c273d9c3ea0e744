# A lesson leads the player into the tea house, where he can neither leave nor refuse a look before the third step.
only renovationevents
date 2027-03-08T09:00
start level 12 with events
wait 3s
leave
give exactly renovation_points 40
script '[
  {"command": "OpenRenovationWindow", "flow": {"success": 9}},
  {"command": "HighlightUiElementCommand", "config": {"window": "RoomRenovationWindow", "names": ["Button"], "pointer": "Finger"}},
  {"command": "CraftingTutorialCommand", "config": {"workTool": "UniversalDragTool", "productId": "door"}},
  {"command": "HighlightUiElementCommand", "config": {"window": "RoomRenovationWindow", "names": ["Select"], "pointer": "Finger"}},
  {"command": "TutorialDelayCommand", "config": {"delay": 9000}}]'
wait for tutorial step 1 within 20s
expect no visible General/Close
wait for pointer tap
picture lesson
follow 1
wait for pointer drag
picture drag
follow 1
wait for pointer tap
expect no visible Choice/Cancel
picture choose
follow 1
wait for renovated 1
wait for taught Story within 30s
picture taught
back
wait for no window Renovation/RoomRenovationWindow
