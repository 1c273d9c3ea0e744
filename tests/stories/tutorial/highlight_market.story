# A sale at the market by following the pointer alone.
start
give wheat 3
script '[{"command": "HighlightWorldComponent", "config": {"unitId": "s_market"}}, {"command": "HighlightUiElementCommand", "config": {"window": "MarketWindow", "names": ["Customer 0"], "pointer": "Arrow", "pointerOffset": [0, 1]}}, {"command": "HighlightUiElementCommand", "config": {"window": "MarketWindow", "names": ["Sell"], "pointer": "Finger", "pointerDirection": "LeftUp", "dialogId": 1, "phraseIndex": 2, "closeDialog": true}}, {"command": "HighlightUiElementCommand", "config": {"window": "MarketWindow", "names": ["Close"]}}]'
follow 2
wait 1.5s
picture market
follow until no tutorial
expect stock wheat -3
wait for stock coins >+0 within 3s
wait for no window within 2s
