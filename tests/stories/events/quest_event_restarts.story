# The quest fair with the game closed at each boundary, and its end while its window is open.
only questevents
date 2027-02-16T09:00
start level 12 with events
wait for window QuestEvent/ActivateQuestEventWindow
kill
start
expect no window
count field_gathered 250
kill
start
expect no window
# One tap is enough.
tap Hud/QuestEvent
wait for pressable QuestEvent/LanternsQuestEventWindow/Task1/Collect
mark
tap QuestEvent/LanternsQuestEventWindow/Task1/Collect briefly
kill
start
expect stock lantern_spark +10
tap Hud/QuestEvent
wait for pressable QuestEvent/LanternsQuestEventWindow/Task1/Collect
tap QuestEvent/LanternsQuestEventWindow/Task1/Collect
wait for pressable QuestEvent/LanternsQuestEventWindow/Task1/Collect
tap QuestEvent/LanternsQuestEventWindow/Task1/Collect
# The chest is the player's as soon as the sparks have landed, while the bar is still on its way.
wait for text QuestEvent/LanternsQuestEventWindow/Amount "60"
expect no window RewardChestWindow
kill
start
expect stock lucky_coin +1
tap Hud/QuestEvent
wait for window QuestEvent/LanternsQuestEventWindow
wait 2s
# It is not paid again.
expect stock lucky_coin +1
expect no window RewardChestWindow

skip 6d
wait for no window QuestEvent/LanternsQuestEventWindow
expect runs of questevents 0
expect stock lantern_spark 0

player second
date 2027-02-16T09:00
start level 12 with events
wait for window QuestEvent/ActivateQuestEventWindow
give lantern_spark 30
kill
skip 6d
start
wait 1s
expect runs of questevents 0
expect stock lantern_spark 0
restart unchanged
