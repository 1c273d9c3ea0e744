# The server goes away in the fair's lesson, which needs it. Once it is back, the lesson points at the fair again.
only ratingevents
date 2027-01-12T09:00
start level 12 with tutorial and events
wait for window ActivateEventRatingWindow
tap ActivateEventRatingWindow/Go
wait for tutorial Fair
wait for pointer
wait 1s
server away
follow
wait for pressable MessageWindow/Green
wait 30s
server back
wait for pressable NoConnectionWindow/Retry
tap NoConnectionWindow/Retry
wait for pressable MessageWindow/Green
tap MessageWindow/Green
wait for pointer
follow until no tutorial
expect taught Fair
