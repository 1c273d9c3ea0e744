# An advert doubles a chest. One that fails or is cut short leaves the buttons alive.
start level 8
adverts fail
reward chest case 5 doubling coins 100 d_oak 1
wait 1s
tap RewardChestWindow/Skip
picture offer
tap RewardChestWindow/Double
expect stock coins +100
adverts work
wait 2s
tap RewardChestWindow/Double
tap Advert/Close
expect stock coins +100
tap RewardChestWindow/Double
wait for visible Advert/Collect
tap Advert/Collect
wait for no window
wait for pending 0
expect stock coins +200
expect stored d_oak 2
