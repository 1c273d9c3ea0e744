# Whoever comes back into the first lesson sees it from as near as a town that opens, and not from where that begins.
screen 1280 720
start with tutorial
follow 5
kill
start
wait for shade
wait 2s
expect camera resting size below 7
picture returned
