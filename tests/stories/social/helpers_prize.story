# What is said of the helper's prize belongs to the friend's depot, and does not lie over another window.
start level 6
give exactly wheat 0 corn 0 carrot 0 egg 0 bread 0 milk 0
visit bot
look at unit s_delivery
tap cloud s_delivery
wait for visible Hud/Thanks
tap Line0/Box0Order
expect visible Hud/Thanks
tap DeliveryOrderHint/Load
expect no visible Hud/Thanks
back
wait for visible Hud/Thanks

# The thanks grow with the helper's level, and the crate's bubble tells of them. At home it pays no thanks.
player grown
start level 22
visit bot
give delivery_ticket 1
look at unit s_delivery
tap cloud s_delivery
tap Line0/Box0Order
picture thanks
expect text DeliveryOrderHint/Reward0 "35"
mark
tap DeliveryOrderHint/UseTicket
picture flying
expect stock xp +35
