# A fair and the season pass begin in the same moment, and each has a lesson. One waits for the other.
only ratingevents trailpass
date 2027-01-12T09:00
start level 12 with tutorial and events
wait for window ActivateEventRatingWindow
tap ActivateEventRatingWindow/Go
wait for tutorial Fair
follow until no tutorial
expect taught Fair
expect taught TuppetpassTutorial
leave
