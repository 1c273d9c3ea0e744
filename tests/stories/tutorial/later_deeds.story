# Whoever follows the lesson of a building has done its first deed. The stories in long/ play this one again in other manners.
player builder
start level 16 with tutorial
leave
give exactly shovel 0
tutorial Mine briefly
follow until no tutorial
expect stock shovel 0
leave

give exactly coins 0 mall_ticket 1
tutorial Mall briefly
follow until no tutorial
expect stock coins 0
expect stock mall_ticket 1
leave

give exactly coins 0
tutorial Port briefly
follow until no tutorial
expect stock coins <100
leave

tutorial TradingPost briefly
follow until no tutorial
expect cart 0 away
leave

demolish lucky_shot
place lucky_shot
give exactly lucky_coin 0
tutorial Wheel briefly
follow until no tutorial
expect stock lucky_coin 0
leave
expect overview
wait for pressable Hud/OpenShop within 3s

player trucker
start level 5 with tutorial
leave
demolish s_delivery
place s_delivery
give exactly wheat 0
tutorial Delivery briefly
follow until no tutorial
expect stock wheat 0
leave

player settler
start level 4 with tutorial
leave
give exactly xp 220
wait for window LevelUpWindow
leave
place h_plum_cottage
give exactly coins 0
tutorial Expanding briefly
follow until no tutorial
expect standing zone 1
leave
