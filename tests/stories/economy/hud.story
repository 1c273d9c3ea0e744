# The HUD counts, explains itself, gives way to windows, and shows a counter for as long as icons fly to it.
start level 12
give exactly xp 445 coins 2720
wait 2s
expect text Hud/LevelBar "445/1 540"
expect text Places/Market key hud:place:market
expect text Places/Delivery key hud:place:trucks
picture town
tap Hud/LevelBar
expect text HorizontalTextHint contains "1 095"
picture level_hint
tap Hud/Star
expect window LevelInfoWindow
back
wait for pressable Hud/Citizens
tap Hud/Citizens
expect text HorizontalTextHint contains "143"
picture citizens_hint
back
expect no window
expect no visible HorizontalTextHint
back
expect window ExitGameWindow
back

# The money leads to the bank on all of its length, as its plus does, and also past a hint.
tap Hud/Citizens
expect visible HorizontalTextHint
tap Hud/Coins/Icon
expect window Bank/MainBankWindow
back
tap Hud/Bucks/Amount
expect window Bank/MainBankWindow
back

# What shines beside a window leads on, and back to it.
tap Hud/Places/Delivery
tap Hud/Bucks/Icon
expect window Bank/MainBankWindow
tap Bank/MainBankWindow/Close
tap Hud/Star
expect window LevelInfoWindow
tap LevelInfoWindow/Close
tap DeliveryWindow/Close
tap Hud/OpenShop
tap Hud/Coins/Amount
expect window Bank/MainBankWindow
tap Bank/MainBankWindow/Close
tap ShopWindow/Close
expect no window

# Also beside a small window over another. A tap elsewhere still only closes that.
tap Hud/OpenWarehouse
tap StockWindow/wheat
tap Hud/BuyBucks
expect window Bank/MainBankWindow
tap Bank/MainBankWindow/Close
expect window SellWindow
tap at 20 360
expect no window SellWindow
expect window StockWindow
back

# The warehouse keeps the money in sight, the settings nothing.
tap Hud/OpenWarehouse
wait 1s
expect visible Hud/Coins
expect no visible Hud/LevelBar
expect no visible Hud/OpenWarehouse
back
wait for pressable Hud/Settings within 2s
tap Hud/Settings
wait 1s
expect no visible Hud/Coins

reward pieces coins 500 xp 40
wait 0.9s
expect visible Hud/Coins
wait for visible Hud/LevelBar within 3s
wait 0.5s
expect no visible Hud/Bucks
picture over_a_window
wait for pending 0
wait for no visible Hud/Coins within 2s
back
wait for pressable Hud/OpenWarehouse within 2s
expect text Hud/Coins "3 220"
expect text Hud/LevelBar "485/1 540"

# A counter can be tapped while icons fly to it. Over a window that doesn't ask for it, it is but a picture: the cross
# below it can be tapped, and else nothing.
reward pieces bucks 5
wait 1.2s
tap Hud/Bucks/Amount
expect window Bank/MainBankWindow
back
wait for pending 0
open ProfileWindow
reward pieces bucks 5 coins 100
wait 1.2s
expect no apart Hud/Bucks ProfileWindow/Close
expect no pressable Hud/BuyBucks
tap at 1176 676
expect window ProfileWindow
tap ProfileWindow/Close
expect no window
