# A lesson that the player's own window brings comes again with the next opening when the game was killed in it, until it
# has been played to its end.
start level 20 with tutorial
leave
trigger 21
look at unit s_river_station
tap unit s_river_station
wait for tutorial RiverGame within 10s
wait for pointer
kill
start
wait 3s
expect no tutorial
look at unit s_river_station
tap unit s_river_station
wait for tutorial RiverGame within 10s
follow until taught RiverGame
leave
look at unit s_river_station
tap unit s_river_station
wait for window Minigame2048/Minigame2048Window within 10s
wait 4s
expect no tutorial
leave

trigger 40
look at unit s_city_hall
tap unit s_city_hall
wait for tutorial Profile
wait for pointer
kill
start
wait 3s
expect no tutorial
look at unit s_city_hall
tap unit s_city_hall
wait for tutorial Profile
follow until taught Profile
leave

trigger 400
visit bot
wait for tutorial FirstVisit
wait for pointer
kill
start
wait 3s
expect no tutorial
visit bot
wait for tutorial FirstVisit
follow until taught FirstVisit
leave

player gambler
start level 12 with tutorial and offers
leave
trigger 18
tap Hud/DiscoIcon
wait for tutorial Roulette
wait for pointer
kill
start
leave
tap Hud/DiscoIcon
wait for tutorial Roulette
follow until taught Roulette
leave

# The season's is also found by who was away at its beginning.
player latecomer
only trailpass
date 2027-01-04T12:00
start level 12 with tutorial and events
wait for tutorial TuppetpassTutorial
follow
wait for pointer
kill
start
wait 3s
expect no tutorial
tap Hud/TrailPass
wait for tutorial TuppetpassTutorial
wait for pointer
wait 1s
picture season
follow until taught TuppetpassTutorial
leave
