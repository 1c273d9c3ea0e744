# The buttons and icons that wait for their features, put over the HUD.
start level 8
show Samples/HudIcons
wait 0.2s
expect visible Icons/Market
expect no visible Icons/Port

alert NewUnit Living h_cottage
expect visible Icons/OpenShop/Alert
picture badge
alert over NewUnit
expect no visible Icons/OpenShop/Alert

tap Icons/Help
expect window Help/HelpWindow
leave
reward xp 1 renovation_points 120
wait 1s
expect no visible Icons/Help
wait for text Icons/RenovationPoints "120/120"
expect visible Icons/RenovationPoints/Full
wait for pressable Icons/Help within 3s

# A short cut is a tap on its building.
player ann
start level 20
show '{ "use": "Hud/Icons/Mine", "name": "ShortCut", "MineIconHudController": { "_unitID": "s_laboratory" } }'
tap ShortCut
wait for window Boosters/BoostersWindow within 3s
leave
show Hud/Buttons/BuyItemPack
tap BuyItemPack
expect window BuyItemPackWindow

# It shows the player what he finishes there.
player builder
start level 12
reach level 13
leave
give planks 10 bricks 10 glass 10
skip 3h
look at unit s_port size 8
tap Hud/Mine
wait 1s
tap CompleteBuildingWindow/complete
expect visible unit mine

# The short cuts stay at their places when new levels bring more of them.
player ben
start level 5
tap at 998 58
expect window MarketWindow
leave
reach level 13
leave
expect visible Hud/Places/Mine
tap at 998 58
expect window MarketWindow
leave
tap at 907 58
expect window DeliveryWindow
