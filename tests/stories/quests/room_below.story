# Beside and below the pictures of a few quests the finger reaches the town.
start level 14
quest 2
expect pressable Hud/Quest
look at unit c_bakery
drag at 640 200 by -580 60
picture aside
tap unit c_bakery
expect window CraftWithStorageWindow
leave

# So it does beside four, which can be dragged.
quests
expect visible Hud/Quest#4
look at unit c_bakery
drag at 1000 400 by -515 0
picture beside
tap at 125 360
expect window CraftWithStorageWindow
