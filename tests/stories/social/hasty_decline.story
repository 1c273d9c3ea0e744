# A hasty second tap does not turn down the next friend's call.
start level 6
tap Hud/OpenFriends
tap FindTab
tap Friend2000000001/Ask
tap Friend2000000002/Ask
tap Friend2000000003/Ask
skip 1m
neighbours
expect friends 3
tap FriendsWindow/Close
skip 12m
neighbours
tap Hud/OpenFriends
tap HelpTab
wait 1s
picture calls
tap Friend2000000001/Decline twice
picture after
expect visible Friend2000000002
