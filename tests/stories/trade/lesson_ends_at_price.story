# A lesson hurries ships and trucks for nothing. Where it ends under the player's finger, "Free" still costs nothing: the
# price shows, and waits for another tap.
start level 17
give bucks 50 coins 5000
tap Places/Port
tap Line0/Box0/Crate
tap Line0/Send
tutorial
wait for text Line0/SpeedUp key free within 6s
mark
press Line0/SpeedUp
tutorial over
release briefly
expect stock bucks +0
wait 2s
expect no text Line0/SpeedUp key free
tap Line0/SpeedUp
expect stock bucks <+0
