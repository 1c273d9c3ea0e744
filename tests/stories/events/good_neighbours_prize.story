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

# Whoever has two of these hearts gets one sum in place of a third.
place e_neighbours_heart
give thank_you_heart 500
wait 2s
skip 7d
restart
wait for window GiftFromAdminWindow
wait 1s
expect count GiftFromAdminWindow/Rewards/Icon 1
expect text GiftFromAdminWindow/Rewards "20"
mark
tap GiftFromAdminWindow/Take
leave
expect stock bucks +20
