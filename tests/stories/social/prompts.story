# The two questions come at their levels until they are answered, and joining pays once.
settings '{ "FacebookGroupUrl": "https://example.org/group" }'
start level 8
prompts
reach level 9
wait for pressable EvaluateGameWindow/Dislike
wait 1s
picture rate
expect visible EvaluateGameWindow/Star5
tap EvaluateGameWindow/Dislike briefly
wait 0.5s
picture rate_closing
wait for no window

reach level 12
picture join
tap JoinToGroupWindow/Skip
expect stock bucks +0

reach level 16
wait for pressable EvaluateGameWindow/Like
tap EvaluateGameWindow/Like
picture review
tap StoreReview/Star5
wait for no window
reach level 24
expect no window

reach level 20
expect no window EvaluateGameWindow
tap JoinToGroupWindow/Join briefly
kill
start
expect stock bucks +5
reach level 20
expect no window
open JoinToGroupWindow
tap JoinToGroupWindow/Join
leave
expect stock bucks +5

# Without a page, nobody is asked to join.
player second
settings '{}'
start level 11
prompts
reach level 12
wait 3s
expect no window

# Several levels at once: the questions wait behind the windows of the later ones, and then come one after the other.
player third
settings '{ "FacebookGroupUrl": "https://example.org/group" }'
start level 8
prompts
give exactly xp 6000
wait for pressable LevelUpWindow/Take
tap LevelUpWindow/Take briefly
wait for text LevelUpWindow/Number "10"
wait 6s
tap LevelUpWindow/Take
wait for text LevelUpWindow/Number "11"
tap LevelUpWindow/Take
wait for text LevelUpWindow/Number "12"
wait 6s
tap LevelUpWindow/Take
wait for pressable EvaluateGameWindow/Dislike within 12s
tap EvaluateGameWindow/Dislike
wait for window JoinToGroupWindow within 12s
