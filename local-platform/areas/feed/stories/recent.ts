/**
 * Posts with their conversations, newest first. A line with "#" names the author, pictures, groups and so on; ">"
 * starts a comment, ">>" a reply. "?" is anybody, "@5" mentions a person.
 */
export const recent = `
# 4 lake dusk supper +14 pin in:5 public likes:48
Twenty-two boats, six decades of blazers and exactly one person in the water (sorry, Jonas). Thank you to everyone who rowed, cheered or carried sandwiches at the Founders’ Regatta. The full album is up, and the boathouse fund is £4,180 richer.

Special mention to the Veterans’ eight, who came last, sang the whole way and were overtaken by a family of ducks. The ducks have been offered membership.

If you left a blue umbrella, a left shoe (size 43) or a trombone at the boathouse, please write to me. The trombone is being played and we would like it to stop.
> 5 In my defence, the lake moved first. {21}
>> 6 @5 we have it on video. The reunion committee will be in touch about licensing. {9}
> 1 The trombone is ours. The museum would like it back, but no hurry. {14}
> ? Best Saturday of the year. Who made the lemon cake?
>> 12 That was @13, and he is not sharing the recipe.
>>> 13 Two lemons more than you think. That is the recipe.

# 15 file:Reading_room_guide_for_volunteers,_spring_term,_final_version.pdf likes:1
Our reading room needs two volunteers on Thursday evenings. No experience needed, tea provided. The short guide is attached.

# 7 ridge likes:33
First alumni hike of the season. Next one is flatter, I promise.

# 14 likes:27 tag:9
Second-year civil engineer here, with a small crisis: my summer placement fell through this morning because the site closed. Does anybody know a place that takes students from July? I can draw, I can survey, I own boots and I am told I am pleasant before nine.
> 9 Come and see a tunnel. I have written to you. Bring the boots. {31}
>> 14 I have read this four times to make sure it is real. Thank you, @9!
>>> 4 This is exactly what this place is for. 👏
> ? We also have a desk free in Bristol if the tunnel is too dark.
> 11 Not bridges, but bicycles need engineers too. My door is open.

# 13 meadow supper likes:41
Tonight the kitchen cooked for sixty people from eleven countries, and the only thing anybody agreed on was second helpings. Staff meal on Monday is open to alumni who happen to be in Santiago. You wash up.
> 8 I am in Santiago exactly never and this makes me sad every time.
> ? I was there in March. I washed up. Worth it.

# 8 video likes:19
What a room sounds like before and after we hang the panels, drawn as bars. In the second half you can finally order a coffee.
> 10 I thought the second half was broken. It was just quiet.
> 12 Can you come and do this to the Paper Theatre? We can pay in tickets.

# 16 likes:24
אחרי שבע שנים בתל אביב אני חוזרת ללארקמור לסמסטר אחד, לפרויקט מחקר על היערות שמעל האגם. מחפשת חדר מספטמבר עד ינואר, רצוי עם חלון לכיוון המים. מבטיחה להשקות את העציצים ולא לנגן בחליל אחרי עשר.
> 8 נועה! יש לי ספה ומפתח. נדבר. {6}
>> 16 @8 איזו שמחה, כותבת לך עכשיו.
> 2 The college has two visitor rooms by the river. I will hold one for you until Friday.

# 2 college tagall likes:56
A word from the office: the new directory is open. You can now search by what people know, not only by where they work. Please take two minutes to bring your own page up to date; somebody is looking for exactly you.
> ? Done. It still says I work at a company that was eaten by another one in 2014.
> 10 The map is lovely. I had no idea there were nine of us in Hamburg.
>> ? Ten! Coffee?

# 6 stage likes:38
The film is finished. Eighty minutes about a radio station on an island with forty listeners, four years of my life, one very patient dog. First screening on the 14th at the Inkwell hall, and I have twenty seats for people from here.
> 12 Two please, and a seat for my nerves.
> 1 Front row. I want to see the dog.
> ? Four years! I remember the first pitch in the common room, with the cardboard lighthouse.

# 5 in:3 lake meadow city likes:22
Sixty-one bags of rubbish, one bicycle, half a piano. The river says thank you, and so do I. Next clean-up on the first Saturday of the month, picnic as always.
> 11 If the bicycle has a rusty bell, it is one of mine and I want to know its story.
>> 5 It has no bell, no wheels and no shame.

# 11 desk city file:Price_list_of_repairs.csv likes:12
We have written down what every repair costs and why, including our margin. Competitors call it madness, customers call it the first bill they ever understood. The table is attached; take it, change it, use it for your own workshop.
> ? As an accountant I have never seen anything so honest. Column G adds up twice, though.
>> 11 Column G has been spoken to.

# 10 likes:17
Question to everybody who has ever moved abroad with children: what did you wish you had known in the first month? We have three weeks until Rotterdam and a five-year-old who has packed only stones.
> ? Let them keep the stones.
> ? Find the library before you find the supermarket.
> 9 Say yes to every invitation for the first two months, even the ones with speeches.
> ? Learn the word for “plaster”. You will need it on day one.
>> 10 This thread is worth more than all four books I bought.

# lang:fr city likes:15
Bonjour à toutes et à tous ! Nous sommes une petite douzaine d’anciens à Paris et nous nous retrouvons le premier jeudi du mois au café de la rue des Écoles. Pas d’ordre du jour, pas de badge, juste une grande table. Les nouveaux arrivants sont les bienvenus, les accents aussi.
> 12 J’arrive le 3 avec la troupe. Gardez-moi une chaise !
> lang:fr Je m’occupe de la réservation. Nous sommes déjà quatorze.

# 12 stage dusk likes:29
In twenty-two years of theatre nobody has ever brought me a working snow machine. Today somebody did. It is the middle of summer. I do not care.
> 6 Film it. Film everything.

# 9 likes:64 in:11
Thirty years ago I was told in my first week that tunnels were not for people like me. Today I signed off the longest one in the north, and my daughter came to the ceremony in a helmet two sizes too big.

I do not have a lesson for you. I only wanted to tell somebody who would understand why I sat in the car for ten minutes afterwards.
> 4 I understand. I am sitting in a car right now, as it happens. ❤️ {22}
> 14 This is going on my wall.
> ? Congratulations, Daniel. What a day for both of you.
> 2 May we read this aloud at the prize-giving?
>> 9 You may, if somebody else reads it.
`;
