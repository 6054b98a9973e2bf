/** Written like the recent ones. */
export const earlier = `
# 1 books desk likes:31
Found today in a box marked “rope”: the log book of a ferry that, as far as anybody knows, never existed. Eleven years of crossings in a very neat hand. Does anyone here read old harbour shorthand?
> ? My grandmother taught it. Send me a page.
>> 1 Which is why I love this place. Writing to you now.
> 6 Please do not solve this without a camera in the room.

# ? likes:9
Does anybody still have the recording of the 2003 carol service? Mine was eaten by a cassette player and then by a dog.
> 12 The same dog?

# 4 in:11 stage likes:26
Notes from last night’s evening on pay: ask before you need to, write down what you did in the year while you still remember it, and never say “just”. The next one is about boards and how to survive them.
> 9 I would add: bring biscuits. Nobody refuses a person with biscuits.
> ? I asked this morning. It worked. I am buying the biscuits.

# 7 city city likes:14
We redrew the map of the old harbour so that you can find every bench with shade. It took four people, one summer and a lot of sitting down.
> 5 Finally, a map for me.

# 11 likes:11
Looking for a bookkeeper who is not afraid of a shoebox. The shoebox is large. Two days a month, Kraków or anywhere with a kettle.

# 12 supper likes:18
The Lantern Supper needs forty lanterns and we have eleven. If your cellar holds one, or something that could pass for one after the soup, please bring it on the day.
> 15 The library has six, with a note that says “do not lend to the theatre again”.
>> 12 We have changed.
> 13 I bring the soup. The soup will make anything look like a lantern.

# 8 city likes:22
New city, new job, no furniture. If you are in London and own a spare chair, I will trade it for a lecture on why your neighbour’s drum sounds louder at night.
> ? Chair found. Please bring the lecture, my neighbour plays the tuba.
> 4 Welcome! Third Thursday, the usual pub. We sit in the quiet corner, you will approve.

# 5 lake likes:19
The otters are back below the weir. I have waited nine years to write this sentence.
> 1 🦦🦦🦦
> 16 חדשות נפלאות! Will you keep the exact place secret, please?
>> 5 Even my wife does not know.

# 10 meadow file:Wind_and_birds,_what_we_measured.pdf likes:16
The report on wind farms and migrating birds is out, all ninety pages, and no, you do not have to read them. The short answer: where the towers stand matters far more than how many there are. Ask me anything.
> ? How sure are you about the spring numbers?
>> 10 Fairly. Page 41 says how fairly, with a graph that I am proud of.

# 13 likes:35
Somebody from the class of 2013 left a good review of the restaurant that mentions my chemistry marks. I know your handwriting, even online.
> ? They were terrible marks, Mateo. The fish was very good.

# 6 likes:13
Does a person exist who can explain music rights without crying? I will record it and you will be famous among eleven documentary makers.

# 14 desk likes:21
Exam results: passed, passed, passed, and “see me”. I have been to see them. It was about a typing mistake. I have aged a year.
> 9 Three and a half out of four. Well done!

# 15 books likes:8
The partnership between eleven municipal libraries and the college archive has been signed. From October, every member may borrow from any of them with one card. It has taken six years, two governments and a great many sandwiches.
> 2 You did this. Thank you, Maximiliane.
> ? One card! My purse will close again.

# 2 college dusk books +6 likes:37
Pictures from the open day. If you see your younger self in the background of any of them, let me know, we have stopped being surprised.

# lang:fr likes:12
Je cherche des témoignages pour un livre sur les premiers emplois : le plus court, le plus étrange, celui qui a tout changé. Deux phrases suffisent. Je commence : j’ai vendu des parapluies pendant une sécheresse.
> 13 J’ai épluché des oignons pendant six mois. Je pleure encore un peu.
> lang:fr Gardienne de phare. Onze jours.

# 16 meadow likes:18
יום ראשון בשטח אחרי חורף שלם מול המחשב. שתי צפרדעים, שלושה סטודנטים, ואפס קליטה. מושלם.

# 9 likes:10
The Northern Metro takes on eight graduates this year. You do not need to have studied tunnels; we had a musicologist once and she now runs the night shift. Write to me and I will tell you what the advertisement forgot to say.
> ? Is there an upper age limit for graduates?
>> 9 There is not. We would be delighted.

# 7 desk likes:20
Unpopular opinion from a product person: the best meeting this month was the one where the projector broke and we had to talk.
> 11 The best meeting this month was the one I forgot.

# 4 lake likes:17 in:5
Tuesday training moves to six in the morning until the swans have finished. The swans have been informed. The swans do not negotiate.
> 5 I have met those swans. Six is fine.

# 12 likes:12
Lost: one prompt book, red, with pencil notes from 1998 to yesterday. Without it I do not know when anybody enters. Last seen near the river, or the bakery, or both.
> 1 Found on the museum’s step, drying on our radiator. Act two is a little wavy.
>> 12 You have saved forty people from standing in the dark.
`;
