# A reminder outlives a restart, and is gone once its time has passed.
start
remind 1 in 2h
kill
skip 1h
start
expect reminder build
pause 2h
expect no reminder build
