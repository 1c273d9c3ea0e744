# The quest fair, from its start to its prize, while the player stays in town.
only questevents
date 2027-02-16T09:00
start level 12 with events
wait for window QuestEvent/ActivateQuestEventWindow
picture begun
tap QuestEvent/ActivateQuestEventWindow/Go
wait for window QuestEvent/LanternsQuestEventWindow
picture window
tap QuestEvent/LanternsQuestEventWindow/Close

# Two stages of the harvest and two of the eggs are reached at once. Each waits to be collected.
count field_gathered 130
count feed_complete egg 24
tap Hud/QuestEvent
wait for pressable QuestEvent/LanternsQuestEventWindow/Task4/Collect
picture reached
tap QuestEvent/LanternsQuestEventWindow/Box3
picture tip
tap QuestEvent/LanternsQuestEventWindow/Task4/Collect
wait for stock lantern_spark 10
# Collecting the first does not use up the second, also when the window is closed in between.
tap QuestEvent/LanternsQuestEventWindow/Close briefly
expect visible QuestEvent/LanternsQuestEventWindow/Task4
wait for no window
tap Hud/QuestEvent
wait for pressable QuestEvent/LanternsQuestEventWindow/Task4/Collect
tap QuestEvent/LanternsQuestEventWindow/Task4/Collect
wait for stock lantern_spark 30
wait for pressable QuestEvent/LanternsQuestEventWindow/Task1/Collect
tap QuestEvent/LanternsQuestEventWindow/Task1/Collect
picture collected
wait for pressable QuestEvent/LanternsQuestEventWindow/Task1/Collect
mark
tap QuestEvent/LanternsQuestEventWindow/Task1/Collect
# The sparks reach the first chest, which opens by itself.
wait for pressable RewardChestWindow/Collect
expect stock lucky_coin +1
tap RewardChestWindow/Collect
wait for no window RewardChestWindow
picture first_chest

# Enough for the two that are left: they come in turn, and then the celebration.
mark
reward d_fence 1 d_oak 1 d_rose_bush 1 d_wildflowers 1 d_haystack 1 d_hedge 1
give lantern_spark 200
wait for pressable RewardChestWindow/Collect
expect stock shell_key +1
tap RewardChestWindow/Collect
wait for pressable RewardChestWindow/Collect
expect stored e_lantern_tree 1
tap RewardChestWindow/Collect
wait for window QuestEvent/QuestEventCompletedWindow
picture completed
tap QuestEvent/QuestEventCompletedWindow/Take
expect visible ShopContentWindow/e_lantern_tree
picture storage
leave
expect no visible Hud/QuestEvent

skip 6d
wait 1s
expect runs of questevents 0
wait 2s
expect no visible Hud/Toast
expect stock lantern_spark 0
restart unchanged
