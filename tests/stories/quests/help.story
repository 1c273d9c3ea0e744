# A mission's button leads to where it is done: to a workshop, to the shop, to land for sale.
start level 7
quest 7 10 3
tap Hud/Quest#1
tap QuestInfoWindow/Help#2
wait for no window QuestInfoWindow within 3s
wait for camera resting
wait 1s
picture workshop
leave

tap Hud/Quest#1
picture land_card
tap QuestInfoWindow/Help#1
wait for no window QuestInfoWindow within 3s
wait for window within 5s
wait 1s
picture land
leave

tap Hud/Quest#2
tap QuestInfoWindow/Help#1
wait for window ShopContentWindow within 5s

# A citizen's mission leads to one who waits, or says that one will come.
player ann
start level 7
quest 19
tap Hud/Quest#1
tap QuestInfoWindow/Help#2
expect text DefaultFlyText key citizenorderwindow:nobody_asks
expect window QuestInfoWindow
picture nobody
leave
wait for wishes 1 within 20s
tap Hud/Quest#1
tap QuestInfoWindow/Help#2
wait for window CitizenOrderWindow within 5s
wait 1s
tap CitizenOrderWindow/Required
picture citizen

# What a fed machine makes is found there, by a mission's button and by the magnifier beside a missing good.
player miller
start level 30
quest 72
tap Hud/Quest#1
tap QuestInfoWindow/Help#2
wait for window PaddockWindow/SawmillWindow within 5s
leave
give exactly beam 0
place p_power_plant state 0
skip 10h
look at unit p_power_plant#last
tap unit p_power_plant#last
picture missing
tap CompleteBuildingWindow/Search
wait for window PaddockWindow/SawmillWindow within 5s

# Of two citizens who ask, it leads to the one whose goods are there.
player clara
start level 25
quest 66
skip 1h
wait 15s
skip 1h
wait 15s
expect wishes 2
give exactly bread 0
tap Hud/Quest#1
tap QuestInfoWindow/Help#1
wait for window CitizenOrderWindow within 5s
mark
tap CitizenOrderWindow/Sell
expect stock coins >+0
