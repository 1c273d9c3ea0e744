# Rewards that a window presents.
start level 5
reward material bread 7 qv_boost_mall_2 1 d_oak 1
expect stock bread +7
wait 0.6s
picture rising
wait for pressable RewardMaterialWindow/Collect
wait 0.3s
expect text RewardMaterialWindow/bread "x7"
picture first
tap RewardMaterialWindow/Collect
expect text RewardMaterialWindow/qv_boost_mall_2 contains "-20"
picture second
tap RewardMaterialWindow/Collect
picture unit
tap RewardMaterialWindow/Collect
expect no window
wait for pending 0
expect stock bread +7
expect stored d_oak 1

# Skipping collects the first; the back key gives the rest.
mark
reward material coins 12 egg 2 coins 3
wait 0.4s
tap RewardMaterialWindow/Skip
expect pressable RewardMaterialWindow/Collect
back
wait for pending 0
expect stock coins +15
expect stock egg +2

mark
reward material automatic egg 1 wheat 2
wait for window RewardMaterialWindow
wait for no window within 6s
wait for pending 0
expect stock wheat +2

mark
reward titled reward:title coins 10 wheat 2 coins 5 bucks 3 d_oak 1 egg 4 saw 1
wait 2.2s
expect text RewardMaterialTitleWindow/coins "x15"
picture titled
tap RewardMaterialTitleWindow/Take
wait for pending 0
expect stock coins +15
expect stock saw +1
expect stored d_oak 2

# A long reward stays on the screen.
reward titled reward:title coins 9 bucks 3 xp 2 d_oak 5 wheat 2 egg 4 saw 1 axe 1 bread 1 cookie 2 milk 2 corn 3 planks 1 nails 2 bricks 2 gold 1
wait 5s
expect visible RewardMaterialTitleWindow/bucks
expect visible RewardMaterialTitleWindow/gold
picture long
