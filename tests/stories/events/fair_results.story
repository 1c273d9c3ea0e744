# What each place is told, and who asks while the jury still counts.
start level 12
open RatingEventRewardWindow Place=1 BigSpriteBgPictureKey=BigSprites/competition_fair_bg.png 'Reward=[{"Key":"coins","Value":900},{"Key":"bucks","Value":10},{"Key":"planks","Value":2},{"Key":"bricks","Value":2},{"Key":"glass","Value":2}]'
expect visible GoldCup
wait 2s
picture first
tap RatingEventRewardWindow/Take
open RatingEventRewardWindow Place=2 BigSpriteBgPictureKey=BigSprites/competition_fair_bg.png 'Reward=[{"Key":"coins","Value":500},{"Key":"bucks","Value":5}]'
expect visible SilverCup
expect no visible GoldCup
wait 2s
picture second
back
open RatingEventRewardWindow Place=14 BigSpriteBgPictureKey=BigSprites/competition_fair_bg.png 'Reward=[{"Key":"coins","Value":80}]'
expect visible Member
expect text RatingEventRewardWindow "14"
wait 2s
picture guest
back
open RatingEventWaitRewardWindow
picture waiting
tap RatingEventWaitRewardWindow/Fine
expect no window
