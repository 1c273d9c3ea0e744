# A recipe and a feed are dragged as the hand shows. Nothing else in the window answers meanwhile.
start level 5
give wheat 6 chicken_feed 6
script '[{"command": "HighlightWorldComponent", "config": {"unitId": "c_bakery"}}, {"command": "CraftingTutorialCommand", "config": {"workTool": "UniversalDragTool", "productId": "bread", "dialogId": 1, "phraseIndex": 0}}, {"command": "HighlightUiElementCommand", "config": {"window": "CraftWithStorageWindow", "names": ["SpeedUp"], "pointer": "Arrow", "pointerOffset": [0, 1]}}, {"command": "HighlightUiElementCommand", "config": {"window": "CraftWithStorageWindow", "names": ["Product"], "pointer": "Finger", "pointerDirection": "LeftUp"}}]'
wait 2s
picture bakery
follow
wait for pointer drag
wait 0.9s
picture bread
expect no pressable CraftWithStorageWindow/Close
tap at 10 10
back
drag pointer by 0 30
expect tutorial step 1
follow
expect stock wheat -2
wait for pointer tap
wait 1.2s
picture speed_up
follow until no tutorial
wait for stock bread +1 within 3s
leave

script '[{"command": "OpenFeedingWindowTutorialCommand", "config": {"unitId": "p_coop"}}, {"command": "CraftingTutorialCommand", "config": {"workTool": "UniversalDragTool", "productId": "chicken_feed"}}, {"command": "HighlightUiElementCommand", "config": {"window": "Paddock", "names": ["Slot0"], "pointer": "Arrow", "pointerOffset": [0, 1]}}, {"command": "FeedAnimalsAndGetCraftCommand", "config": {"unitId": "p_coop", "productId": "chicken_feed"}}, {"command": "CraftingTutorialCommand", "config": {"workTool": "UniversalDragTool", "anchors": ["Slot0", "Nowhere", "Slot1", "Slot2"]}}]'
wait for pointer drag
wait 0.8s
picture feed
follow until tutorial step 4
wait 1.5s
picture egg
follow until no tutorial
wait for stock egg +3 within 3s
leave

# A window that goes before the drag is opened again.
script '[{"command": "OpenCraftWindowTutorialCommand", "config": {"unitId": "c_bakery"}}, {"command": "CraftingTutorialCommand", "config": {"workTool": "UniversalDragTool", "productId": "bread"}}]'
wait for pointer drag
close CraftWithStorageWindow
wait for window CraftWithStorageWindow within 3s
follow until no tutorial
expect stock wheat -4
leave

# The foundry, with a pointer that the script has moved.
player smith
start level 16
give iron_ore 8
script '[
  {"command": "HighlightWorldComponent", "config": {"unitId": "c_foundry", "spawnOnCloud": false, "offset": [0, 2]}},
  {"command": "CraftingTutorialCommand", "config": {"workTool": "UniversalDragTool", "productId": "iron"}}]'
wait 2s
picture offset
follow until no tutorial
expect stock iron_ore -4
