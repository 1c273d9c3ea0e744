# Whatever the player does to the town's plan, all that lives there goes on as if nobody had touched it.
start level 25
give wheat 60 bucks 50 coins 5000
wait 20s

# As many citizens ask as may at once: the next one would be drawn a little later for whoever has the plan open.
skip 5m
wait for wishes 2 within 3s
skip 5m
wait for wishes 3 within 3s
look at unit c_bakery
tap unit c_bakery
drag Recipes/bread to DropArea
drag Recipes/bread to DropArea
leave
look at unit s_port
tap unit s_port
wait 2s
tap Line0/Box0/Crate
tap Line0/Send
leave
place h_cottage state 0

# All is put aside and taken back, while time passes and a customer's goods come in.
meanwhile tap Hud/OpenStorage
meanwhile tap TemporaryStorageStockWindow/Special
meanwhile tap TemporaryStorageStockWindow/TakeAll
meanwhile tap MessageWindow/Green
meanwhile tap TemporaryStorageStockWindow/Production
meanwhile tap TemporaryStorageStockWindow/TakeAll
meanwhile tap MessageWindow/Green
meanwhile tap TemporaryStorageStockWindow/Farming
meanwhile tap TemporaryStorageStockWindow/TakeAll
meanwhile tap MessageWindow/Green
meanwhile tap TemporaryStorageStockWindow/Living
meanwhile tap TemporaryStorageStockWindow/TakeAll
meanwhile tap MessageWindow/Green
skip 2m
give egg 1
meanwhile tap TemporaryStorageStockWindow/Cancel
meanwhile tap MessageWindow/Green

# The roads, a move, a purchase with the plan, and the maps beside the town.
meanwhile tap Hud/EditTown
skip 2m
meanwhile tap TerraformingWindow/Done
meanwhile look at unit c_bakery
meanwhile hold unit c_bakery for 2s
skip 2m
meanwhile tap UnitManageWindow/Accept
meanwhile offer h_villa
meanwhile tap UnitManageWindow/Hide
skip 2m
meanwhile tap UnitManageWindow/Cancel
meanwhile trail open
skip 2m
meanwhile trail close
meanwhile tap Hud/Places/TradingPost
skip 2m
meanwhile back
skip 2h
wait 20s
expect same town
