# The notice board tells what is on, and leads there.
only challengeevents bigbuildingevents ratingevents questevents
date 2027-01-25T09:00
screen 2560 1440
start level 12 with events
wait for window AnnounceEventChallengeWindow
tap AnnounceEventChallengeWindow/Go
tap unit s_news_board
wait for window EventNewsWindow
picture board

# A card that unrolls moves into the middle, on large screens as well.
tap EventNewsWindow/Card3/Arrow
wait 2s
expect centred EventNewsWindow/Card3 EventNewsWindow/Board
tap EventNewsWindow/Close
tap unit s_news_board
tap EventNewsWindow/Card1/Arrow
wait 2s
picture unrolled
tap EventNewsWindow/Card1/Tell
wait for window AnnounceEventChallengeWindow
expect no window EventNewsWindow

# An event that runs opens from its card.
leave
skip 1d
leave
tap unit s_news_board
wait for window EventNewsWindow
tap EventNewsWindow/Go
wait for window HarvestChallengeEventWindow
