# The built-in friend asks for one crate a day, and only once however often the town is loaded. Help for him is paid, but does
# not count among the friends helped.
start level 6
wait 11s
expect friends calling 1
restart
wait 11s
expect friends calling 1
tap Hud/OpenFriends
tap HelpTab
restart unchanged
tap Hud/OpenFriends
tap HelpTab
tap Friend0/Visit
wait for town bot
give delivery_ticket 1
look at unit s_delivery
tap unit s_delivery
picture crate
tap Line0/Box0Order
tap DeliveryOrderHint/UseTicket
expect stock xp >+0
expect achieved 10 0
expect friends calling 0
wait 1s
expect no visible UnitNeedHelpCloud
kill
start
wait 11s
expect friends calling 0
# The next day comes while the game stays open, as on a laptop that sleeps.
skip 1d
wait 12s
expect friends calling 1
restart
wait 11s
expect friends calling 1
