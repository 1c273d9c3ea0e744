# A crate is loaded through its hint. Then the hand leads along the rewards, and nothing else answers.
start level 6
give wheat 9 egg 9 bread 9
script '[{"command": "HighlightWorldComponent", "config": {"unitId": "s_delivery"}}, {"command": "HighlightUiElementCommand", "config": {"window": "DeliveryWindow", "names": ["Box0Order"], "pointer": "Finger", "pointerDirection": "LeftUp"}}, {"command": "HighlightHintElementCommand", "config": {"hint": "DeliveryOrderHint", "names": ["Load"], "waitOpen": true, "pointer": "Arrow", "pointerDirection": "Left", "pointerOffset": [1, 0]}}]'
follow 2
wait 1.5s
picture hint
tap at 20 20
back
follow
expect stock wheat <+0
expect no tutorial
expect no visible DeliveryOrderHint
tap Line0/Box1Order
tap DeliveryOrderHint/Load
tap Line0/Box2Order
tap DeliveryOrderHint/Load
wait 8s
leave
skip 1d
restart

script '[{"command": "HighlightWorldComponent", "config": {"unitId": "s_delivery"}}, {"command": "ClickMultipleUITargetsCommand", "config": {"workTool": "TapTool", "window": "DeliveryWindow", "targets": ["Box0Reward", "Box1Reward", "Box2Reward"]}}]'
follow 2
wait 1s
picture rewards
tap at 20 20
back
expect no pressable Line0/Box2Reward
expect tutorial step 1
follow 2
expect no tutorial
expect no shade
