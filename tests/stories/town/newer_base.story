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
