# Beside and below the pictures of a few quests the finger reaches the town.
start level 14
quest 2
expect pressable Hud/Quest
look at unit c_bakery
drag at 640 200 by -580 60
picture aside
tap unit c_bakery
expect window CraftWithStorageWindow
