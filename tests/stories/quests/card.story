# Three quests are open and a fourth waits. The card turns from one to another, skips missions for bucks, and pays.
start level 12
quest 8 9 10 11 6
expect quest 11 queued
expect quest 6 open
picture buttons
tap Hud/Quest#2
expect text QuestInfoWindow/Title key quest:title:8
tap Hud/Quest#4
wait 0.3s
expect text QuestInfoWindow/Title key quest:title:10
tap QuestInfoWindow/Close
tap Hud/Quest#2
expect text QuestInfoWindow/Title key quest:title:8
expect apart QuestInfoWindow/Task QuestInfoWindow/Buy

# What is skipped is a task. A building is wanted for itself, so no price seems to buy it.
expect count QuestInfoWindow/Buy 1
expect text QuestInfoWindow/Buy key dialog:skip
picture skipping
tap QuestInfoWindow/Close
count unit_built m_cafe 1
tap Hud/Quest#2
give bucks 100
mark
expect no visible QuestInfoWindow/Collect
tap QuestInfoWindow/Buy
expect stock bucks -10
expect quest 8 finished
picture skipped
tap QuestInfoWindow/Collect
expect stock lucky_coin +2
expect quest 11 open

# The dialog that would have handed the reward over is not played any more.
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait 3s
expect no window
expect stock lucky_coin +2

# A quest that explains a mechanic ends in a talk, once, which leaves the card its own character.
tap Hud/Quest#1
tap QuestInfoWindow/Buy
tap QuestInfoWindow/Buy
expect window DialogWindow
tap DialogWindow/Skip
expect visible QuestInfoWindow/woodworker
count craft_complete butter 1
wait 1s
expect no window DialogWindow
picture talked
tap Hud/Quest#1
expect quest 6 closed
wait for no window QuestInfoWindow
leave

open QuestWindow
wait 0.5s
picture list
tap QuestWindow/Garden
wait 0.5s
tap at 640 700
tap QuestWindow/Close
wait 0.5s
tap QuestWindow/Close
wait 0.5s
tap QuestWindow/Close
wait for no window within 3s
