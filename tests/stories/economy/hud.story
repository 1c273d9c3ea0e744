# The HUD gives way to windows, counts, explains itself, and follows the player on a visit.
start level 12
give coins 4200 bucks 37 xp 120
wait 2s
picture town
tap Hud/Experience
picture level_hint
tap Hud/Citizens
expect visible HorizontalTextHint
picture citizens_hint
tap Hud/OpenWarehouse
picture under_warehouse
leave
visit bot
picture visit
