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
