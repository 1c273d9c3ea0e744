# What friends did on a day when the clock was wrong: once it is right, nobody waits for that day to come.
date 2027-01-05T12:00
start level 12
tap Hud/OpenFriends
tap FindTab
tap Friend2000000001/Ask
skip 2m
neighbours
expect friends 1
quit
date 2029-01-04T12:00
start
wait 2s
leave
tap Hud/OpenFriends
tap FriendsTab
tap Friend2000000001/Gift
tap FindTab
tap Friend2000000002/Ask
tap FriendsWindow/Close
quit
date 2027-01-06T12:00
start
wait 2s
leave
neighbours
expect friends 2
tap Hud/OpenFriends
tap FriendsTab
tap Friend2000000001/Gift

# The built-in friend asks for the day's crate again, and the free digs are there again.
player second
date 2029-01-04T12:00
start level 12
deck empty empty empty
wait 11s
expect friends calling 1
give delivery_ticket 3
visit bot
look at unit h_cottage
hold unit h_cottage for 3s
expect text Hud/FreeDigs contains "2/3"
look at unit s_delivery
tap unit s_delivery
tap Line0/Box0Order
tap DeliveryOrderHint/UseTicket
expect friends calling 0
visit home
quit
date 2027-01-05T12:00
start
wait 11s
expect friends calling 1
visit bot
expect text Hud/FreeDigs contains "3/3"

# A clock that stands before 1970 does not keep the game from starting.
player third
date 1969-06-01T12:00
start level 12
wait 3s
leave

# The week's table of good neighbours keeps its hearts, whatever has been earned on that day.
player fourth
date 2027-01-05T12:00
start level 12
give thank_you_heart 50
wait 2s
quit
date 2029-01-04T12:00
start
give thank_you_heart 4
wait 2s
quit
date 2027-01-06T12:00
start
wait 2s
leave
tap Hud/OpenFriends
tap GoodNeighbours
wait for window TopRatingWindow
expect text Self/Points "50"
