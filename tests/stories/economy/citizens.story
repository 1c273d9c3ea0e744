# A find in a friend's town counts that town; at home the count is the player's again.
start level 3
expect citizens 5
expect stock citizens >=5
visit bot
expect no visible Hud/OpenWarehouse
give coins 1
expect citizens >100
picture visit
tap Hud/GoHome
wait for pressable Hud/OpenWarehouse
expect citizens 5
wait 1s
expect text Hud/Citizens contains "5/"
