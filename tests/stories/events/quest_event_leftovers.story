# Sparks that were earned, but not collected, when the fair ended still light the tree: its chests are given once.
only questevents
date 2027-02-16T09:00
start level 12 with events
wait for window QuestEvent/ActivateQuestEventWindow
kill
start
count field_gathered 250
give lantern_spark 100
mark
skip 6d
wait for window RewardMaterialTitleWindow
wait 1s
picture over
expect runs of questevents 0
expect stock lantern_spark -100
kill
start
wait 1s
expect no window
expect stock lucky_coin +1
restart unchanged

# The same while the game is closed. All three stages are reached, so the tree is among them.
player second
date 2027-02-16T09:00
start level 12 with events
wait for window QuestEvent/ActivateQuestEventWindow
kill
start
give lantern_spark 260
mark
kill
skip 6d
start
wait for window RewardMaterialTitleWindow
wait 1s
picture all
tap RewardMaterialTitleWindow/Take
wait for no window RewardMaterialTitleWindow
expect stored e_lantern_tree 1
restart unchanged
