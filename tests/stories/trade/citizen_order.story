# A citizen's order is met, one runs out, one is refused, and one is an advert.
start level 3
look at unit h_cottage
tap unit h_cottage
expect cloud h_cottage citizens
picture citizens
wait for wishes 1 within 12s
wait 1s
picture wish
tap cloud h_cottage
wait 0.6s
picture order
tap CitizenOrderWindow/Sell briefly
tap at 870 178 briefly
kill
start
expect stock bread -1
expect stock coins +15
wait 11s
expect wishes 0

# The next one is still there after a restart and a visit, until its time is up.
skip 11m
wait for wishes 1 within 2s
restart unchanged
wait 11s
visit bot
visit home
look at unit h_cottage
mark
give egg -5 bucks 20
tap unit h_cottage
wait 0.6s
expect text Required/Count "0/2"
picture lacking
tap CitizenOrderWindow/Sell
expect window BuyItemDialog
back
give egg 5
skip 2h
wait 1s
tap CitizenOrderWindow/Sell
expect no window
expect wishes 0
expect stock egg +0
expect stock coins +0
expect no cloud h_cottage

skip 11m
wait for wishes 1 within 2s
tap unit h_cottage
tap CitizenOrderWindow/Reject
expect wishes 0
expect stock coins +0

skip 11m
wait for wishes 1 within 2s
wish advert
tap unit h_cottage
wait 0.6s
picture advert
tap CitizenOrderWindow/Watch
expect wishes 0
wait 20s
tap Advert/Close
wait for window RewardChestWindow within 5s
