# A lesson that speaks of the bubble above a house takes a tap on the bubble too.
start level 5
wait for wishes >=1
script '[{"command": "HighlightWorldComponent", "config": {"unitId": "h_cottage", "is": "asking", "pointer": "Finger", "spawnOnCloud": false}}]'
wait for pointer tap
wait 1s
picture bubble
tap at 640 495
wait for window CitizenOrderWindow within 3s
