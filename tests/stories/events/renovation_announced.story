# The captains' club comes once the tea house is finished. Until then the notice board tells of the tea house alone, before
# its run, during it, and after one in which it was not finished.
only renovationevents
date 2027-02-28T09:00
start level 14 with events
open EventNewsWindow
expect text EventNewsWindow key event:title:tea_house
expect no text EventNewsWindow key event:title:captains_club
picture before
leave
skip 8d
wait for visible Hud/Renovation
open EventNewsWindow
expect no text EventNewsWindow key event:title:captains_club
leave
skip 21d
wait for no visible Hud/Renovation
leave
open EventNewsWindow
expect text EventNewsWindow key event:title:tea_house
expect no text EventNewsWindow key event:title:captains_club
picture unfinished
leave

# In the next run it is finished, and the club follows at once. From then on the board tells of that alone.
skip 62d
wait for window AnnounceRenovationWindow1
leave
expect count Hud/Announcement 1
skip 1d
leave
renovate till 6
give exactly renovation_points 150
tap Hud/Renovation
wait for pressable Step6/Button
tap Step6/Button
wait 1s
drag Step6/teapot to Step6/Circle
wait 1s
tap Choice/Select
wait for stored e_tea_house 1
leave
open EventNewsWindow
expect text EventNewsWindow key event:title:captains_club
picture finished
leave
skip 21d
leave
open EventNewsWindow
expect text EventNewsWindow key event:title:captains_club
expect no text EventNewsWindow key event:title:tea_house
leave

# An earlier version told of the club as well. In its towns, too, one icon counts down, and not two equal ones.
player earlier
amend renovationevents/2/required_event 0
only renovationevents
date 2027-02-28T09:00
start level 14 with events
leave
open EventNewsWindow
tap EventNewsWindow/Tell#2
wait for window AnnounceRenovationWindow2
leave
quit
amend renovationevents/2/required_event 1
skip 7d
start
wait for window AnnounceRenovationWindow1
leave
expect count Hud/Announcement 1
picture one_icon

# Nobody waits for a tea house that comes only years later.
player late
withdraw events 20 events 36 events 52 events 68 events 84 events 100 events 116 events 132 events 148 events 164 events 180
  events 196
only renovationevents
date 2027-02-28T09:00
start level 14 with events
leave
open EventNewsWindow
expect text EventNewsWindow key event:title:captains_club
leave
skip 7d
wait for window AnnounceRenovationWindow2
leave
expect count Hud/Announcement 1
