# A highlighted button is the only thing that can be pressed, and is pressed once, however the player taps.
start level 5
give exactly wheat 10
script '[{"command": "HighlightHudElementCommand", "config": {"names": ["OpenWarehouse"], "pointer": "arrow", "pointerOffset": [0, 1], "dialogId": 1, "phraseIndex": 0, "closeDialog": true}}, {"command": "HighlightUiElementCommand", "config": {"window": "Stock", "names": ["nothing", "wheat"], "pointer": "Finger", "pointerDirection": "LeftUp", "dialogId": 1, "phraseIndex": 1}}, {"command": "HighlightUiElementCommand", "config": {"window": "SellWindow", "names": ["Sell"], "pointer": "Arrow", "pointerDirection": "Left", "pointerOffset": [1, 0], "dialogId": 1, "phraseIndex": 2, "screenQuarter": "up-left"}}]' briefly

# A tap inside the lock changes nothing.
wait for window Tutorial/TutorialArrowTool
tap TutorialFocus/Button briefly
expect shade
wait 1.5s
expect pointer tap
expect no window StockWindow
expect text TutorialCanvas/Phrase key dialog:1:1
picture hud
tap at 640 360
back
expect no pressable Hud/OpenWarehouse
tap pointer
wait for window StockWindow

wait 1.5s
expect no window Tutorial/TutorialArrowTool
picture finger
tap at 20 700
back
expect window StockWindow
follow
wait for window SellWindow
wait 1.5s
expect visible UpLeft/Phrase
picture sell
tap pointer briefly
tap at 545 290 briefly
wait for no tutorial
wait 1s
expect stock wheat 5
expect no shade
expect no window Tutorial/TutorialDialogWindow
leave

# A window that goes under the pointer is opened again. With it go the shade, the phrase and a pointer that was yet to come.
script '[{"command": "OpenWindowCommand", "config": {"Window": "StockWindow"}}, {"command": "HighlightUiElementCommand", "config": {"window": "StockWindow", "names": ["Close"], "pointer": "Arrow", "highliteDelay": 4000, "showFocus": false, "dialogId": 2, "phraseIndex": 0}}]'
wait for pointer tap
wait 1s
expect no shade
tap at 20 20
expect shade
close StockWindow
expect no shade
wait for pointer tap within 4s
expect no shade
follow
wait for no tutorial within 1s
wait 4s
expect no window

# A tutorial that is closed in the middle of a step leaves nothing behind.
script '[{"command": "HighlightHudElementCommand", "config": {"names": ["OpenWarehouse"], "pointer": "Finger", "dialogId": 2, "phraseIndex": 0}}]'
wait for pointer tap
tutorial over
expect no shade
expect no window
tap Hud/OpenWarehouse
expect window StockWindow
