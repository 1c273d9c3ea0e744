# A tap that a lesson makes reaches what stands there, as a player's does.
start level 6
script '[
  {"command": "CameraFocusOnUnit", "config": {"unitId": "c_bakery", "instantly": true}},
  {"command": "SimulateClickTutorialCommand", "config": {"position": [0.5, 0.5], "isScreen": true}}]'
wait for window CraftWithStorageWindow within 3s
