# A tester raises the level, opens a quest and fills the purse from the panel, and the log is at hand.
tester
start level 7
f12
picture closed
tap panel [Level]
tap panel Level
write 9
tap panel SetLevel
expect level 9
f12
leave
f12
tap panel [Quests]
tap panel QuestId
write 3
tap panel OpenQuest
picture quests
expect quest 3 open
tap panel [Stock]
tap panel ItemId
write milk
tap panel ItemCount
write 5
tap panel AddItemToStock
expect stock milk +5
tap panel [BeginRich]
tap panel BeginRich
expect stock bucks +1000
picture rich
tap panel Console
picture console
f12
expect pressable Hud/OpenWarehouse
