# The lessons of the wheel, the cinema and the prize roulette.
start level 12 with tutorial and offers
leave
manner reading
demolish lucky_shot
place lucky_shot state 1
trigger 16
skip 4h
look at unit lucky_shot
wait 2s
tap unit lucky_shot
tap CompleteBuildingWindow/complete
wait for tutorial Wheel
follow until taught Wheel
expect window FortuneWheelWindow
tap FortuneWheelWindow/Leave

demolish theatre
place theatre state 1
trigger 17
skip 4h
look at unit theatre
wait 2s
tap unit theatre
tap CompleteBuildingWindow/complete
wait for tutorial Cinema
follow until taught Cinema
tap CinemaWindow/Close
expect no window

# That of the roulette promises a free spin, and waits for a board that has one.
open ActionsPrizeRoulette/ActionsWindow
wait for pressable ActionsPrizeRoulette/ActionsWindow/Start
tap ActionsPrizeRoulette/ActionsWindow/Start
leave
trigger 18
open ActionsPrizeRoulette/ActionsWindow
wait 3s
expect no tutorial
leave
open ActionsPrizeRoulette/ActionsWindow ActionToShowOnStart='"4"'
wait for tutorial Roulette
follow until taught Roulette
wait for window RewardChestWindow within 10s
