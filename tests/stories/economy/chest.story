# A chest opens, and gives exactly what it shows, however it is closed.
start level 5
reward chest coins 1200 bucks 3 wheat 4 d_oak 1
expect stock coins +1200
expect stored d_oak 1
wait 0.3s
picture shut
back briefly
wait 0.9s
picture opening
wait 1.1s
picture leaving
expect window RewardChestWindow
wait for pressable RewardChestWindow/Collect
wait 0.5s
expect no visible RewardChestWindow/Double
picture shown
tap RewardChestWindow/Collect briefly
wait 0.7s
picture flying
wait for pending 0
expect stock coins +1200
expect stock bucks +3
expect stock wheat +4
expect stored d_oak 1

# Two at once take turns. The first is skipped and left by the back key, the second closed before it has opened.
mark
reward chest case 2 dark from Purchase bucks 50
reward chest case 3 coins 7 egg 2
wait 1.2s
picture second_look
tap RewardChestWindow/Skip
expect text RewardChestWindow/bucks "x50"
picture purchase
back
wait for window RewardChestWindow
wait 0.5s
close RewardChestWindow
wait for pending 0
expect stock bucks +50
expect stock coins +7
expect stock egg +2

# A long reward is a list.
mark
reward chest case 4 from GiftFromAdminWindow coins 20 bucks 1 wheat 1 egg 2 bread 3 axe 4 saw 5 cookie 6 d_oak 1
wait 3.9s
expect no visible RewardChestWindow/Skip
picture long
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Next
expect visible RewardChestWindow/d_oak_preview
expect no visible RewardChestWindow/Next
picture paged
tap RewardChestWindow/Collect
wait for pending 0
expect stock cookie +6
expect stored d_oak 2
reward chest saw 2
wait 1s
restart unchanged
expect stock saw +7
