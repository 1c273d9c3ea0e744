# Each deed of a lesson is reported once, so that one sees how far new players come.
start with tutorial
follow until tutorial Welcome step 7
expect analytics anal_main_tutorial_step 1
follow until tutorial Welcome step 9
expect analytics anal_main_tutorial_step 2
