# A lesson that speaks of the bubble above a house takes a tap on the bubble too.
screen 1280 720
seed 2
start level 5
wait for wishes >=1
script '[{"command": "HighlightWorldComponent", "config": {"unitId": "h_cottage", "is": "asking", "pointer": "Finger", "spawnOnCloud": false}}]'
wait for pointer tap
wait 1s
picture bubble
tap at 640 495
wait for window CitizenOrderWindow within 3s
leave

# An arrow stands on the bubble and does not hide it.
script '[{"command": "HighlightWorldComponent", "config": {"unitId": "h_cottage", "is": "asking"}}]'
wait for pointer tap
wait 1s
picture arrow
expect apart UnitArrowPointer/Picture UnitOrderCloud/Portrait
tutorial over

# Unless the script says how high it stands.
script '[{"command": "HighlightWorldComponent", "config": {"unitId": "h_cottage", "is": "asking", "offset": [0, 0]}}]'
wait for pointer tap
wait 1s
picture offset
expect no apart UnitArrowPointer/Picture UnitOrderCloud/Portrait
