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
