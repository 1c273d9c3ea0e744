# A gift to all players, whose id is of the day on which the week ends, leaves the prize to the best neighbours.
start level 12
give thank_you_heart 500
wait 2s
handout '[{"id": 2027011150, "gift": "3:bucks"}]'
skip 6d18h
restart
wait for window GiftFromAdminWindow
tap GiftFromAdminWindow/Take
leave
skip 3h
restart
wait for window GiftFromAdminWindow
expect text GiftFromAdminWindow key top:prize:thanks
tap GiftFromAdminWindow/Take
leave
expect stored e_neighbours_heart 1
restart
wait 2s
expect no window
