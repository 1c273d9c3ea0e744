# Icons burst from their source, curve to their counters, and are credited one by one.
start level 5
reward pieces coins 250 xp 20 wheat 3 d_oak 1
expect pending 20
wait 0.6s
picture burst
wait 0.6s
picture curving
wait for pending <15
expect pending >0
picture landing
wait 0.9s
picture goods
wait for pending 0
expect stock coins +250
expect stock xp +20
expect stored d_oak 1

# A single piece of money is heard as well.
reward bucks 1
wait 0.1s
expect sound gem
