# Tasks are counted and paid once. A completed day carries the streak over midnight; a missed one breaks it.
start level 7
tap Hud/DailyTasks
expect count DailyTasksWindow/Tasks/Description 3
tap DailyTasksWindow/Close
tasks 1 4 5
count field_gathered wheat 20
count field_gathered corn 20
count market_order_sell 2
wait 1s
expect cloud daily_tasks pencil_and_paper_icon
expect visible Hud/DailyTasks/Alert
look at unit daily_tasks
picture board
kill
start
look at unit daily_tasks
tap cloud daily_tasks
expect text DailyTasksWindow/Task2/Bar "2/5"
picture tasks
tap DailyTasksWindow/Task1/Collect briefly
expect stock coins +80
kill
start
expect no visible Hud/DailyTasks/Alert
count market_order_sell 3
count citizen_order_sell 2
tap Hud/DailyTasks
expect no visible DailyTasksWindow/Task1/Collect
tap DailyTasksWindow/Task2/Collect
tap DailyTasksWindow/Task3/Collect
expect streak 1
wait 2s
picture day_done
tap DailyTasksWindow/Day/Collect
expect stock coins +350

# Midnight closes the window, and the next look finds new tasks.
skip 12h
wait for no window within 3s
tap Hud/DailyTasks
expect text DailyTasksWindow/Day/Bar "0/3"
expect sprite DailyTasksWindow/Day lucky_coin
expect streak 1
back
expect no visible Hud/DailyTasks/Alert

quit
skip 1d
start
expect streak 0
restart unchanged

# The market's row of customers does not hide the board's bubble.
player ann
screen 1920 1080
start level 20
tasks 1 4 5
count field_gathered wheat 20
wait 1s
look at unit daily_tasks
tap cloud daily_tasks
expect window DailyTasksWindow

# Its tasks lead nowhere.
expect no visible DailyTasksWindow/Task2/Search

# What is done in a friend's town counts as well.
player guest
start level 7
tasks 2 4 9
visit bot
give delivery_ticket 1
look at unit s_delivery
tap cloud s_delivery
tap Line0/Box0Order
tap DeliveryOrderHint/UseTicket
expect mission 2009 1
