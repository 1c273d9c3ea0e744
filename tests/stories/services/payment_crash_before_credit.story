# The money is taken, and the game ends before it hears of that.
start
store stalls
purchase bucks_2
tap TestStore/Pay
expect stock bucks +0
kill
start
expect stock bucks +70
wait for payments 0
restart
expect stock bucks +70
expect purchased bucks_2 1
