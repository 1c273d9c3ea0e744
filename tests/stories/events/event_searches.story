# Whoever lacks something for an event is led to where it is made, and the event's window makes room.
only questevents bigbuildingevents
date 2027-02-16T09:00
start level 12 with events
wait for window QuestEvent/ActivateQuestEventWindow
kill
start
tap Hud/QuestEvent
wait for window QuestEvent/LanternsQuestEventWindow
tap QuestEvent/LanternsQuestEventWindow/Task4/Search
wait for window PaddockWindow/FarmChickenWindow
expect no window QuestEvent/LanternsQuestEventWindow

player second
date 2027-02-02T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
kill
start
give exactly corn 0 bread 0
tap Hud/BigBuilding
wait for window BigBuilding/TowerMainBuildingEventWindow
tap BigBuilding/TowerMainBuildingEventWindow/Order1/Give
tap BuyItemDialog/Search
wait 2s
expect no window BuyItemDialog
expect no window BigBuilding/TowerMainBuildingEventWindow
