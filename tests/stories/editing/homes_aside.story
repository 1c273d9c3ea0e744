# Citizens go on wishing after all homes were aside when the next wish was due, and an open wish outlasts that.
start level 12
wait 12s
skip 30m
wait for wishes >0
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/Living
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
reach level 13
tap TemporaryStorageStockWindow/Cancel
tap MessageWindow/Green
wait for no window TemporaryStorageStockWindow
expect wishes >0
leave
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/Living
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
skip 8h
wait 3s
tap TemporaryStorageStockWindow/Cancel
tap MessageWindow/Green
skip 1h
wait for wishes >0 within 5s
