# What an event pays for a deed is promised no longer than it is paid.
only challengeevents ratingevents
date 2026-12-07T07:00
start level 16 with events
leave
look at unit field#4
tap unit field#4
expect visible IGroverWindows/PlantWindow/harvest_medal
skip 1h1m
wait 1s
expect no visible IGroverWindows/PlantWindow/harvest_medal
quit

player farmer
date 2027-01-04T07:00
start level 16 with events
leave
look at unit p_coop
tap unit p_coop
expect visible Points1
skip 1h1m
wait 1s
expect no visible Points1
quit

player trader
date 2026-12-21T07:00
start level 16 with events
leave
tap Places/Market
wait 1s
expect visible MarketWindow/fair_ribbon
skip 1h1m
wait 1s
expect no visible MarketWindow/fair_ribbon
quit

player sailor
date 2026-12-21T07:00
start level 16 with events
leave
tap Places/Port
wait 1s
tap Line0/Box0/Crate
expect visible Line0/Box0/fair_ribbon
skip 1h1m
wait 1s
expect no visible Line0/Box0/fair_ribbon
quit

player carter
date 2026-12-21T07:00
start level 16 with events
leave
tap Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
wait 1s
tap TradingPostLocation/Alabama
wait 0.5s
expect visible TradingPost/OrderViewWindow/Goods/fair_ribbon
skip 1h1m
wait 1s
expect no visible TradingPost/OrderViewWindow/Goods/fair_ribbon
