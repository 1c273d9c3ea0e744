# Whoever unpacks the depot and goes to a friend at once is taught at home. Until then the friend's depot is his to use.
start level 6 with tutorial
leave
wait 11s
demolish s_delivery
place s_delivery at -34 9 state 1
trigger 2
trigger 400
skip 1h
look at unit s_delivery
tap unit s_delivery briefly
tap Hud/OpenFriends
tap HelpTab
tap Friend0/Visit
wait for pressable Hud/GoHome within 20s
look at unit s_delivery
tap unit s_delivery
wait 3s
picture friends-depot
tap DeliveryWindow/Close
expect tutorial Delivery
tap Hud/GoHome
wait for town home within 20s
listen
follow until taught Delivery
leave

# What the visit itself had brought is told at the next, and does not begin at home.
wait 2s
expect reported 0 tutorial_opened ID=FirstVisit
visit bot
wait for tutorial FirstVisit
follow until taught FirstVisit
expect town bot

# Three wait. The first loses its cause meanwhile, and the season takes its own back as the town is entered.
player ann
only trailpass
date 2027-01-04T12:00
start level 12 with tutorial and events
follow until taught TuppetpassTutorial
leave
tap Hud/OpenFriends
tutorial Delivery
tutorial TuppetpassTutorial
tutorial Citizen
tap Friend0/Visit
wait for pressable Hud/GoHome within 20s
tutorial over
wait 3s
expect tutorial TuppetpassTutorial
tap Hud/GoHome
wait for tutorial Citizen step 0 within 20s
expect town home
follow until taught Citizen
leave
