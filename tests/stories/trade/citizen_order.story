# A citizen's order is met, one runs out, one is refused, and one is an advert.
start level 3
look at unit m_post_office
tap unit m_post_office
expect cloud m_post_office citizens_max_amount
look at unit h_cottage
tap unit h_cottage
expect cloud h_cottage citizens
picture citizens
wait for wishes 1 within 12s
wait 1s
picture wish
tap wish
wait 0.6s
picture order
tap CitizenOrderWindow/Sell briefly
expect text CitizenOrderWindow/Sell key market:sell
tap at 870 170 briefly
kill
start
expect stock egg -2
expect stock coins +30
expect achieved 7 1
wait 11s
wait for wishes 0 within 1s

# The next one is still there after a restart, a visit and a change of mind about the houses, until its time is up.
skip 11m
wait for wishes 1 within 2s
restart unchanged
wait 11s
visit bot
visit home
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/Living
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
tap TemporaryStorageStockWindow/Cancel
tap MessageWindow/Green
wait for no window
wait for wishes 1 within 3s
mark
give exactly bread 0
tap wish
wait 0.6s
expect text Required/Count "0/1"
picture lacking
tap CitizenOrderWindow/Sell
expect window BuyItemDialog

# Its time runs out while the missing goods are for sale, so they are sold no longer.
skip 2h
expect text DefaultFlyText key citizenorderwindow:too_late
picture too_late
wait for no window within 3s
expect wishes 0
expect stock bread +0
expect stock coins +0

skip 11m
wait for wishes 1 within 2s
tap wish
tap CitizenOrderWindow/Search
wait for no window CitizenOrderWindow within 3s
wait 3s
leave
tap wish
tap CitizenOrderWindow/Reject
wait for wishes 0 within 1s
expect stock coins +0

skip 11m
wait for wishes 1 within 2s
wish advert
tap wish
wait 0.6s
picture advert
tap CitizenOrderWindow/Watch
wait for wishes 0 within 1s
wait for visible Advert/Collect
tap Advert/Collect
wait for window RewardChestWindow within 5s
leave

# The next one runs out while the game is closed, and somebody else asks soon after the start.
skip 11m
wait for wishes 1 within 2s
quit
skip 12h
start
wait for wishes 1 within 12s

# With more to do, two ask on a short visit, and can still be served in the morning.
reach level 15
leave
skip 5m
wait for wishes 2 within 3s
quit
skip 9h
start
wait 12s
expect wishes >=2
