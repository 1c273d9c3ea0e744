# A bundle of the bank shows what it holds, and sells it once.
start level 12
open BankBundleWindow ProductId=builder_set ProductView='{"title": "bank:title:builder_set", "picture": "bank/bundle_2", "price": 4.99}'
wait for pressable BankBundleWindow/Buy
wait 1s
picture bundle
mark
tap BankBundleWindow/Buy
tap TestStore/Pay
wait for window RewardChestWindow
leave
expect stock planks +5
expect purchased builder_set 1
expect no window
