# The market, the shop and the depot can be led through by their targets alone.
start
give wheat 3
script '[{"command": "HighlightWorldComponent", "config": {"unitId": "s_market"}}, {"command": "HighlightUiElementCommand", "config": {"window": "MarketWindow", "names": ["Customer 0"], "pointer": "Arrow", "pointerOffset": [0, 1]}}, {"command": "HighlightUiElementCommand", "config": {"window": "MarketWindow", "names": ["Sell"], "pointer": "Finger", "pointerDirection": "LeftUp", "dialogId": 1, "phraseIndex": 2, "closeDialog": true}}, {"command": "HighlightUiElementCommand", "config": {"window": "MarketWindow", "names": ["Close"]}}]'
follow 2
wait 1.5s
picture market
follow until no tutorial
expect stock wheat +0
wait for stock coins >+0 within 3s
wait for no window within 2s

script '[{"command": "HighlightHudElementCommand", "config": {"names": ["OpenShop"], "pointer": "Arrow", "pointerOffset": [0, 1]}}, {"command": "HighlightUiElementCommand", "config": {"window": "ShopWindow", "names": ["Living"], "pointer": "Arrow", "pointerOffset": [0, 1]}}, {"command": "HighlightUiElementCommand", "config": {"window": "ShopContentWindow", "names": ["h_cottage"], "pointer": "Finger", "pointerDirection": "LeftUp"}}, {"command": "HighlightUiElementCommand", "config": {"window": "UnitManageWindow", "names": ["Accept"], "pointer": "Arrow", "pointerOffset": [0, 1]}}]'
follow 2
wait 2s
picture shop
follow
wait 2s
picture placing
follow until no tutorial
wait 1s
expect unit h_cottage#2 not lifted

player driver
start level 6
give wheat 9 egg 9 bread 9
script '[{"command": "HighlightWorldComponent", "config": {"unitId": "s_delivery"}}, {"command": "ClickMultipleUITargetsCommand", "config": {"workTool": "TapTool", "window": "DeliveryWindow", "targets": ["Box0Order", "Box1Order", "Box2Order"]}}]'
follow 2
expect stock wheat -4
wait 1s
picture crates
tap at 20 20
back
expect tutorial step 1
follow 2
expect no tutorial
expect no shade
expect stock bread <+0
