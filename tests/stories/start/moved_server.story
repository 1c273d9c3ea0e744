# The server has got another address. Before a new town is founded there, the player is asked, and finds his own again.
start
beside start level 14
beside give exactly coins 777
beside wait 10s
beside quit

beside address localhost
beside start
beside expect window MessageWindow
beside picture asked
beside back
beside tap at 20 360
beside kill
beside start
beside tap MessageWindow/moved_town:same
beside wait for window ForceExitGameWindow
beside picture found
beside expect text ForceExitGameWindow key force_exit:town_title
beside tap ForceExitGameWindow/Leave
beside expect no game
beside start
beside expect level 14
beside expect stock coins 777
beside restart
beside expect no window

# Somebody else's server asks the same, and gets a town of its own.
beside quit
beside address 127.1
beside start
beside tap MessageWindow/moved_town:other
beside wait for visible Hud/Settings
beside expect level 1
beside wait 10s
beside restart
beside expect no window

# At a third address there are two to ask about. The one that was played last comes first.
beside quit
beside address 127.0.1
beside start
beside expect text MessageWindow/Message contains "127.1:"
beside tap MessageWindow/moved_town:other
beside expect text MessageWindow/Message contains "localhost:"
beside tap MessageWindow/moved_town:same
beside wait for window ForceExitGameWindow
beside tap ForceExitGameWindow/Leave
beside start
beside expect level 14

# Whoever has denied by mistake that it is the same server deletes the new town, and is asked anew.
beside quit
beside address 2130706433
beside start
beside tap MessageWindow/moved_town:other
beside tap MessageWindow/moved_town:other
beside wait for visible Hud/Settings
beside tap Hud/Settings
beside tap OptionsWindow/Delete
beside tap DeleteAccountWindow/Delete
beside tap Success/Exit
beside start
beside tap MessageWindow/moved_town:same
beside wait for window ForceExitGameWindow
beside tap ForceExitGameWindow/Leave
beside start
beside expect level 14
beside ends
