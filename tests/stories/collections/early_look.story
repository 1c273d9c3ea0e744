# The museum gives a look for the toy workshop, and says when that one opens.
start level 12
place museum
give toy_kite 1 toy_teddy 1 toy_dice 1 toy_yo_yo 1 toy_puzzle 1
look at unit museum#last
tap unit museum#last
flick MuseumWindow/Collection#2 by 0 400
wait 2s
expect text LevelOfReward contains "20"
picture look
tap MuseumWindow/Collect
wait for pressable RewardChestWindow/Collect within 10s
leave
