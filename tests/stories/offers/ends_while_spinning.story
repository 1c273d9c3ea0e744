# A roulette ends while its light walks: what was paid for is won, and the window closes after the prize.
date 2027-01-10T07:59
start level 12 with offers
give exactly bucks 20 lucky_coin 0
open ActionsPrizeRoulette/ActionsWindow
wait for pressable ActionsPrizeRoulette/ActionsWindow/Start
tap ActionsPrizeRoulette/ActionsWindow/Start
close ActionsPrizeRoulette/ActionsWindow
leave
open ActionsPrizeRoulette/ActionsWindow
wait for pressable ActionsPrizeRoulette/ActionsWindow/Start
tap ActionsPrizeRoulette/ActionsWindow/Start briefly
skip 2m
wait 1s
picture ended_in_spin
expect window ActionsPrizeRoulette/ActionsWindow
expect stock bucks 16
wait for visible RewardChestWindow/Collect within 10s
picture prize_of_ended
tap RewardChestWindow/Collect
wait for no window within 5s
expect stock bucks 16
expect stock lucky_coin 1
expect no visible Hud/DiscoIcon
restart
expect stock lucky_coin 1
