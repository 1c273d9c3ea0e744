# What was earned and not collected is paid when the day turns: once, whether the game runs then or not.
start level 7
tasks 1 4 5
count field_gathered wheat 20
count field_gathered corn 20
wait 1s
expect visible Hud/DailyTasks/Alert
mark
skip 12h
wait for window RewardMaterialTitleWindow
wait 1s
picture paid_at_midnight
expect no visible Hud/DailyTasks/Alert
tap RewardMaterialTitleWindow/Take
wait 3s
expect stock coins +80
expect streak 0
restart unchanged
expect no window

# The last task of a day completes it, though none was collected, and the fifth such day brings the week's prize.
player second
start level 8
give exactly bucks 0 lucky_coin 0
tasks 1 4 5
count field_gathered wheat 20
count market_order_sell 5
count citizen_order_sell 2
skip 1d
wait for window RewardMaterialTitleWindow
leave
expect streak 1
tasks 1 4 5
count field_gathered wheat 20
count market_order_sell 5
count citizen_order_sell 2
skip 1d
wait for window RewardMaterialTitleWindow
leave
expect stock lucky_coin 1
tasks 1 4 5
count field_gathered wheat 20
count market_order_sell 5
count citizen_order_sell 2
skip 1d
wait for window RewardMaterialTitleWindow
leave
tasks 1 4 5
count field_gathered wheat 20
count market_order_sell 5
count citizen_order_sell 2
skip 1d
wait for window RewardMaterialTitleWindow
leave
expect streak 4
tasks 1 4 5
count field_gathered wheat 20
count market_order_sell 5
count citizen_order_sell 2
quit
skip 1d
start
wait for window RewardMaterialTitleWindow
wait 1s
picture week
kill
start
expect no window
expect stock bucks 13
expect streak 0
restart unchanged
