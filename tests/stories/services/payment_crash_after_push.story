# The server has the goods, but the store was not told yet, and delivers the payment again.
start
purchase bucks_2
tap TestStore/Pay
expect payments 1
kill
start
expect payments 0
expect stock bucks +70
expect purchased bucks_2 1
expect analytics af_purchase 1
