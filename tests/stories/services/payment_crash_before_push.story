# The goods are given, but the server never hears of them: twice.
start
restart
purchase bucks_2
tap TestStore/Pay
expect stock bucks +70
crash
start
expect stock bucks +70
crash
start
expect stock bucks +70
wait for payments 0
restart
expect stock bucks +70
expect purchased bucks_2 1
