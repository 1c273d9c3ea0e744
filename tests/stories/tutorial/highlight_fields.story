# Reaping and sowing are taught on the map. A sweep that stops half-way is shown again, and stray taps reach nothing.
start
script '[{"command": "HighlightWorldComponent", "config": {"instanceId": 0, "unitId": "field", "realclick": false, "pointer": "Finger"}}, {"command": "CultivationGrowableCommand", "config": {"unitId": "field", "productId": "wheat", "growthPhase": 1}}, {"command": "HighlightWorldComponent", "config": {"unitId": "field", "pointer": "Arrow", "dialogId": 1, "phraseIndex": 0, "closeDialog": true}}, {"command": "GrowableTutorialCommand", "config": {"workTool": "SickleTool", "unitId": "field", "dialogId": 1, "phraseIndex": 2}}, {"command": "HighlightWorldComponent", "config": {"unitId": "field"}}, {"command": "GrowableTutorialCommand", "config": {"workTool": "UniversalDragTool", "productId": "wheat", "unitId": "field", "highlightNextPlant": true, "dialogId": 1, "phraseIndex": 1}}]'
wait 2s
wait for shows field#last outline within 1s
picture finger
tap pointer
wait for tutorial step 2
expect no window IGroverWindows/PlantWindow
wait 1.5s
picture arrow
tap at 100 600
back
tap pointer

wait for pointer drag
wait 1.2s
picture sickle
tap at 100 600
drag at 300 400 by 300 100
back
tap pointer
expect window IGroverWindows/HarvestWindow
drag pointer by -108 0 to cell -37 4
expect stock wheat +4
wait for pointer drag
expect tutorial step 3
follow until tutorial step 4
expect stock wheat +6
expect no shows field wheat_st4

follow
wait for pointer drag
wait 1.3s
picture seed
follow until no tutorial
expect shows field wheat_st1
expect shows field#6 wheat_st1
wait for no window within 2s
expect no shows field outline
