# A lesson about a citizen's wish passes over one who only invites to an advert.
start level 5
wait for wishes 1
wish advert
script '[{"command": "HighlightWorldComponent", "config": {"unitId": "h_cottage", "is": "asking"}}]'
wait 1s
expect no pointer
