# A friend's help is told by name, and the depot's badge stays until the crate is taken in. For the one crate that the player
# could fill himself there is a badge, too, unless friends have been asked.
start level 6

# Without a friend nobody fills a crate, which its hint says.
tap unit s_delivery
tap Line0/Box0Order
tap DeliveryOrderHint/AskForHelp
tap Line0/Box0Order
expect text DeliveryOrderHint/WhyNotAsk key delivery:make_friends
picture nobody
leave
player popular
start level 6
tap Hud/OpenFriends
tap FindTab
tap Friend2000000001/Ask
tap FriendsWindow/Close
skip 1m
neighbours
expect friends 1
give exactly wheat 4 egg 0 bread 0 corn 0 carrot 0
expect visible Hud/Delivery/Alert
tap unit s_delivery
tap Line0/Box0Order
expect no visible DeliveryOrderHint/WhyNotAsk
server away
tap DeliveryOrderHint/AskForHelp
wait 5s
leave
expect visible Hud/Delivery/Alert
server back
wait 5s
tap unit s_delivery
tap Line0/Box0Order
tap DeliveryOrderHint/AskForHelp
tap Line0/Box0Order
expect text DeliveryOrderHint/WhyNotAsk key delivery:friends_asked
picture asked

# For another crate of that truck nobody can be asked, and the hint says why.
tap Line0/Box1Order
expect text DeliveryOrderHint/WhyNotAsk key delivery:one_crate_a_trip
picture why-not
leave
expect no visible Hud/Delivery/Alert
skip 11m
neighbours
wait for text Hud/Toast key toast:8 within 5s
wait 1s
picture told
expect visible Hud/Delivery/Alert
tap Hud/Toast
wait for window DeliveryWindow
tap Line0/Box0Order
leave
expect no visible Hud/Delivery/Alert

# Told once, also when the help came while the game was closed.
restart
wait 5s
expect no visible Hud/Toast
