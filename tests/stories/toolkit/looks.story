# The shared looks from which windows start.
start
show Samples/Looks/Scene
picture scene
show Samples/Looks/Celebration
wait 0.5s
picture celebration
