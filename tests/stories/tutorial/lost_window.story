# A lesson finds its way back to a window that has gone, or that another one holds back, and its deed is done.
start level 3 with tutorial
leave
give coins 1000 xp 70
wait for window LevelUpWindow
tap LevelUpWindow/Take
follow until window ShopWindow
close ShopWindow
wait for pointer tap within 10s
expect no window ShopWindow
open OptionsWindow popup
follow
follow until taught Cows
expect standing p_cowshed 1

# What never opens holds nobody: after some attempts the lesson is over.
script '[{"command": "HighlightUiElementCommand", "config": {"window": "StockWindow", "names": ["Close"]}}]'
allow "Awaiting context for highlight too long"
wait for no tutorial within 40s
expect overview
