/** Short posts; the author is anybody. Written like the recent ones. */
export const asides = `
# ? likes:7
Is anybody else at the conference in Vienna this week? I am the one with too many pens.

# ? ridge likes:16
Reached the top before the fog did. Just.

# ? likes:23
After nine months of applications, two hundred letters and one very dull wall: I start on Monday! Thank you to the three people here who read my CV and were kind enough to be rude about it.
> 4 I was one of the rude ones. Congratulations! 🎉
> ? So pleased for you. Which wall will you miss?

# ? meadow likes:9
The apple trees that our class planted have apples. Small ones, but so were we.

# ? likes:5
What is the best way to get from the airport to the college at midnight, other than regret?
> ? The last bus leaves at 23:52. The driver waits if you run.

# ? city likes:11
Moved to the ninth floor. The lift has not. See you in better shape at the reunion.

# ? books file:Syllabus_draft,_comments_welcome.doc likes:8
I have been asked to teach a term on the history of ordinary things: spoons, buttons, queues. The draft is attached. What is missing?
> 1 Rope. Always rope.
> ? Umbrellas, and who invented forgetting them.

# ? likes:14
Our son was accepted. He pretends not to care and has been wearing the scarf for three days. In June.
> 2 We look forward to meeting the scarf.

# ? stage likes:10
Gave my first talk in front of more than four people. Nobody left, and one person wrote something down. It may have been a shopping list.

# ? likes:6
Looking for two tenors and a person who can count to five. Rehearsals on Wednesdays in the chapel, supper afterwards.

# ? lake likes:13
Swam across. Forgot that I would also have to swim back.
> 5 Please tell somebody next time, and please do it again.

# ? desk likes:12
Ten years of freelancing today. I celebrated by sending an invoice.

# ? likes:8
Does anybody have experience with moving a pension between three countries? I have experience with crying about it.
> ? Write to me. I do this for a living, and I like it.

# ? supper likes:19
Our table at the anniversary dinner: one judge, two bakers, a diver and somebody’s uncle. I have never laughed so much about pension law.

# ? choir likes:9
We sang it a tone too low. It has never sounded better.

# ? college likes:15
Walked past our old room. The same poster still hangs there. I do not think it is holding up the wall, but nobody dares to check.
> ? It is definitely holding up the wall.

# ? likes:4
Found a key marked “north stairs, do not”. Do not what?

# ? city dusk likes:10
Last evening in the office before the move. Eleven years, three plants, one window that never closed.

# ? likes:17
To the person who left an anonymous hundred pounds in the hardship fund with the note “for bus fares”: it became forty-one bus fares. Thank you.
> 14 One of them was mine. Thank you.

# ? meadow likes:7
School trip with thirty nine-year-olds to a wind farm. Questions asked: two hundred. Questions about wind: one.

# lang:fr ridge likes:8
Enfin là-haut. Le pique-nique, lui, est resté dans la voiture.

# ? likes:9
Our practice is looking for a physiotherapist who likes old knees and bad jokes. Part time is fine, the jokes are full time.

# ? books likes:6
Book circle on Thursday. Nobody has finished the book. We are going to be merciless about the first chapter.

# ? lake city stage +3 likes:21
Four days, three cities, one suitcase with a broken wheel. Thank you to everybody who opened a door, a sofa or a tin of soup.

# ? likes:11
My mentor from 2019 has just asked me for advice. I have told everybody on this train.
> 4 Tell them again at the next station.

# ? desk likes:5
Is there a good way to learn accounting in the evenings? I can already make coffee.

# ? ridge meadow likes:12
Two maps, one compass, no agreement. We found the hut by smell.

# ? likes:18
I have retired. Thirty-eight years, one desk. Tomorrow I shall get up at the same time and do absolutely nothing, with great care.
> ? Enjoy every minute of it!
> 9 The desk must be lost without you.
`;
