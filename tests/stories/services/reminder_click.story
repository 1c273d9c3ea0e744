# A click on a reminder brings the camera to the building of which it tells.
start level 7
place h_cottage at -45 7 state 0
expect reminder build
look at unit s_port size 5
expect no visible unit h_cottage#last
heed build
expect visible unit h_cottage#last
expect pressable unit h_cottage#last
picture site

# One that tells of no building leaves the view alone.
look at unit s_port size 5
remind 31 in 2h
heed friends
expect no visible unit h_cottage#last

# One that comes while the game is closed starts it, and then does the same.
place h_cottage at -26 -6 state 0
quit
heed build
start
expect camera x above -30
expect pressable unit h_cottage#last
expect analytics Transitio_by_notification 6
restart
expect no camera x above -30
expect analytics Transitio_by_notification 6
