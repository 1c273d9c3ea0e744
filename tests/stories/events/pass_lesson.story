# The first season is introduced: to its window, the treasure at the end, the first reward and the tasks.
only trailpass
date 2027-01-04T12:00
start level 12 with tutorial and events
wait for tutorial TuppetpassTutorial
wait for pointer
picture announce
follow
wait for pointer
wait 1s
picture treasure
follow
mark
wait for pointer tap
wait 1s
picture reward
follow
wait for stock coins +140
wait for pointer tap
wait 1s
picture tasks
follow until no tutorial
expect window BattlePass/Valley/BattlePassWindow
tap Close
kill
start
expect no tutorial
expect no window

# The season ends during its lesson, and the player is free at once.
player late
date 2027-01-04T12:00
start level 12 with tutorial and events
wait for tutorial TuppetpassTutorial
follow
wait for pointer
skip 60d
wait 2s
expect no tutorial
