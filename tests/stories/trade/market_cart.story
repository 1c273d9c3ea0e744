# One cart comes and goes, however often the market is put down.
start level 3
look at unit s_market
expect cars of s_market 1
wait for shows s_market crate_full within 2m
wait 0.3s
picture unloading
expect cars of s_market 0
wait for cars of s_market 1 within 5s
wait for shows s_market crate_full within 3m

hold unit s_market for 2s
tap UnitManageWindow/Accept
hold unit s_market for 2s
tap UnitManageWindow/Accept
expect cars of s_market 1
wait 5s
expect cars of s_market 1

# It also comes again after a visit.
command bot
wait 5s
command home
wait for cars of s_market 1 within 20s
