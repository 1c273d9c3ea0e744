# An event that the player has seen and not finished never ends without a word: the tower, while its window is open; the
# fair, whose table he has not reached; the quests, while the game is closed; and the challenge. The notice has the picture
# that has stood for the event before.
only bigbuildingevents ratingevents questevents challengeevents
date 2027-02-02T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
tap BigBuilding/ActivateBuildingEventWindow/Go
wait for window BigBuilding/TowerMainBuildingEventWindow
skip 6d
leave
wait for text Hud/Toast key event:over within 10s
picture tower
wait for no visible Hud/Toast within 10s
skip 1d
wait for window ActivateEventRatingWindow
leave
skip 6d
leave
wait for text Hud/Toast key event:over within 10s
picture fair
wait for no visible Hud/Toast within 10s
expect sprite Hud/Announcement sparkles
skip 1d
wait for window QuestEvent/ActivateQuestEventWindow
leave
quit
skip 6d
start
leave
wait for text Hud/Toast key event:over within 10s
expect sprite Hud/Toast sparkles
picture quests
wait for no visible Hud/Toast within 10s
skip 1d
wait for window ActivateEventChallengeWindow
leave
skip 6d
leave
wait for text Hud/Toast key event:over within 10s
picture challenge
restart
leave
wait 10s
expect no visible Hud/Toast

# One that ends during a lesson says so after it.
quit
date 2027-03-30T09:00
start
wait for window BigBuilding/ActivateBuildingEventWindow
leave
tutorial
skip 6d
wait 5s
expect no visible Hud/Toast
tutorial over
wait for window AnnounceEventRatingWindow
leave
wait for text Hud/Toast key event:over within 20s

# Who was away all the time hears nothing of it.
player away
date 2027-02-01T07:00
start level 14 with events
leave
quit
skip 8d
start
leave
wait 10s
expect no visible Hud/Toast
