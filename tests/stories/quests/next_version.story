# The next version asks for less than this player has done: the quest pays, or its teacher says what he has to say. One
# that was done stays so, whatever else it has come to ask for.
start level 12
quest 41 6 8
count craft_complete cheese 9
count craft_complete tortillas 7
count delivery_order_sell 2
count craft_complete butter 2
count unit_built m_cafe 1
count craft_complete cookie 2
expect quest 8 finished
quit
amend quests/41/missions/id=412/value 6
amend quests/6/missions/id=62/value 2
amend quests/8/missions/id=82/id 829
start
wait for window DialogWindow within 5s
expect quest 6 finished
expect quest 41 finished
expect quest 8 finished
leave
wait for window ItemDemonstrateDialogWindow
leave
expect quest 41 closed

# Of today's three tasks one asks for less, and another is gone. With both that are left the day is done.
player second
start level 8
tasks 1 4 5
count field_gathered wheat 12
count market_order_sell 5
quit
amend Dailytasks/1/mission/value 10
withdraw Dailytasks 5
start
tap Hud/DailyTasks
expect text DailyTasksWindow/Day/Bar "1/3"
picture two_tasks
tap DailyTasksWindow/Task1/Collect
tap DailyTasksWindow/Task2/Collect
expect streak 1
tap DailyTasksWindow/Day/Collect
leave
skip 1d
leave
expect streak 1
