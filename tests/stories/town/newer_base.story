# A newer base brings the old well, whose instance id the player has used for an oak. The next one does not bring it again.
start
expect standing d_oak 4
outdate without poi_old_well
restart
expect standing poi_old_well 1
expect standing d_oak 5
outdate
restart
expect standing poi_old_well 1
expect standing poi_old_boat 1
expect standing d_oak 5

# It may come to land that is just being cleared, and is mended there once that is open.
player second
start level 12
demolish poi_old_well
annex -4 0
restart
give territory_ticket 1 planks 2 bricks 2
look at -15 3
tap cell -15 3
tap Ticket
outdate
restart
expect standing poi_old_well 1
skip 3h
look at -15 3
tap cloud zone
wait for standing zone 0
tap unit poi_old_well
tap PointOfInterestingWindow/Mend
leave
expect standing poi_old_well 0
expect stored poi_old_well_decor 1
