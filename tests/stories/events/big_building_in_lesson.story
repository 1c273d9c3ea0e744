# The builder of the first clock tower waits for a lesson, and begins anew after a kill. The site is shown as he ends.
start level 12 with triggers
trigger 36
tutorial
look at -57 9
happen big_building_event_started
wait 3s
expect no visible unit s_event_site
teach ends
wait for window DialogWindow
kill
start
wait for window DialogWindow
look at -57 9
expect no visible unit s_event_site
tap DialogWindow/Skip
wait 2s
expect visible unit s_event_site
