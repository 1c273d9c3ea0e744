# The bread that "Free" has baked can be taken as soon as it is seen.
start with tutorial
follow until tutorial Welcome step 24
wait for pointer tap
mark
follow
wait 0.3s
tap pointer
wait 1s
expect stock bread +1

# Three eggs are taken by three quick taps, in any order.
follow until tutorial Hens step 43
wait 1s
picture eggs
tap Slot0 briefly
wait 0.2s
tap Slot2 briefly
wait 0.2s
tap Slot1 briefly
expect stock egg 3
follow until taught Hens

# Who has tapped at one of them can take the others as the hand shows it, though it begins where nothing lies any more.
player follower
start with tutorial
follow until tutorial Hens step 43
wait 1s
tap Slot0
wait 1s
follow
wait 1s
expect stock egg 3

# The very first wheat can be tapped before it is sown.
player reader
start with tutorial
follow 4
wait 1.5s
tap pointer twice after 0.5s to unit field#3 to unit field#2 to unit field to unit field#4 to unit field#5 to unit field#6
wait 2.5s
expect no pointer drag
