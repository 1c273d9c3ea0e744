# The season begins for a player who has a window open. The lesson waits until that is closed.
only trailpass
date 2027-01-04T12:00
start level 7 with tutorial and events
leave
tap Hud/OpenWarehouse
reach level 8
wait 2s
expect no tutorial
tap StockWindow/Close
wait for tutorial TuppetpassTutorial
follow until no tutorial
expect taught TuppetpassTutorial
