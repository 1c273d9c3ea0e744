# A machine takes a portion in several pieces, and a better one counts double. It works like a workshop, without animals.
start level 30
give exactly coins 20000 log 4 sunflower_oil 1 crude_oil 1 iron 1 stone 1 bucks 500 beam 3
demolish p_power_plant
restart
find first p_power_plant
wait 1s
tap ShopContentWindow/p_power_plant
tap UnitManageWindow/Accept
expect stock coins 13500
skip 10h
look at unit p_power_plant
tap unit p_power_plant
tap CompleteBuildingWindow/complete
expect stock beam 0
wait for window PaddockWindow/PowerPlantWindow within 6s
expect text Portions "0/2"
expect text Hint key paddock:load_hint
expect text Feeds/sunflower_oil/Worth "+1"
expect text Feeds/crude_oil/Worth "+2"
expect no visible Generator/Fire
picture idle_power_plant
press Feeds/crude_oil
picture crude_oil
release
mark
drag Feeds/sunflower_oil to DropArea
wait 2s
expect text Portions "1/2"
picture half_full
# The farmer's quest asks for fed animals.
quest 67
listen
drag Feeds/crude_oil to DropArea
expect reported 1 feed_animal CraftPower=p_power_plant Type=Production
wait for visible Slot0/Timer within 4s
wait 2s
expect text Portions "1/2"
expect mission 671 0
expect reminder crafting
expect no reminder feed
expect sound power_plant
expect visible Generator/Fire
picture power_plant
leave

look at unit p_sawmill
tap unit p_sawmill
expect no sound power_plant
expect no sound sawmill
drag Feeds/log to DropArea
wait 2s
expect text Portions "1/2"
drag Feeds/log to DropArea
drag Feeds/log to DropArea
drag Feeds/log to DropArea
wait for visible Slot1/Timer within 6s
expect sound sawmill
picture sawmill
tap Slot0
tap Slot0/SpeedUp
expect stock bucks <+0
tap Slot0
expect stock beam +1
expect stock log -4
leave

# The farmer helps a machine as well.
reward farmer_item 1
wait 3s
look at unit p_oil_derrick
tap unit p_oil_derrick
drag Feeds/stone to DropArea
wait 2s
expect text Portions "1/2"
drag Feeds/iron to DropArea
wait for visible Slot0/Timer within 4s
wait for sound oil_derrick within 2s
picture oil_derrick
restart unchanged
skip 130m
look at unit p_oil_derrick
tap unit p_oil_derrick
expect text Portions "1/2"
tap Slot0
expect stock crude_oil 1
leave
skip 3h
look at unit p_power_plant
tap unit p_power_plant
expect no visible Generator/Fire
tap Slot0
expect stock battery +1
leave

tap Hud/OpenWarehouse
drag StockWindow/Goods by 0 340
drag StockWindow/Goods by 0 340
tap StockWindow/battery
tap SellWindow/Sell
expect stock battery <+1
