# Whoever has won a building twice gets money in its place, as the chest says beforehand.
only questevents
date 2027-01-19T09:00
start level 12 with events
place e_bandstand
place e_bandstand
wait for window QuestEvent/ActivateQuestEventWindow
tap QuestEvent/ActivateQuestEventWindow/Go
wait for window QuestEvent/MusicQuestEventWindow
tap QuestEvent/MusicQuestEventWindow/Box3
expect no visible QuestEvent/MusicQuestEventWindow/Tip/ut:ttl:e_bandstand
picture tip
tap QuestEvent/MusicQuestEventWindow/Close
give lantern_spark 140
tap Hud/QuestEvent
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for no window RewardChestWindow
mark
give lantern_spark 120
wait for pressable RewardChestWindow/Collect
expect stock bucks +15
tap RewardChestWindow/Collect
wait for window QuestEvent/QuestEventCompletedWindow
tap QuestEvent/QuestEventCompletedWindow/Take
wait 2s
expect no window
expect stored e_bandstand 0
