# Helping friends earns hearts, which count in the week's table.
start level 12
give thank_you_heart 4
wait 2s
expect stock thank_you_heart 0
tap Hud/OpenFriends
picture friends
tap GoodNeighbours
wait for window TopRatingWindow
wait 1s
expect text Self/Points "4"
picture table

# The own row stays in sight, wherever the list is.
flick TopRatingWindow/Table by 0 -900
wait 2s
expect visible Self
picture below

# Only the first ten win banknotes, and their heading says so to those below.
expect text RewardCategoryPlace:4 key top:prize:3
tap RewardCategoryPlace:1/Reward
picture prize
flick TopRatingWindow/Table by 0 900
wait 2s
expect visible Self
picture above

# It follows what is earned meanwhile.
give thank_you_heart 100
wait 1.6s
picture rising
wait 6s
expect text Self/Points "104"
picture risen
tap TopRatingWindow/Close

# What the server has counted is taken once.
lose Tops/AddPoints
give thank_you_heart 4
wait 1s
server away
wait 40s
server back
wait 3s
give wheat 1
wait 3s
expect stock thank_you_heart 0
tap GoodNeighbours
wait for window TopRatingWindow
expect text Self/Points "108"
tap TopRatingWindow/Close

# The same, and the game ends.
lose Tops/AddPoints
give thank_you_heart 4
wait 1s
server away
kill
server back
start
wait 3s
give wheat 1
wait 3s
expect stock thank_you_heart 0
tap Hud/OpenFriends
tap GoodNeighbours
wait for window TopRatingWindow
expect text Self/Points "112"

# A crash right after the server has counted brings no heart back.
tap TopRatingWindow/Close
server away
give thank_you_heart 5
server back
kill
start
expect stock thank_you_heart 5
give thank_you_heart 4
wait 2s
expect stock thank_you_heart 0
crash
start
expect stock thank_you_heart 0

# The first hearts of a new week count once as well, in a game that stayed open over its change.
give thank_you_heart 10
wait 2s
skip 7d
lose Tops/AddPoints
give thank_you_heart 4
wait 1s
server away
wait 40s
server back
wait 3s
give wheat 1
wait 5s
expect stock thank_you_heart 0
tap Hud/OpenFriends
tap GoodNeighbours
wait for window TopRatingWindow
expect text Self/Points "4"
leave

# The next week begins without points. While the server does not answer, nothing is known of it.
tap Hud/OpenFriends
skip 8d
server late 60s
tap GoodNeighbours
wait for window MessageWindow within 35s
tap MessageWindow/Green
server back
tap GoodNeighbours
wait for window TopRatingWindow
expect no visible Self
picture new-week

# The table closes with its week.
leave
tap Hud/OpenFriends
tap GoodNeighbours
wait for window TopRatingWindow
skip 7d
wait 2s
expect no window TopRatingWindow
