# No chest washes up while the town is edited, where it could come to lie under what is aside. It comes right after.
start level 12
tap Hud/OpenStorage
skip 4h
wait 3s
expect standing s_mystery_chest 0
tap TemporaryStorageStockWindow/Cancel
wait for standing s_mystery_chest 1 within 5s
