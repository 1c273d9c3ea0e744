# A fair and the season pass begin in the same moment, and each has a lesson. One waits for the other, also when the
# game is started anew in between.
only ratingevents challengeevents trailpass
date 2027-01-12T09:00
start level 12 with tutorial and events
wait for window ActivateEventRatingWindow
tap ActivateEventRatingWindow/Go
wait for tutorial Fair
wait 2s
restart
follow until no tutorial
expect taught Fair
wait for tutorial TuppetpassTutorial
follow until no tutorial
expect taught TuppetpassTutorial
leave

# The window of a challenge opens a moment after its announcement has closed, and is not shaded by the lesson either.
player second
date 2027-01-30T09:00
start level 12 with tutorial and events
wait for window ActivateEventChallengeWindow
tap ActivateEventChallengeWindow/Go
wait for window HarvestChallengeEventWindow
tap HarvestChallengeEventWindow/Go
follow until taught TuppetpassTutorial
leave

# Who has come to the season by himself is taught there. If the game ends after he has taken the reward, the lesson has
# nothing more to show him: the season only announces itself.
player third
date 2027-01-25T09:00
start level 12 with tutorial and events
wait for window AnnounceEventChallengeWindow
leave
tap Hud/TrailPass
wait for tutorial TuppetpassTutorial
follow 2
kill
start
wait for pressable BattlePass/Valley/BattlePassMainAnnounceWindow/More
tap BattlePass/Valley/BattlePassMainAnnounceWindow/More
wait for window BattlePass/Valley/BattlePassWindow
wait 2s
expect no tutorial
expect window BattlePass/Valley/BattlePassWindow
