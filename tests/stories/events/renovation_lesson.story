# The first renovation of all is explained, as soon as its first step can be paid: also to a player who was above its
# level long before. The lesson leaves him the choice of the look, and lets him go after one step.
only renovationevents
date 2027-03-08T09:00
start level 14 with tutorial and events
leave
give exactly renovation_points 29 bread 20
tap Hud/Renovation
wait for window DialogWindow within 20s
leave
market order 0 bread 1 pays coins 5
tap Hud/Places/Market
tap MarketWindow/Sell
leave
expect stock renovation_points >29
tap Hud/Renovation
wait for tutorial Renovation
wait for pointer tap within 20s
wait 1s
expect no visible General/Close
picture lesson
follow 1
wait for pointer drag
wait 1s
picture drag
follow 1
wait for pointer tap
expect no visible Choice/Cancel
# The arrows cover nothing of what is chosen from.
expect apart TutorialCanvas/Arrow Choice/Title
expect apart TutorialCanvas/Arrow#2 Choice/Item1/Icon
expect apart TutorialCanvas/Arrow#3 Choice/Item2/Icon
expect apart TutorialCanvas/Arrow#3 Choice/Item3/Icon
picture choose
tap TutorialCanvas/Choice#2
follow until no tutorial
expect taught Renovation
expect renovated 1
expect visible Renovation/RoomRenovationWindow/Look2
expect stock renovation_points <30
picture taught
back
wait for no window Renovation/RoomRenovationWindow

# Two fingers, of which the lesson and the room heard only one, zoom the town again.
leave
pinch 8
pinch 8
expect camera size below 5
pinch 0.1
pinch 0.1
expect camera size above 9
tap Hud/Renovation
wait for pressable General/Close within 20s
expect no tutorial

# It can be left at any time: what has been done stays done, and the next start goes on from there.
player ann
start level 14 with tutorial and events
leave
give exactly renovation_points 60
tap Hud/Renovation
wait for tutorial Renovation
follow killing until no tutorial
expect renovated 1
expect stock renovation_points 30
leave
wait for no window

# When the event is over, so is its lesson.
player late
date 2027-03-29T07:30
start level 14 with tutorial and events
leave
give exactly renovation_points 60
tap Hud/Renovation
wait for tutorial Renovation
wait for pointer tap within 20s
skip 1h
wait for no tutorial within 5s
leave

# Who has renovated before needs no lesson.
player cleo
date 2027-03-08T09:00
start level 14 with tutorial and events
leave
renovate till 2
give exactly renovation_points 60
tap Hud/Renovation
wait for pressable General/Close within 20s
expect no tutorial

# In an earlier version the notice board told of the captains' club before the tea house was announced. The lesson leads to
# the tea house, as the club has yet to begin. A lost connection is answered above the tool that it shows.
player dora
amend renovationevents/2/required_event 0
only renovationevents
date 2027-02-28T09:00
start level 14 with tutorial and events
leave
open EventNewsWindow
tap EventNewsWindow/Tell#2
wait for window AnnounceRenovationWindow2
leave
quit
amend renovationevents/2/required_event 1
skip 8d
start
leave
give exactly renovation_points 60
tap Hud/Renovation
tap Renovation/RenovationsListWindow/Enter
wait for tutorial Renovation
follow 1
wait for pointer drag
server silent 1
give coins 5
wait for pressable NoConnectionWindow/Retry within 2m
expect no pointer
server back
leave
expect taught Renovation
expect renovated 1
