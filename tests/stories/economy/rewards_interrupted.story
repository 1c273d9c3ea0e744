# Whatever comes between a reward and its landing, it is given once and leaves no window stuck.
start level 8

# Another window hides it for longer than its show takes.
reward material automatic egg 1
wait 1s
open LevelInfoWindow hiding CurrentLevel=8
wait 6s
close LevelInfoWindow
wait for no window within 3s
reward chest coins 20 bucks 1 wheat 1 egg 2 bread 3 axe 4 saw 5 cookie 6
wait 1s
open LevelInfoWindow hiding CurrentLevel=8
wait 5s
close LevelInfoWindow
tap RewardChestWindow/Collect
wait for pending 0
expect stock egg +3

# The chest is hidden when its advert ends, and has nothing left to offer.
mark
reward chest doubling coins 100
wait 1s
tap RewardChestWindow/Skip
tap RewardChestWindow/Double
open LevelInfoWindow hiding CurrentLevel=8
wait for visible Advert/Collect
tap Advert/Collect
close LevelInfoWindow
wait 2s
expect no window
wait for pending 0
expect stock coins +200

# A visit.
mark
reward coins 100 egg 3 d_oak 1
reward chest coins 12 bread 2 d_oak 1
wait 0.3s
visit bot
leave
reward coins 5 egg 1
visit home
wait for pending 0
expect stock coins +117
expect stock egg +4
expect stored d_oak 2

# A crash, with a chest that has been left open for a while.
mark
reward chest coins 12 d_oak 1
wait 15s
crash
start
expect pending 0
expect stock coins +12
expect stored d_oak 3
