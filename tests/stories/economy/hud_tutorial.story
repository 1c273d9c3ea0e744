# The tutorial has the screen to itself: no HUD, no toasts and no help buttons. Counters still show for a reward.
start level 8
tutorial
happen new_market_order
wait 1s
expect no visible Hud/Coins
expect no visible Hud/OpenWarehouse
expect no visible Hud/Toast
show Samples/HudIcons
expect visible Icons/Market
expect no visible Icons/Help
hide

open StockWindow
wait 1s
expect no visible Hud/Coins
close StockWindow
wait 1s
expect no visible Hud/OpenWarehouse
reward coins 50
wait for visible Hud/Coins within 3s
wait for pending 0
wait for no visible Hud/Coins within 2s

tutorial over
wait for pressable Hud/OpenWarehouse within 2s
expect no visible Hud/Toast
