# A find in a friend's town counts that town; at home the count is the player's again.
start level 3
expect population 23
expect stock citizens >=23
visit bot
expect no visible Hud/OpenWarehouse
give coins 1
expect population >100
picture visit
tap Hud/GoHome
wait for pressable Hud/OpenWarehouse
expect population 23
wait 1s
expect text Hud/Citizens contains "23/"
