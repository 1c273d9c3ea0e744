# What leads to a new building opens beside the three stories that the player is in.
start level 13 with triggers
quest 14 23 24
reach level 14
leave
look at unit field
tap unit field
drag IGroverWindows/HarvestWindow/Sickle to unit field
leave
picture four
expect quest 43 queued
expect quest 22 open
