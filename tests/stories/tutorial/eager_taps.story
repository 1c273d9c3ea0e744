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
