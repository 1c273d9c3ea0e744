# While all farms are put aside, what the trucks and neighbours ask for comes without them.
start level 12
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/Farming
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
skip 1d
wait 12s
