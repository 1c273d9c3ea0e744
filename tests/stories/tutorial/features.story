# Steps bring the shop, the market, the depot and whole dialogs.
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
