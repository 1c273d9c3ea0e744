# A lesson that has chosen what to buy, and where it goes, offers no dragging.
start level 6
script '[
    {"command": "HighlightUiElementCommand", "config": {"window": "ShopContentWindow", "names": ["d_oak"]}},
    {"command": "HighlightUiElementCommand", "config": {"window": "UnitManageWindow", "names": ["Accept"], "showFocus": false}}]'
open ShopContentWindow Category=Decor
wait for pointer
picture shop
expect no visible ShopContentWindow/Advice
follow
wait for pointer
picture place
expect no visible RelocateUnitGrid/UpperLeft
follow
wait for no tutorial

open ShopContentWindow Category=Decor
expect visible ShopContentWindow/Advice
tap ShopContentWindow/d_oak
expect visible RelocateUnitGrid/UpperLeft
