# The old well is out of reach until the town has grown up to it. Once it is mended, its zone is for sale.
start level 5
look at unit poi_old_well
tap unit poi_old_well
expect window PointOfInterestingTipWindow
wait 1s
picture out_of_reach
tap PointOfInterestingTipWindow/Close

annex -4 0
expect fence -3 0 "west"
look at -15 3
tap cell -15 3
expect window PointOfInterestingWindow
wait 1s
give exactly planks 1 bricks 2
picture needs
give bucks 50
mark
tap PointOfInterestingWindow/Mend
tap BuyItemDialog/BuyAll
wait for pressable RewardChestWindow/Collect
expect standing poi_old_well 0
expect stored poi_old_well_decor 1
picture chest
tap RewardChestWindow/Collect briefly
wait 0.8s
expect apart PointOfInterestingWindow/Title Hud/LevelBar
wait for pressable PointOfInterestingWindow/Good
expect text PointOfInterestingWindow key ut:dsc:poi_old_well_2
picture mended
tap PointOfInterestingWindow/Good
leave
expect stock xp +40
expect fence -3 0 "west sign"
look at -15 3
tap cell -15 3
expect window ExpansionZone/ExpansionZoneWindow
restart
expect standing poi_old_well 0
expect stored poi_old_well_decor 1

# A newer base does not bring the ruin back, nor take the land off the market.
outdate
restart
expect standing poi_old_well 0
expect stored poi_old_well_decor 1
expect fence -3 0 "west sign"
