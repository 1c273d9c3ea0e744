# Steps bring the shop, the market and the depot.
start level 6
script '[
  {"command": "FindUnitInShopCommand", "config": {"unitId": "h_cottage"}},
  {"command": "CloseWindowTutorialCommand", "config": {"window": "ShopWindow", "await": true}},
  {"command": "CheckAndOpenWindow",
   "config": {"Window": "ShopContentWindow", "CustomParams": {"FocusOnUnit": "h_cottage"}, "WaitOpen": true}},
  {"command": "WaitCloseAllWindow"}]'
wait for window ShopWindow
wait for tutorial step 3
wait for pressable ShopContentWindow/h_cottage within 3s
picture shop
leave
wait for taught Story within 1s

# The market, also when it is open already. Its step heeds no exit.
script '[
  {"command": "OpenMarketWindow", "flow": {"success": 9}},
  {"command": "OpenMarketWindow"},
  {"command": "AwaitWindowCloseTutorialCommand", "config": {"Window": "MarketWindow"}}]'
wait for tutorial step 2 within 10s
wait for pressable MarketWindow/Close within 5s
tap MarketWindow/Close
wait for taught Story within 10s
wait for overview

# The truck that a script has set up outlasts the tutorial, and can be sent.
give exactly wheat 3 corn 2
script '[{"command": "SetupPortForHelpTutorialCommand"}, {"command": "SetupPortForHelpTutorialCommand"}]'
wait for taught Story
restart unchanged
look at unit s_delivery
tap unit s_delivery
expect text Line0/Box0Order "x3"
expect sprite Line0/Box0Order wheat
picture truck
tap Line0/Box0Order
tap DeliveryOrderHint/Load
expect stock wheat 0
wait for pressable Line0/Box0Reward within 20s
picture back
tap Line0/Box0Reward
leave

# The store, whose step does not heed its exit either.
player shopper
start level 16
script '[{"command": "OpenMallWindow", "flow": {"success": 9}}, {"command": "TutorialDelayCommand", "config": {"delay": 1000}}]'
wait for tutorial step 1 within 10s
expect window ShoppingCenterWindow
wait for taught Story
tap ShoppingCenterWindow/Close
expect no window
