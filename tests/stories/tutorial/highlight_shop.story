# A house is bought and placed by following the pointer alone.
start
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
