# The quest fair, from its start to its prize, while the player stays in town.
date 2027-01-19T09:00
start level 12 with events
wait for window QuestEvent/ActivateQuestEventWindow
picture begun
tap QuestEvent/ActivateQuestEventWindow/Go
expect no window
tap Hud/QuestEvent
wait for window QuestEvent/LanternsQuestEventWindow
picture window
tap QuestEvent/LanternsQuestEventWindow/Close
count field_gathered 130
count feed_complete egg 30
tap Hud/QuestEvent
wait 2s
picture reached
tap QuestEvent/LanternsQuestEventWindow/Box3
picture tip
tap QuestEvent/LanternsQuestEventWindow/Collect
wait 2s
picture collected
