# The other quest fair, from its start to the bandstand.
only questevents
date 2027-01-19T09:00
start level 12 with events
wait for window QuestEvent/ActivateQuestEventWindow
picture begun
tap QuestEvent/ActivateQuestEventWindow/Go
wait for window QuestEvent/MusicQuestEventWindow
picture window
tap QuestEvent/MusicQuestEventWindow/Close

count feed_complete milk 15
tap Hud/QuestEvent
wait for pressable QuestEvent/MusicQuestEventWindow/Task1/Collect
tap QuestEvent/MusicQuestEventWindow/Task1/Collect
wait for stock lantern_spark 10
mark
give lantern_spark 45
wait for pressable RewardChestWindow/Collect
expect stock shell_key +1
tap RewardChestWindow/Collect
wait for no window RewardChestWindow
give lantern_spark 205
wait for stock lucky_coin +2
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for stored e_bandstand 1
wait for pressable RewardChestWindow/Collect
picture prize
tap RewardChestWindow/Collect
wait for window QuestEvent/QuestEventCompletedWindow
wait 1s
picture completed
tap QuestEvent/QuestEventCompletedWindow/Take
leave
expect stored e_bandstand 1
place e_bandstand
look at unit e_bandstand
picture bandstand
