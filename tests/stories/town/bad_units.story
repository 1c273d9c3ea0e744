# A saved unit that the game cannot make sense of keeps nobody out of the town, and its record is kept.
start
record '{"Id": "zeppelin", "X": -30, "Y": 0, "BehaviourData": {"0": {"Flight": {"Height": 9}}}}'
record '{"Id": "h_villa", "X": -30, "Y": -3, "State": 1, "BehaviourData": {"1": {"View": {"ViewKey": [1]}}}}'
record '{"Id": "d_fountain", "X": 2147483647, "Y": 0, "State": -3}'
allow "zeppelin"
allow '"h_villa" did not load'
allow "Error set state -3 for unit d_fountain"
restart
expect unit s_city_hall
expect standing field 6
expect unit h_villa at -30 -3
expect visible unit h_villa
picture loaded

# Nor does a push of other changes lose them.
place d_bench
restart
expect record '{"Id": "zeppelin", "BehaviourData": {"0": {"Flight": {"Height": 9}}}}'
expect record '{"Id": "h_villa", "BehaviourData": {"1": {"View": {"ViewKey": [1]}}}}'
expect record '{"Id": "d_fountain", "X": 2147483647, "State": -3}'
