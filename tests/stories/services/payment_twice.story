# Each of several payments for one product counts once, also when they wait for the server together.
start
purchase bucks_2
tap TestStore/Pay briefly
crash
start
expect stock bucks +70
purchase bucks_2
tap TestStore/Pay briefly
expect payments 2
kill
start
expect stock bucks +140

# A dialog that is still open has taken nothing.
purchase bucks_2
kill
start
expect payments 0

# Paid while the server is away, and the game ends before it is back.
server away
purchase bucks_2
tap TestStore/Pay briefly
kill
server back
start
wait for payments 0
restart
expect stock bucks +210
expect purchased bucks_2 3
