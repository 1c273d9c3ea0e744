# A reminder outlives a restart, and is gone once its time has passed.
start
place h_villa state 0
kill
skip 1h
start
expect reminder build
pause 9h
expect no reminder build
