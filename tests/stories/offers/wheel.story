# The lucky wheel: with a ticket, with a bought one, and however the spin is interrupted, each spin pays once.
start level 12
give exactly lucky_coin 4 bucks 200
place lucky_shot
tap unit lucky_shot#last
wait for pressable FortuneWheelWindow/Play
wait 1s
picture wheel
mark
tap FortuneWheelWindow/Play
expect stock lucky_coin -1
expect no pressable FortuneWheelWindow/Play
wait 2s
picture wheel_spinning
wait for window RewardMaterialWindow within 10s
picture wheel_prize
wait for no window RewardMaterialWindow within 10s
wait for pressable FortuneWheelWindow/Play within 5s

# Closed: the prize shows at once.
mark
tap FortuneWheelWindow/Play
tap FortuneWheelWindow/Close
expect window RewardMaterialWindow
wait for no window within 10s
expect stock lucky_coin -1

# Killed.
tap unit lucky_shot#last
wait for pressable FortuneWheelWindow/Play
wait 1s
picture before_kill
mark
tap FortuneWheelWindow/Play briefly
kill
start
expect stock lucky_coin -1
picture after_kill

# Without a ticket, the dialog sells one.
give exactly lucky_coin 0
tap unit lucky_shot#last
wait for pressable FortuneWheelWindow/Play
picture no_tickets
mark
tap FortuneWheelWindow/Play
wait for window BuyItemDialog
picture buying
