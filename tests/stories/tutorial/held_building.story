# A finger that holds a building while a lesson begins does not lift it: that would hold back the lesson's own window.
start level 3 with tutorial
leave
give coins 1000 xp 70
wait for window LevelUpWindow
tap LevelUpWindow/Take
wait for tutorial Cows step 0 within 5s
press unit field
wait 2s
expect no window UnitManageWindow
release
follow until taught Cows
expect standing p_cowshed 1
