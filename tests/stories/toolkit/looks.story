# The shared looks from which windows start.
start
show Samples/Looks/Scene
picture scene
show Samples/Looks/Celebration
wait 0.5s
picture celebration

# The elements that several windows share. The tip's button puts the sample away.
show Samples/Looks/Elements
fill elements
expect text Table/Row#3 "+2"
expect sprite Table/Row#2 silver
expect sprite Table/Row#4 avatar_bee
tap Table/Row#3
expect no pressable Table/Visit
tap Table/Row#5
tap Elements/Skin
expect no pressable Table/Visit
tap Table/Row#5
picture elements
hold Table/Row#5/Visit for 0.5s
expect no visible Elements
