# While all farms are put aside, the trucks and neighbours go on asking for what these give.
start level 12
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/Farming
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
skip 1d
wait 12s
