# Feed is stored until it makes a whole portion, and stored feed starts a basket as soon as one is free.
start level 24
record '{"Id": "p_fishfarm", "X": -30, "Y": -3, "State": 1, "BehaviourData": {"1": {"FeedAnimals": {"Feed": 2, "NeedFeed": 2, "Slots": [{"State": 2}, {"State": 2}, {"State": 2}]}}}}'
record '{"Id": "p_pigfarm", "X": -28, "Y": -3, "State": 1, "BehaviourData": {"1": {"FeedAnimals": {"Feed": 2, "NeedFeed": 3, "Slots": [{"State": 0}, {"State": 0}, {"State": 0}]}}}}'
restart
give bread 3 potato 1
look at unit p_fishfarm#last
tap unit p_fishfarm#last
tap Slot0
wait for visible Slot0/Timer within 4s
expect stock fish +1
tap Slot1
drag Feeds/bread to DropArea
wait 3s
expect no visible Slot1/Timer
drag Feeds/bread to DropArea
wait for visible Slot1/Timer within 4s
expect stock bread -2
expect reminder feed
leave

# Pigs once took three potatoes for a truffle, and what such a farm has stored is not lost.
look at unit p_pigfarm#last
tap unit p_pigfarm#last
wait for visible Slot1/Timer within 4s
drag Feeds/potato to DropArea
wait for visible Slot2/Timer within 4s
expect stock potato -1
