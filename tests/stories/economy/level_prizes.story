# Above level 30 nothing new opens, but every third level brings a decoration.
start level 31
open LevelInfoWindow CurrentLevel=31
expect sprite LevelInfoWindow d_treehouse_preview
expect no visible LevelInfoWindow/NothingNew
picture next
close LevelInfoWindow
give xp 8700
wait for pressable LevelUpWindow/Take
expect sprite LevelUpWindow d_treehouse_preview
expect text LevelUpWindow/Opened key reward:title
wait 2s
picture reached
tap LevelUpWindow/Take
expect stored d_treehouse 1
wait 3s
picture won
tap Hud/OpenStorage
expect visible TemporaryStorageStockWindow/d_treehouse
tap TemporaryStorageStockWindow/Cancel
open LevelInfoWindow CurrentLevel=32
expect visible LevelInfoWindow/NothingNew

# Whoever has two of a decoration that can't be sold gets banknotes in its place, and is shown no third.
player ann
start level 40
place e_lantern_tree
place e_lantern_tree
open LevelInfoWindow CurrentLevel=40
expect visible LevelInfoWindow/NothingNew
close LevelInfoWindow
mark
give xp 8700
wait for pressable LevelUpWindow/Take
expect text LevelUpWindow/Money "x22"
expect no visible LevelUpWindow/Opened
tap LevelUpWindow/Take
wait 3s
expect stock bucks +22
expect stored e_lantern_tree 0
expect no visible Hud/OpenStorage/Alert
