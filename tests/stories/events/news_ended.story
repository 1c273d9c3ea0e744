# The notice board takes down an event that ends while the player looks at it.
only challengeevents questevents
date 2027-02-01T07:55
start level 12 with events
leave
tap unit s_news_board
wait for window EventNewsWindow
picture last_minutes
expect pressable EventNewsWindow/Card1/Go
tap EventNewsWindow/Card1/Arrow
wait 2s
skip 6m
wait 1s
picture over
expect no visible EventNewsWindow/Card1
expect visible EventNewsWindow/Card2
