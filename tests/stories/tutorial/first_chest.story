# Whatever locks the first chest from the river has, the player can open it as soon as the lesson is over.
start level 8 with tutorial
leave
give exactly shell_key 0
chest key2
trigger 19
happen level_up
follow
wait 2s
picture keys
follow until taught Chest
tap MysteryChestWindow/Open
wait for pressable RewardChestWindow/Collect within 10s
expect stock shell_key 0
