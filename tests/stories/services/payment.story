# Only a payment that went through gives anything.
start
purchase bucks_2
expect text TestStore/Price "USD 5.00"
picture dialog
tap TestStore/Cancel
expect refusal UserCancelled
purchase bucks_2
back
expect refusal UserCancelled
purchase bucks_2
tap TestStore/Decline
expect refusal PaymentDeclined
expect stock bucks +0
expect payments 0

purchase bucks_2
tap TestStore/Pay
expect stock bucks +70
expect analytics af_purchase 1
expect payments 1
wait for payments 0
crash
start
restart unchanged
expect stock bucks +70
expect purchased bucks_2 1
