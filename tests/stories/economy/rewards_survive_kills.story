# Each kind of reward gives exactly what it promised, at whatever stage the game is killed.
start level 5

# At the signal.
mark
reward coins 100 wheat 0 egg 3 d_oak 1
reward pieces wheat 7
reward picture coins 500 d_oak 1
reward chest coins 12 bread 2 d_oak 1
reward material bucks 8 axe 1 d_oak 1
reward titled reward:title coins 6 saw 2 coins 3 d_oak 1
kill
start
expect pending 0
expect stock coins +121
expect stock bucks +8
expect stock wheat +7
expect stock egg +3
expect stock bread +2
expect stock axe +1
expect stock saw +2
expect stored d_oak 4

# With the first icons in the air.
mark
reward coins 100 wheat 0 egg 3 d_oak 1
reward pieces wheat 7
reward picture coins 500 d_oak 1
reward chest coins 12 bread 2 d_oak 1
reward material bucks 8 axe 1 d_oak 1
reward titled reward:title coins 6 saw 2 coins 3 d_oak 1
wait 0.4s
kill
start
expect pending 0
expect stock coins +121
expect stock bucks +8
expect stock wheat +7
expect stock egg +3
expect stock bread +2
expect stock axe +1
expect stock saw +2
expect stored d_oak 8

# With the windows open, and one entry collected.
mark
reward coins 100 wheat 0 egg 3 d_oak 1
reward pieces wheat 7
reward picture coins 500 d_oak 1
reward chest coins 12 bread 2 d_oak 1
reward material bucks 8 axe 1 d_oak 1
reward titled reward:title coins 6 saw 2 coins 3 d_oak 1
wait 3s
tap RewardMaterialWindow/Collect briefly
kill
start
expect pending 0
expect stock coins +121
expect stock bucks +8
expect stock wheat +7
expect stock egg +3
expect stock bread +2
expect stock axe +1
expect stock saw +2
expect stored d_oak 12

# With the windows closed, and some of their pieces landed.
mark
reward coins 100 wheat 0 egg 3 d_oak 1
reward pieces wheat 7
reward picture coins 500 d_oak 1
reward chest coins 12 bread 2 d_oak 1
reward material bucks 8 axe 1 d_oak 1
reward titled reward:title coins 6 saw 2 coins 3 d_oak 1
wait 3s
close RewardMaterialWindow
close RewardChestWindow
wait for window RewardMaterialTitleWindow
close RewardMaterialTitleWindow
wait for pending <5
expect pending >0
kill
start
expect pending 0
expect stock coins +121
expect stock bucks +8
expect stock wheat +7
expect stock egg +3
expect stock bread +2
expect stock axe +1
expect stock saw +2
expect stored d_oak 16

# After the last landing.
mark
reward coins 100 wheat 0 egg 3 d_oak 1
reward pieces wheat 7
reward picture coins 500 d_oak 1
reward chest coins 12 bread 2 d_oak 1
reward material bucks 8 axe 1 d_oak 1
reward titled reward:title coins 6 saw 2 coins 3 d_oak 1
wait 3s
leave
wait for pending 0
kill
start
expect pending 0
expect stock coins +121
expect stock bucks +8
expect stock wheat +7
expect stock egg +3
expect stock bread +2
expect stock axe +1
expect stock saw +2
expect stored d_oak 20
