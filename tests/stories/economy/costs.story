# A cost is taken at once. An entry of nothing does not make the rest free.
start level 3
spend coins 30 wheat 0 bucks 1
expect stock coins -30
expect stock bucks -1
expect stock wheat +0
kill
start
expect stock coins -30
