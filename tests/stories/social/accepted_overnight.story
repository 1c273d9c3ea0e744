# Who has accepted while the player was away is told at the next start, and once.
start level 6
wait 11s
tap Hud/OpenFriends
tap FindTab
tap Friend2000000001/Ask
tap FriendsWindow/Close
expect text Hud/OpenFriends/Alert "1"
kill
skip 2m
start
wait 5s
expect friends 1
expect text Hud/OpenFriends/Alert "2"
picture told
restart
wait 5s
expect text Hud/OpenFriends/Alert "2"
tap Hud/OpenFriends
tap FriendsWindow/Close
expect text Hud/OpenFriends/Alert "1"
restart
wait 5s
expect text Hud/OpenFriends/Alert "1"
