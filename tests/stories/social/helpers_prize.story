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
