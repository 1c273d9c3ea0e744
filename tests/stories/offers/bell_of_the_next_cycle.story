# Five adverts are all that one half of a day has, also for whoever starts the game again in between. The bell comes back
# with the next ones, in the same run of the game.
start level 12 with offers
skip 26m
wait for pressable AdsBell/Bell within 4m
tap AdsBell/Bell
wait for visible Advert/Collect
tap Advert/Collect
wait for pressable RewardChestWindow/Collect
leave
skip 26m
wait for pressable AdsBell/Bell within 4m
tap AdsBell/Bell
wait for visible Advert/Collect
tap Advert/Collect
wait for pressable RewardChestWindow/Collect
leave
restart
skip 26m
wait for pressable AdsBell/Bell within 4m
tap AdsBell/Bell
wait for visible Advert/Collect
tap Advert/Collect
wait for pressable RewardChestWindow/Collect
leave
skip 26m
wait for pressable AdsBell/Bell within 4m
tap AdsBell/Bell
wait for visible Advert/Collect
tap Advert/Collect
wait for pressable RewardChestWindow/Collect
leave
skip 26m
wait for pressable AdsBell/Bell within 4m
tap AdsBell/Bell
wait for visible Advert/Collect
tap Advert/Collect
wait for pressable RewardChestWindow/Collect
leave
skip 30m
wait 5s
expect no visible AdsBell/Bell
skip 12h
wait for visible AdsBell/Bell within 1m

# A new day has its own, also where the phone has kept the game in the background overnight.
player sleeper
amend configs/adsconfigs/data/adsBell/Cap 1
date 2027-01-04T22:00
start level 12 with offers
skip 26m
wait for pressable AdsBell/Bell within 4m
tap AdsBell/Bell
wait for visible Advert/Collect
tap Advert/Collect
wait for pressable RewardChestWindow/Collect
leave
skip 26m
wait 5s
expect no visible AdsBell/Bell
pause 9h
wait for visible AdsBell/Bell within 1m
