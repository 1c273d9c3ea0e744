# The lesson of the first season is saved before its window opens. After a kill nothing is left of it; it begins anew, and
# finds its window.
only trailpass
date 2027-01-04T12:00
start level 12 with tutorial and events
wait for tutorial TuppetpassTutorial
kill
start with events
restart unchanged
quit
start with tutorial and events
wait for tutorial TuppetpassTutorial
wait for pointer
follow until no tutorial
expect window BattlePass/Valley/BattlePassWindow
expect taught TuppetpassTutorial

# One that has its window already leaves the state as it is.
player second
date 2027-01-04T12:00
start level 12 with tutorial and events
wait for tutorial TuppetpassTutorial step 3
restart unchanged
