# Pigs want a potato for each truffle. Fish want two loaves, so their bar is seen partly full.
start level 24
give exactly coins 9000 potato 5 bread 2 bucks 500
demolish p_pigfarm
restart
find first p_pigfarm
wait 1s
picture shop
tap ShopContentWindow/p_pigfarm
tap UnitManageWindow/Accept
expect stock coins 6400
skip 7h
look at unit p_pigfarm
tap unit p_pigfarm
wait for sound pig within 4s
wait for window PaddockWindow/FarmPigWindow within 4s
expect no visible PaddockWindow/FarmPigWindow/Portions
expect text PaddockWindow/FarmPigWindow/Hint key paddock:drag_hint
picture hungry_pigs
mark
drag Feeds/potato to DropArea
wait for visible Slot0/Timer within 4s
expect stock potato -1
picture pigs
skip 90m
wait for sound pig within 2s
wait for visible Slot0/Check
tap Slot0
expect stock truffle +1
leave

look at unit p_fishfarm
tap unit p_fishfarm
expect sound fish
drag Feeds/bread to DropArea
wait 2s
expect text PaddockWindow/FarmFishWindow/Portions "1/2"
expect no visible Slot0/Timer
picture one_loaf
restart unchanged
look at unit p_fishfarm
tap unit p_fishfarm
expect text PaddockWindow/FarmFishWindow/Portions "1/2"
drag Feeds/bread to DropArea
wait for visible Slot0/Timer within 4s
wait for sound fish_farm within 2s
picture fish
tap Slot0
tap Slot0/SpeedUp
expect stock bucks <+0
tap Slot0
expect stock fish +1
leave

# What they gave can be sold.
tap Hud/OpenWarehouse
tap StockWindow/truffle
tap SellWindow/Sell
expect stock truffle <+1
expect stock coins >+0
