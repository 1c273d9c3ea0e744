# The market has three cycles of two adverts a day, however often the game is started.
date 2027-01-04T01:00
start
advert
wait 8s
tap Advert/Collect
kill
start
expect no advert
skip 15m
expect advert
advert
wait 8s
tap Advert/Collect

skip 241m
expect advert
advert
wait 8s
tap Advert/Collect
skip 15m
expect advert
advert
wait 8s
tap Advert/Collect

skip 241m
expect advert
advert
wait 8s
tap Advert/Collect
skip 15m
expect advert
advert
wait 8s
tap Advert/Collect
expect stock coins +60

kill
skip 241m
start
expect no advert

# The next day begins while the game is closed, and a restart does not bring yesterday's counters back.
kill
skip 12h
start
expect advert
restart
expect advert

# Pauses that were saved while the clock was ten hours ahead are over once it is right.
player second
date 2027-01-04T18:00
start
advert
wait 8s
tap Advert/Collect
quit
date 2027-01-04T08:00
start
expect advert
quit
date 2027-01-04T18:20
start
advert
wait 8s
tap Advert/Collect
expect no advert
quit
date 2027-01-04T08:00
start
expect advert
