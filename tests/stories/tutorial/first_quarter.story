# A new player reaches level 4 by pressing only what the pointer shows and what quests ask for.
# The stories in long/ play this one again in other manners, so it must hold wherever the game is killed.
start with tutorial
follow until taught Welcome
expect level 2
expect stock wheat 4
expect stock bread 0
expect stock coins +125

follow until taught Cottage
expect population 10
expect quest 1 closed

follow until taught Hens
expect level 3
expect stock egg 3
expect stock chicken_feed 0
expect stock wheat 2
expect stock coins +245
expect stock bucks +4
expect stock xp 2

follow until tutorial TownName step 3
type "Sunnyvale" enter
follow until no tutorial
expect named "Sunnyvale"
wait 1s
picture free
tap QuestInfoWindow/Help
wait 3s
picture help
