# One player alone has the server's own neighbours: they accept, return gifts, ask for help and give it.
start level 3
expect no visible Hud/OpenFriends
player ann
start level 6
tap Hud/OpenFriends
tap FindTab
tap Friend2000000001/Ask
tap Friend2000000002/Ask
tap Friend2000000003/Ask
neighbours
expect friends 0
skip 1m
neighbours
expect friends 3
# Who has accepted is no longer among those whom one can ask.
expect no visible Friend2000000001
picture accepted
tap FriendsTab
tap Friend2000000001/Gift
picture friends
tap ThanksTab
tap Friend2000000002/Gift
picture thanks
tap FriendsWindow/Close

tap unit s_delivery
tap Line0/Box0Order
tap DeliveryOrderHint/AskForHelp
kill
skip 11m
start
expect friends gifts 2
tap unit s_delivery
picture helped
tap Line0/Box0Order
expect friends asked 0
tap DeliveryWindow/Close

# A call for help can be passed over, or answered.
give exactly wheat 4
tap Hud/OpenFriends
tap HelpTab
tap Friend2000000002/Decline
expect no visible Friend2000000002
tap Friend2000000001/Help
wait for visible Hud/GoHome
wait 3s
picture brams-town
tap Hud/Delivery briefly
wait 0.6s
close DeliveryWindow
wait 2s
expect no visible Hud/Thanks
tap Hud/Delivery
tap Line0/Box0Order
tap DeliveryOrderHint/Load
expect stock wheat 0
tap DeliveryWindow/Close

# The allowance and the suggestions are renewed while the game runs.
tap Hud/OpenFriends
expect text FriendsWindow/Gifts "3"
skip 1d
expect text FriendsWindow/Gifts "5"
tap Friend2000000001/Gift
expect visible Friend2000000001/GiftSent
# It is a new day early in the morning, though this one was first seen at noon.
skip 20h
expect text FriendsWindow/Gifts "5"
tap Friend2000000001/Gift
expect visible Friend2000000001/GiftSent

# Who was turned down asks anew after a day, whether the game was open or not.
neighbours
tap HelpTab
expect visible Friend2000000002/Help
tap Friend2000000002/Decline
leave

# So does who was helped, and sees the player still in his town.
give wheat 4
tap Hud/Delivery
tap Line0/Box0Order
picture next-crate
tap DeliveryOrderHint/Load
expect achieved 10 2
leave
quit
skip 23h
start
tap Hud/OpenFriends
tap HelpTab
expect no visible Friend2000000002
quit
skip 1h
start
tap Hud/OpenFriends
tap HelpTab
expect visible Friend2000000002/Help
