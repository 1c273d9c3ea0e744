# The last prize of a roulette ends it: its board goes once the prize has been seen, and the other one comes to the front.
start level 12 with offers
give exactly bucks 100 ticket_ambar 0 lucky_coin 0
open ActionsPrizeRoulette/ActionsWindow ActionToShowOnStart='"4"'
wait for pressable ActionsPrizeRoulette/ActionsWindow/Start
tap ActionsPrizeRoulette/ActionsWindow/Start
close ActionsPrizeRoulette/ActionsWindow
leave
open ActionsPrizeRoulette/ActionsWindow ActionToShowOnStart='"4"'
wait for pressable ActionsPrizeRoulette/ActionsWindow/Start
tap ActionsPrizeRoulette/ActionsWindow/Start
close ActionsPrizeRoulette/ActionsWindow
leave
open ActionsPrizeRoulette/ActionsWindow ActionToShowOnStart='"4"'
wait for pressable ActionsPrizeRoulette/ActionsWindow/Start
tap ActionsPrizeRoulette/ActionsWindow/Start
close ActionsPrizeRoulette/ActionsWindow
leave
open ActionsPrizeRoulette/ActionsWindow ActionToShowOnStart='"4"'
wait for pressable ActionsPrizeRoulette/ActionsWindow/Start
tap ActionsPrizeRoulette/ActionsWindow/Start
close ActionsPrizeRoulette/ActionsWindow
leave
open ActionsPrizeRoulette/ActionsWindow ActionToShowOnStart='"4"'
wait for pressable ActionsPrizeRoulette/ActionsWindow/Start
tap ActionsPrizeRoulette/ActionsWindow/Start
close ActionsPrizeRoulette/ActionsWindow
leave
expect stock bucks 59
open ActionsPrizeRoulette/ActionsWindow ActionToShowOnStart='"4"'
wait for pressable ActionsPrizeRoulette/ActionsWindow/Start
tap ActionsPrizeRoulette/ActionsWindow/Start
expect stock bucks 34
expect stock ticket_ambar 1
wait for window RewardChestWindow within 10s
wait for visible RewardChestWindow/Collect within 10s
tap RewardChestWindow/Collect
wait for no window RewardChestWindow
wait for visible ActionsPrizeRoulette/ActionsWindow/Place7 within 5s
expect count ActionsPrizeRoulette/ActionsWindow/Host 0
leave
open ActionsPrizeRoulette/ActionsWindow ActionToShowOnStart='"4"'
wait for visible ActionsPrizeRoulette/ActionsWindow/Place7
expect stock ticket_ambar 1
