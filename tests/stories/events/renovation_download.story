# The room needs content that does not come: the clouds part again over the town, and later the room opens.
only renovationevents
date 2027-03-08T09:00
start level 12 with events
leave
renovate needing music
withhold music
leave
allow "was not downloaded"
allow "The renovation's content did not load"
downloads cut
tap Hud/Renovation
wait for window MessageWindow within 120s
wait for no window TransitionWindows/CurtainCloudsWindow
picture stuck
leave
wait for visible Hud/Renovation
downloads work
tap Hud/Renovation
wait for window DialogWindow
quit

# Whoever turns back behind the clouds is told nothing, and is greeted once he comes in.
player hasty
date 2027-03-08T09:00
start level 12 with events
leave
tap Hud/Renovation briefly
wait for window Renovation/RoomRenovationWindow
back
wait 5s
expect no window
expect visible Hud/OpenWarehouse
tap Hud/Renovation
wait for window DialogWindow
