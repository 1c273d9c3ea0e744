# The lessons of the shore, the museum and the river game.
start level 12 with tutorial
leave
manner reading
chest free
trigger 19
happen level_up
wait for tutorial Chest
follow until taught Chest
leave

demolish museum
place museum state 1
trigger 20
skip 4h
look at unit museum
wait 2s
tap unit museum
tap CompleteBuildingWindow/complete
wait for tutorial Museum
follow until taught Museum
leave

# Who goes in before the lesson begins sees its gift come, also where a reward further down is ready.
player eager
start level 12 with tutorial
leave
demolish museum
place museum state 1
trigger 20
give attic_clock 1 attic_doll 1 attic_teapot 1 attic_mirror 1 attic_camera 1
skip 4h
look at unit museum
wait 2s
tap unit museum
tap CompleteBuildingWindow/complete briefly
wait 0.9s
tap unit museum
wait for tutorial Museum
wait 1s
expect visible MuseumWindow/Collection/Piece1
follow until taught Museum
leave

player ann
start level 20 with tutorial
leave
trigger 21
look at unit s_river_station
tap unit s_river_station
wait for tutorial RiverGame
follow until taught RiverGame
leave
