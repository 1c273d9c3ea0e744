# A find in a friend's town does not count that town's citizens as the player's.
start level 3
expect population 23
expect stock citizens >=23
visit bot
expect no visible Hud/OpenWarehouse
give coins 1
expect population 23
picture visit
tap Hud/GoHome
wait for pressable Hud/OpenWarehouse
expect population 23
wait 1s
expect text Hud/Citizens contains "23/"

# A house counts once it is unpacked; until then its people are only coming.
place h_cottage state 0
give coins 1
expect population 23
expect population coming >0
wait 1.5s
picture coming
skip 1d
look at unit h_cottage#last
wait 2s
tap unit h_cottage#last
wait for population >23 within 10s
expect population coming 0
