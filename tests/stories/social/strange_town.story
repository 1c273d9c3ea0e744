# Another player can save anything. Their name still fits its card, and their town can be visited and left.
player ann
start level 8
rename "ЩЩЩЩЩЩЩЩЩЩЩЩЩЩЩЩЩЩЩЩ"
record '{ "Id": "no_such", "X": 1, "LocationId": "Main" }'
record '{ "Id": "field", "X": 2147483647, "Y": -2147483648, "LocationId": "Main", "State": 99 }'
record '{ "Id": "s_delivery", "X": -30, "Y": 0, "LocationId": "Main", "State": 1, "BehaviourData": { "1": { "Delivery":
  { "ActorsData": [{ "State": 77, "OrderData": { "Required": [{ "Key": "zz", "Value": -4 }], "State": [9, 9] } }] } } } }'
player first
start level 6
inventory
tap Hud/OpenFriends
tap FindTab
allow no_such
tap Friend1/Visit
wait for pressable Hud/GoHome
tap Hud/GoHome
wait for town home
expect belongings unmoved
