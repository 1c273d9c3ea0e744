# The store takes its time with a payment, and the player may leave the bank meanwhile.
start level 12
store stalls
tap Hud/BuyBucks
wait 1s
tap Bank/MainBankWindow/bucks_1/Buy
tap TestStore/Pay
wait for visible PurchaseBlocker/Leave
picture waiting
tap PurchaseBlocker/Leave
expect no window
