# A lesson keeps its own view when the clock tower's event begins. The site is shown after it, together with the builder.
start level 12
tutorial
look at -57 9
happen big_building_event_started
wait 3s
expect no visible unit s_event_site
teach ends
wait 3s
expect visible unit s_event_site
