# Feed is stored until it makes a whole portion, and stored feed starts a basket as soon as one is free.
start level 3
record '{"Id": "p_coop", "X": -30, "Y": -3, "State": 1, "BehaviourData": {"1": {"FeedAnimals": {"Feed": 2, "NeedFeed": 2, "Slots": [{"State": 2}, {"State": 0}]}}}}'
restart
give chicken_feed 3
look at unit p_coop#last
tap unit p_coop#last
tap Slot0
wait for visible Slot0/Timer within 4s
expect stock egg +1
drag Feeds/chicken_feed to DropArea
wait 3s
expect no visible Slot1/Timer
drag Feeds/chicken_feed to DropArea
wait for visible Slot1/Timer within 4s
expect stock chicken_feed -2
expect reminder feed
