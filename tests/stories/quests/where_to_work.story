# A mission about work leads to where some can be done, and not to the shop: to a ripe field, or else to a free one.
start level 12
stow field
quest 30
tap Hud/Quest#1
tap QuestInfoWindow/Help#1
wait for window IGroverWindows/HarvestWindow within 3s
wait 1s
picture ripe

player ann
start
quest 30
tap unit field
drag IGroverWindows/HarvestWindow/Sickle to cell -39 3 to cell -38 3 to cell -37 3
tap unit field
drag IGroverWindows/PlantWindow/wheat to unit field
leave
tap Hud/Quest#1
tap QuestInfoWindow/Help#1
wait for window IGroverWindows/PlantWindow within 3s
wait 1s
picture free

# Of two coops, the one with eggs.
player bea
start level 12
quest 31
give chicken_feed 1
look at unit p_coop#2
tap unit p_coop#2
drag Feeds/chicken_feed to DropArea
leave
skip 2h
mark
tap Hud/Quest#1
tap QuestInfoWindow/Help#1
wait for window PaddockWindow/FarmChickenWindow within 3s
wait 1s
picture eggs
tap Slot0
wait 2s
expect stock egg >+0
