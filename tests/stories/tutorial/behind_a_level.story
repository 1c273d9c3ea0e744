# Away from the town, a tutorial lets a level that is due go first.
start level 3
command excursion Meadow MeadowCamera
give xp 70
script '[{"command": "AddMaterialsCommand", "config": {"materials": {"corn": 1}}}]'
wait 3s
expect tutorial Story
expect stock corn +0
command return
wait for window LevelUpWindow within 10s
wait 2s
expect stock corn +0
tap LevelUpWindow/Take
wait for taught Story within 5s
expect level 4
expect stock corn +1

# At home the level waits for the end of the tutorial, also one that came due in a window before it began.
open StockWindow
give exactly xp 800
wait 1s
script named Lesson '[
  {"command": "CloseWindowTutorialCommand", "config": {"window": "StockWindow", "await": true}},
  {"command": "HighlightHudElementCommand", "config": {"names": ["OpenWarehouse"], "pointer": "Arrow"}},
  {"command": "HighlightUiElementCommand", "config": {"window": "StockWindow", "names": ["Close"]}}]'
follow until taught Lesson
expect level 4
wait for pressable LevelUpWindow/Take

# Unless the tutorial itself asks for it.
script named Asking '[{"command": "WaitCloseAllWindow"}, {"command": "OpenLevelUpWindowCommand"}]'
tap LevelUpWindow/Take
follow until taught Asking
expect level 6
