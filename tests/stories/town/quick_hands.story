# Quick hands miss nothing: the second of two taps chooses no page of the shop that the first has opened over its button.
start level 5
tap Hud/OpenShop twice
expect window ShopWindow
expect no window ShopContentWindow
leave

# A tip can be read by those who only tap.
look at unit c_bakery
tap unit c_bakery
tap Recipes/bread
expect text Bubble key item:ttl:bread
picture recipe
wait 2s
expect no visible Bubble
tap CraftWithStorageWindow/Close

# So can the words of whoever speaks up just where one was about to tap.
dialog 5
back briefly
tap DialogWindow/TapArea
expect window DialogWindow
picture words
tap DialogWindow/TapArea
expect no window
