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

# Nor does the second tap leave the field that the first has opened.
quest 2
tutorial TownName
follow
wait for window CityNameWindow
wait for pointer
wait 1s
tap pointer twice after 0.12s
type "Hilltop" enter
follow until taught TownName
expect named "Hilltop"

# And whoever taps away impatiently has taken his prize.
reward chest case 1 coins 50
wait for visible RewardChestWindow within 10s
tap at 640 172 12 times every 0.3s
expect no window RewardChestWindow
