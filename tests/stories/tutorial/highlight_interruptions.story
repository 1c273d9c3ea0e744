# With a mouse on a narrow screen: a kill in the middle of a sweep, a press instead of a tap, and the mine's tools.
screen 1024 768
start
use mouse
script '[{"command": "OpenFieldHarvestWindowCommand", "config": {"unitId": "field", "instanceId": 0}, "safe": true}, {"command": "GrowableTutorialCommand", "config": {"workTool": "SickleTool", "unitId": "field", "dialogId": 1, "phraseIndex": 1}}, {"command": "CloseWindowTutorialCommand", "config": {"window": "IGroverWindows/HarvestWindow"}}]'
wait for pointer drag
wait 0.5s
picture narrow
press pointer
move to cell -39 3
move to cell -38 3
expect stock wheat +2
kill
start
follow until no tutorial
expect stock wheat +3
wait for no window within 1s

# A press in the hole is enough where the script says so.
use mouse
script '[{"command": "HighlightWorldComponent", "config": {"unitId": "c_bakery", "touchDown": true}}, {"command": "TutorialDelayCommand", "config": {"delay": 1000}}]'
wait 2s
press at 20 20
release
expect tutorial step 0
press pointer
wait for tutorial step 1 within 1s
release
wait for no tutorial
expect no window

player miner
start level 16
script '[{"command": "HighlightWorldComponent", "config": {"unitId": "mine"}}, {"command": "CraftingTutorialCommand", "config": {"workTool": "ShovelTool", "productId": "1"}}]'
follow until no tutorial
expect stock shovel -1

# An offer of missing ingredients can be answered.
player baker
start
give exactly wheat 0
script '[{"command": "HighlightWorldComponent", "config": {"unitId": "c_bakery"}}, {"command": "CraftingTutorialCommand", "config": {"workTool": "UniversalDragTool", "productId": "bread"}}]'
follow 2
expect window BuyItemDialog
tap BuyItemDialog/BuyAll
wait for no tutorial within 2s
