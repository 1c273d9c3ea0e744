# A new town begins with the film. Each of its pictures fades in over the one before, and the last into the first lesson.
# A tap skips it.
start with film
expect tutorial Opening
picture film
wait for text Subtitle key opening:building within 10s
expect count Film/Valley 1
wait for text Subtitle key opening:welcome within 10s
expect count Film/Building 1
wait for no window OpeningVideoWindow within 10s
picture covered
wait for tutorial Welcome within 5s

# Who leaves in the middle sees it again, and may skip it.
player ann
start with film
wait for text Subtitle key opening:building within 10s
kill
start
wait for text Subtitle key opening:valley within 5s
tap SkipHint briefly
wait 0.4s
picture fading
wait for tutorial Welcome within 4s
expect no window
kill
start
expect tutorial Welcome

# Not so in a run that has no display, unless the film is asked for.
player ben
start with tutorial
expect tutorial Welcome
