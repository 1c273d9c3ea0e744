# Each mission's help and each good's magnifier opens something, or says why there is nothing.
start level 5
leads

player ann
start level 25
leads
