# Who is among the best neighbours when the week ends finds the prize at the next start, once.
start level 12
give thank_you_heart 500
wait 2s
tap Hud/OpenFriends
tap GoodNeighbours
wait for window TopRatingWindow
wait 1s
picture table
leave
restart
wait 2s
expect no window

skip 8d
restart
wait for window GiftFromAdminWindow
wait 1s
picture gift
expect text GiftFromAdminWindow key top:prize:thanks
mark
tap GiftFromAdminWindow/Take
leave
expect stored e_neighbours_heart 1
expect stock bucks +10
restart
wait 2s
expect no window
