# The advert bell comes, waits and goes; a watched advert gives its item, and one that was not brings the bell back.
start level 12 with offers
expect no visible AdsBell/Bell
wait for visible AdsBell/Bell within 4m
picture bell
wait for no visible AdsBell/Bell
skip 25m
wait for visible AdsBell/Bell

# Closed early, and not shown at all.
mark
tap AdsBell/Bell
tap Advert/Close
expect no visible AdsBell/Bell
skip 25m
wait for visible AdsBell/Bell
adverts fail
tap AdsBell/Bell
adverts work
skip 25m
wait for visible AdsBell/Bell

tap AdsBell/Bell
wait for visible Advert/Collect
tap Advert/Collect
wait for window RewardChestWindow
picture bell_prize
leave

# The pause ends during a visit: the bell waits at home.
visit bot
skip 25m
wait 2s
tap Hud/GoHome
wait for town home
wait for pressable AdsBell/Bell within 10s

# One whose time runs out during a visit has gone by then.
visit bot
wait 60s
visit home
expect no visible AdsBell/Bell
skip 26m
wait for pressable AdsBell/Bell within 10s
