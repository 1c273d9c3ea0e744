# Tabs, copies, hints, choices and questions.
start level 5
give wheat 5 corn 3 bread 2
script '[{"command": "OpenWindowCommand", "config": {"Window": "StockWindow"}}, {"command": "ReplicateUiElementCommand", "config": {"window": "StockWindow", "names": ["wheat", "bread"], "pointer": "Arrow", "pointerOffset": [0, 1]}}]' briefly
wait for shade
tap TutorialReplicator/Button briefly
wait 1s
expect no window SellWindow
expect count TutorialReplicator/bread 1
give exactly wheat 23
wait for text TutorialReplicator "23" within 2s
picture copies
tap TutorialReplicator
back
follow
expect window SellWindow
expect no shade
expect no tutorial
leave

open StockWindow
script '[{"command": "ChoiseTool", "config": {"window": "StockWindow", "names": ["Crops", "Products"]}}]'
wait for pointer tap
picture choice
expect no pressable StockWindow/wheat
tap TutorialCanvas/Choice#2
expect no visible StockWindow/wheat
expect visible StockWindow/bread
expect no tutorial
expect no window Tutorial/ChoiseTutorTool
leave

# Yes goes on; no, and a tap beside the question, take the fail exit.
script named Question '[{"command": "ConfirmTool", "config": {"headerText": "stock:title", "mainText": "dialog:1:3", "confirmButtonText": "ok", "cancelButtonText": "windows:cancel"}, "flow": {"success": 9}}, {"command": "TutorialDelayCommand", "config": {"delay": 1500}, "flow": {"success": -1}}]'
wait for pressable ConfirmWindow/Cancel
picture question
tap ConfirmWindow/Cancel
expect tutorial step 1
wait for pressable ConfirmWindow/Confirm
tap at 10 10
expect tutorial step 1
wait for pressable ConfirmWindow/Confirm
tap ConfirmWindow/Confirm
expect no tutorial

open Samples/Shop
script '[{"command": "ChangeWindowTab", "config": {"window": "Shop", "key": 1, "forced": true}}]'
expect visible Row/cake
