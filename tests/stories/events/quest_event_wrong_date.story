# A date that is a month ahead ends the quest fair by mistake, and it goes on with its tasks, sparks and prizes.
only questevents
date 2027-02-16T09:00
start level 12 with events
wait for window QuestEvent/ActivateQuestEventWindow
kill
start
count field_gathered 250
mark
quit
date 2027-03-17T09:00
start
wait for window RewardMaterialTitleWindow
leave
expect stock lucky_coin +1
quit
date 2027-02-17T09:00
start
wait 3s
expect stock lantern_spark 60
tap Hud/QuestEvent
wait for window QuestEvent/LanternsQuestEventWindow
wait 2s
picture quests
expect no pressable QuestEvent/LanternsQuestEventWindow/Task1/Collect
expect no window RewardChestWindow
expect stock lucky_coin +1
leave
restart unchanged
