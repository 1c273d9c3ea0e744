# In a lesson the back key is a tap on the open window's cross. So it skips the film, closes what the lesson lets the player
# close, and nothing else.
start with film
wait for text Subtitle key opening:building within 10s
back
wait for tutorial Welcome within 4s

player reader
start level 5
script '[
  {"command": "OpenWindowCommand", "config": {"Window": "StockWindow"}},
  {"command": "HighlightUiElementCommand", "config": {"window": "StockWindow", "names": ["Upgrade"], "pointer": "Finger", "realclick": false}},
  {"command": "HighlightUiElementCommand", "config": {"window": "StockWindow", "names": ["Close"], "pointer": "Finger"}}]'
wait for tutorial step 1
wait for pointer tap
back
expect window StockWindow
follow
wait for pointer tap
back
wait for no window within 3s
expect taught Story

# On the trail it does nothing until the player may look around. Then it closes the message, and leads home.
player carter
start level 3 with tutorial
leave
place p_cowshed
give xp 70
wait for window LevelUpWindow
tap LevelUpWindow/Take
follow until trail
wait 2s
back
wait 1s
expect trail
follow until text Tutorial/TutorialDialogWindow key dialog:16:7
back
expect text Tutorial/TutorialDialogWindow key dialog:16:7
follow
tap HalvynTrailLocation/TrailRatingButton
expect window MessageWindow
back
wait for no window within 2s
expect trail
back
wait for no trail within 10s
follow until taught Cows
expect overview
