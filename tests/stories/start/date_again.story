# Each date has one daily bonus, one set of daily tasks and one crate for the built-in friend, also on a computer whose clock
# goes a day ahead and back, as between two time zones.
start level 12 with triggers
calendar regular 0
quit
date 2027-01-05T12:00
start
wait for window DailyBonus/DailyBonusWindow within 10s
tap DailyBonus/DailyBonusWindow/Close
expect calendar regular 1
leave
tasks 1 4 5
count field_gathered wheat 3
wait 11s
give delivery_ticket 3
visit bot
look at unit s_delivery
tap unit s_delivery
tap Line0/Box0Order
tap DeliveryOrderHint/UseTicket
expect friends calling 0
visit home
quit
date 2027-01-04T12:00
start
wait 11s
expect no window
expect friends calling 0
tap Hud/DailyTasks
picture tasks
leave
quit
date 2027-01-05T12:00
start
wait 11s
expect no window
expect calendar regular 1
expect friends calling 0
tap Hud/DailyTasks
expect mission 2001 3
leave
skip 12h
wait for window DailyBonus/DailyBonusWindow within 10s
leave
wait for friends calling 1 within 20s
