# The lights stand at their crossroad for as long as there is one.
start level 7
look at unit c_bakery
expect count TrafficLight 2
tap Hud/EditTown
tap TerraformingWindow/Road
tap TerraformingWindow/RemoveRoad
drag world -38 -16 to world -34 -16
wait 2s
picture erased
expect count TrafficLight 0
tap TerraformingWindow/Decline
wait 2s
expect count TrafficLight 2
