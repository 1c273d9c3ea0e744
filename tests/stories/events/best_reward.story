# One great reward and others around it: equal ones are added up, and all are given however the window closes.
start level 12
mark
reward best bucks 20 coins 50 wheat 3 coins 50 log 2
wait for window BestRewardMaterialWindow
wait 2s
picture best
tap Everywhere
expect no window
wait for stock coins +100
expect stock bucks +20
expect stock wheat +3
reward best bucks 5
wait for window BestRewardMaterialWindow
back
leave
expect stock bucks +25
reward best coins 10 d_rose_bush 2
wait for window BestRewardMaterialWindow
kill
start
expect stock coins +110
expect stored d_rose_bush 2
