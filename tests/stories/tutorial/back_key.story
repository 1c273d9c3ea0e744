# In a lesson the back key does nothing, whatever lies open. All that it leaves to the player is done by a tap.
start with film
wait for text Subtitle key opening:building within 10s
back
wait 3s
expect window OpeningVideoWindow
tap OpeningVideoWindow/Skip
wait for tutorial Welcome within 4s

player reader
start level 5
script '[
  {"command": "OpenWindowCommand", "config": {"Window": "StockWindow"}},
  {"command": "HighlightUiElementCommand", "config": {"window": "StockWindow", "names": ["Close"], "pointer": "Finger"}}]'
wait for pointer tap
back
wait 2s
expect window StockWindow
server away
give coins 5
wait for pressable NoConnectionWindow/Retry
wait 1s
back briefly
expect pressable NoConnectionWindow/Retry
server back
tap NoConnectionWindow/Retry
follow
wait for no window within 3s
expect taught Story

# So the player stays on the trail until he takes the way home.
player carter
start level 3 with tutorial
leave
place p_cowshed
give xp 70
wait for window LevelUpWindow
tap LevelUpWindow/Take
follow until text Tutorial/TutorialDialogWindow key dialog:16:7
back
expect text Tutorial/TutorialDialogWindow key dialog:16:7
follow
tap HalvynTrailLocation/TrailRatingButton
back
expect window MessageWindow
tap MessageWindow/Close
back
wait 1s
expect trail
tap HalvynTrailLocation/GoHome
follow until taught Cows
expect overview
