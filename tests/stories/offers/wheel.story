# The prize wheel: with a ticket or a bought one, each spin pays once, whatever happens while it turns.
start level 12
give exactly lucky_coin 1 bucks 200 coins 0
place lucky_shot
expect cloud lucky_shot#last
tap unit lucky_shot#last
wait for pressable FortuneWheelWindow/Play
wait 1s
picture wheel
tap FortuneWheelWindow/Where
picture tickets
tap FortuneWheelWindow/Sources/Close
expect no visible FortuneWheelWindow/Sources
mark
tap FortuneWheelWindow/Play
expect stock lucky_coin -1
expect no pressable FortuneWheelWindow/Play
wait 2s
picture wheel_spinning
expect stock thread +1
wait for window RewardMaterialWindow within 10s
picture wheel_prize
wait for no window RewardMaterialWindow within 10s
expect stock thread +1
expect no cloud lucky_shot#last

# Without a ticket, the dialog sells one.
wait for pressable FortuneWheelWindow/Play within 5s
expect sprite FortuneWheelWindow/Play button_cream
picture no_ticket
mark
tap FortuneWheelWindow/Play
tap BuyItemDialog/BuyAll
wait 1s
expect stock bucks -5
expect no pressable FortuneWheelWindow/Play

# Closed: the prize shows at once.
tap FortuneWheelWindow/Leave
expect window RewardMaterialWindow
wait for no window within 10s
expect stock lucky_coin +0
picture closed

# Killed as it begins to turn.
give lucky_coin 2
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

# A new level comes while it turns.
tap unit lucky_shot#last
wait for pressable FortuneWheelWindow/Play
wait 1s
picture before_level
mark
tap FortuneWheelWindow/Play
reach level 13
leave
expect stock lucky_coin -1
picture after_level

# The plus beside the clovers sells packs of them.
tap unit lucky_shot#last
wait for pressable FortuneWheelWindow/Play
mark
tap FortuneWheelWindow/BuyItemPack
wait for pressable BuyItemPackWindow/Pack/Buy
picture clovers
tap BuyItemPackWindow/Pack/Buy
wait for stock lucky_coin +1
expect stock bucks -5
