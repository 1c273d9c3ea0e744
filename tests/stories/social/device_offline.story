# Two devices of one account, of which one loses its network. Whoever started last plays the town: nothing is lost there
# or counted twice, and the other is told as soon as it is back.
start level 9
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Cleo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
wait for window RewardChestWindow
leave
give exactly coins 500
wait 10s

beside start
beside tap Hud/Settings
beside tap SocialNetwork/Enable
beside tap AccountChooser/Cleo
beside tap AccountChooser/Word
beside type "clover" enter
beside tap AccountChooser/Confirm
beside tap AccountChooser/Confirm
beside wait for window RewardChestWindow
beside back
beside wait for window ReplaceProgressWindow
beside tap Remote/Select
beside tap Confirmation/Confirm
beside wait for window ForceExitGameWindow
beside quit

# Offline for a while, with nobody else in the town: all that was done there arrives.
offline
give coins 40
wait 30s
expect window NoConnectionWindow
online
wait for no window NoConnectionWindow
wait 10s
crash
start
expect stock coins 540

# The other device takes the town meanwhile, and is closed again before this one is back.
offline
give coins 7
wait 5s
beside start
beside expect stock coins 540
beside give coins 100
beside wait 10s
beside quit
online
wait for window DeviceConflictWindow within 30s
restart
expect stock coins 640

# The other one comes while this one is offline, and both go on: only one of them counts.
offline
beside start
beside give coins 10
beside wait 10s
online
wait for window DeviceConflictWindow within 30s
give coins 5
beside give coins 20
beside wait 10s
beside quit
kill
start
expect stock coins 670

# This one is restarted while the other sleeps, and the other is told when it wakes.
beside start
beside wait 5s
wait for window DeviceConflictWindow within 5s
