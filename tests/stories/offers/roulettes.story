# Prize roulettes: the first spin is free, the others cost bucks, and each wins the next prize of the balance once.
start level 12 with offers
give exactly bucks 30 lucky_coin 0
open ActionsPrizeRoulette/ActionsWindow
wait for pressable ActionsPrizeRoulette/ActionsWindow/Start
picture disco
mark
tap ActionsPrizeRoulette/ActionsWindow/Start
wait 1s
picture disco_dancing
wait for window RewardChestWindow within 10s
leave
expect stock coins +200
open ActionsPrizeRoulette/ActionsWindow
tap ActionsPrizeRoulette/ActionsWindow/Next
wait 2s
picture cabinet
tap ActionsPrizeRoulette/ActionsWindow/Start
wait 1s
picture cabinet_lit
