# A phrase waits for a tap or goes on by itself; no tap skips one that has not been seen.
start level 3
script '[{"command": "HighlightCenterScreenCommand", "config": {"radius": 160, "dialogId": 1, "phraseIndex": 0, "await": true, "screenQuarter": "down-left"}}, {"command": "HighlightCenterScreenCommand", "config": {"dialogId": 1, "phraseIndex": 1, "await": true, "screenQuarter": "down-right", "showFocus": false}}, {"command": "HighlightCenterScreenCommand", "config": {"dialogId": 1, "phraseIndex": 2, "delay": 3, "screenQuarter": "up-right"}}]' briefly
wait for shade
wait 0.2s
tap at 640 360 briefly
wait 1.5s
expect tutorial step 0
expect visible DownLeft/Continue
picture first
back
tap pointer briefly
wait 0.4s
tap at 640 360 briefly
wait 1.5s
expect tutorial step 1
expect no shade
expect text DownRight/Phrase key dialog:1:2
expect no visible DownLeft/Phrase
picture second
follow
wait 1s
expect no pointer
expect no visible Continue
tap at 640 360
expect tutorial step 2
wait for no tutorial within 2s
wait for no window within 1s

allow "No dialog or phrase found! DialogId: 1. PhraseIndex: 9."
script '[{"command": "HighlightCenterScreenCommand", "config": {"dialogId": 1, "phraseIndex": 9, "await": true}}]'
wait for no tutorial within 1s
expect no window

# The swipe goes with any tap.
open Tutorial/TutorialSwipeFingerTool SwipePoints=[[-250,-80],[250,80]]
picture swipe
tap at 100 100
expect no window
