/*
 * Composes four looping pieces as text scores. Each public method sets up a Score for pitch and
 * pace, a circular Track as long as its bars, and an Orchestra that plays into that track. It then
 * lays melody, accompaniment, strings and drums over each other from given start bars, and hands
 * the track to Finish for room and level. The bar count, the start bars and the lengths of the
 * texts depend on each other, so a longer tune means moving the sections after it.
 */
namespace Lantern.Forge;

/// <summary>
/// The pieces that loop behind the game, all from one small family of tunes: who has heard the login recognises the town.
/// </summary>
public static class Music
{
    /// <summary>
    /// The three beats take a seed because Strike is given a function of one; gongs, bells and
    /// cymbals are passed as lambdas of the same shape.
    /// </summary>
    private static float[] Tom(int seed) => Strikes.Drum(74, 0.9f, seed);

    private static float[] Tap(int seed) => Strikes.Drum(150, 0.35f, seed, 0.9f);

    private static float[] Block(int seed) => Strikes.Wood(880, seed);

    /// <summary>Forty lanterns: slow, first the zither alone, then the flute above it.</summary>
    public static Track Login()
    {
        // Two bars of opening and three sections of eight, starting at bars 2, 10 and 18, make 26.
        const int bars = 26;
        var score = new Score(146.83f * 2, 0.4f);
        var track = new Track(bars * score.Bar, circle: true);
        var all = new Orchestra(track, score, 40);

        // The lengths in a bar add up to eight, a note without a colon counting one: 3:3 5 6:2
        // 1':2 is 3 + 1 + 2 + 2. Both halves have four bars, so question and answer together fill
        // a section.
        const string question = "3:3 5 6:2 1':2 | 6:3 5 3:4 | 2:3 3 5:2 6 5 | 3:6 0:2",
            answer = "3:3 5 6:2 1':2 | 2':3 1' 6:4 | 5:2 6 1' 5:2 3 2 | 1:6 0:2";
        const string rise = "6:2 1' 2' 3':4 | 2':3 1' 6:4 | 5:2 6 1' 2':2 1' 6 | 5:6 0:2",
            fall = "6:2 1' 2' 3':3 5' | 3':3 2' 1':4 | 6:2 1' 6 5:2 3 2 | 1:6 0:2";
        // Chords for the accompaniment, one group to a bar. Each group has five tones, which the
        // patterns need, since their digits run from 0 to 4.
        const string home = "1,, 5,, 1, 3, 5, | 6,,, 3,, 6,, 1, 3, | 4,,, 1,, 6,, 1, 5, | 5,,, 2,, 5,, 2, 5,",
            back = "1,, 5,, 1, 3, 5, | 6,,, 3,, 6,, 1, 3, | 5,,, 2,, 5,, 2, 5, | 1,, 5,, 1, 2, 5,";
        const string away = "6,,, 3,, 6,, 1, 3, | 4,,, 1,, 6,, 1, 5, | 2,, 6,, 2, 5, 6, | 5,,, 2,, 5,, 2, 5,",
            farewell = "6,,, 3,, 6,, 1, 3, | 4,,, 1,, 6,, 1, 5, | 5,,, 2,, 5,, 2, 5, | 1,, 5,, 1, 2, 5,",
            low = "1, 5, 1 | 6,, 3, 1 | 4,, 1, 6, | 5,, 2, 5,", lowBack = "1, 5, 1 | 6,, 3, 1 | 5,, 2, 5, | 1, 5, 1";

        all.Sweep(Forge.Pluck.Zither, "5,, 6,, 1, 2, 3, 5, 6, 1 2 3 5 6 1'", 0, 1.3f, 0.3f);
        all.Accompany(Forge.Pluck.Zither, "1,, 5,, 1, 3, 5, | 5,,, 2,, 5,, 2, 5,", "01234321", 0, 0.34f, -0.2f);
        all.Pluck(Forge.Pluck.Zither, question + " | " + answer, 2, 0.62f, 0.1f, 0.25f);
        all.Accompany(Forge.Pluck.Zither, home + " | " + back, "0.2.3.2.", 2, 0.3f, -0.3f);

        // The zither's melody from bar 2 comes back on the flute, while the zither moves to a
        // fuller accompaniment over the same chords.
        all.Blow(Flute.Bamboo, question + " | " + answer, 10, 0.3f, 0.15f);
        all.Accompany(Forge.Pluck.Zither, home + " | " + back, "01234321", 10, 0.3f, -0.3f);
        all.Bow(low + " | " + lowBack, 10, 0.5f);

        all.Blow(Flute.Bamboo, rise, 18, 0.32f, 0.1f);
        // The flute has the first four bars of this section; the zither takes over the tune at bar
        // 22, and the deep flute holds long notes beneath it.
        all.Pluck(Forge.Pluck.Zither, fall, 22, 0.6f, 0.1f, 0.25f);
        all.Blow(Flute.Deep, "3:4 5:4 | 1':4 6:4 | 2:4 5:4 | 1:6 0:2", 22, 0.2f, -0.2f);
        all.Accompany(Forge.Pluck.Zither, away + " | " + farewell, "01234232", 18, 0.3f, -0.3f);
        all.Bow("6,, 3, 1 | 4,, 1, 6, | 2, 6, 2 | 5,, 2, 5, | 6,, 3, 1 | 4,, 1, 6, | 5,, 2, 5, | 1, 5, 1", 18, 0.55f);
        all.Strike(Tom, "X.......", 18, 8, 0.3f);
        all.Strike(seed => Strikes.Gong(98, 4.5f, seed), "X.......", 18, 1, 0.25f);
        return Finish(track, 1, 0.34f, 3.2f);
    }

    /// <summary>The square by day: two lutes that tease each other, and somebody who taps along.</summary>
    public static Track Town()
    {
        const int bars = 32;
        // 196 times 1.5 is 294, within half a Hertz of the login's 293.66, so both pieces stand on
        // nearly the same base pitch.
        var score = new Score(196 * 1.5f, 0.29f);
        var track = new Track(bars * score.Bar, circle: true);
        var all = new Orchestra(track, score, 11);

        // Four sections of eight bars, at 0, 8, 16 and 24, fill the 32. Each pair of texts joins
        // to eight bars, the second half being the one that closes the tune.
        const string stroll = "1 2 3 5 6:2 5:2 | 3 5 6 1' 5:4 | 6 1' 6 5 3:2 5:2 | 2:4 0 5, 1 2",
            stay = "1 2 3 5 6:2 5:2 | 3 5 6 1' 2':4 | 1' 6 5 3 2:2 3 2 | 1:5 0:3";
        const string call = "1':2 6 1' 2':2 1':2 | 6 1' 6 5 3:4 | 5:2 3 5 6:2 5:2 | 3 2 1 2 3:4",
            reply = "1':2 6 1' 2':2 3':2 | 2' 1' 6 5 6:4 | 5 6 5 3 2:2 5,:2 | 1:5 0:3";
        // Bars of four tones here, so patterns over them may use the digits 0 to 3 and no higher.
        const string first = "1, 5, 1 3 | 6,, 3, 6, 1 | 4,, 1, 6, 1 | 5,, 2, 5, 2",
            last = "1, 5, 1 3 | 6,, 3, 6, 1 | 5,, 2, 5, 2 | 1, 5, 1 3";
        const string second = "4,, 1, 6, 1 | 6,, 3, 6, 1 | 5,, 2, 5, 2 | 6,, 3, 6, 1",
            end = "4,, 1, 6, 1 | 6,, 3, 6, 1 | 5,, 2, 5, 2 | 1, 5, 1 3";
        const string beside = "5:2 3 5 1':2 6:2 | 1' 6 5 6 3:4 | 4' 3' 2' 1' 6:2 1':2 | 5:4 0:4",
            along = "5:2 3 5 1':2 6:2 | 1' 6 5 6 6:4 | 5 3 2 1 7,:2 2:2 | 1:5 0:3";

        all.Pluck(Forge.Pluck.Lute, stroll + " | " + stay, 0, 0.55f, 0.2f, 0.12f);
        all.Accompany(Forge.Pluck.Zither, first + " | " + last, "0.2.1.3.", 0, 0.34f, -0.25f);
        all.Blow(Flute.Bamboo, call + " | " + reply, 8, 0.27f, 0.1f);
        // Lute and bass read the same chord texts, so a changed chord reaches both and they stay
        // in harmony.
        all.Accompany(Forge.Pluck.Lute, second + " | " + end, ".2.3.2.3", 8, 0.26f, 0.35f);
        all.Accompany(Forge.Pluck.Bass, second + " | " + end, "0...1...", 8, 0.45f);

        all.Blow(Flute.Bamboo, stroll + " | " + stay, 16, 0.24f, 0.1f);
        // A second melody against the flute, which repeats the opening tune; both run for bars 16
        // to 23.
        all.Pluck(Forge.Pluck.Lute, beside + " | " + along, 16, 0.3f, -0.3f);
        all.Accompany(Forge.Pluck.Zither, first + " | " + last, "0.213.2.", 16, 0.32f, -0.2f);
        all.Accompany(Forge.Pluck.Bass, first + " | " + last, "0...1.0.", 16, 0.45f);

        // The tune that the flute had at bar 8 now belongs to the lute, with the deep flute in
        // long notes behind it.
        all.Pluck(Forge.Pluck.Lute, call + " | " + reply, 24, 0.52f, 0.2f, 0.12f);
        all.Blow(Flute.Deep, "6:4 1':4 | 3':4 1':4 | 2':4 5:4 | 6:6 0:2 | 6:4 1':4 | 3':4 1':4 | 2':4 7:4 | 1':5 0:3", 24, 0.17f, -0.2f);
        all.Accompany(Forge.Pluck.Zither, second + " | " + end, "0.2.1.3.", 24, 0.33f, -0.25f);
        all.Accompany(Forge.Pluck.Bass, second + " | " + end, "0...1.0.", 24, 0.45f);
        all.Strike(Block, "..x...x.", 8, 24, 0.07f, 0.4f);
        all.Strike(Tap, "X..x..x.", 8, 24, 0.13f, -0.3f);
        return Finish(track, 0.6f, 0.24f, 1.8f);
    }

    /// <summary>Out on the road: drums under a tune that does not look back.</summary>
    public static Track Field()
    {
        // Two bars of bass and drums, then sections of eight at bars 2, 10, 18 and 26, make 34.
        const int bars = 34;
        var score = new Score(130.81f * 2, 0.25f);
        var track = new Track(bars * score.Bar, circle: true);
        var all = new Orchestra(track, score, 7);

        const string set = "6,:3 1 2:2 3:2 | 5:3 3 2:4 | 3:2 5 6 3:2 2 1 | 6,:6 0:2",
            on = "6,:3 1 2:2 3:2 | 5:3 6 1':4 | 6:2 5 3 2:2 3 2 | 6,:6 0:2";
        const string wide = "1':3 2' 3':2 2':2 | 1':2 6 1' 6:4 | 5:3 6 1':2 6 5 | 3:6 0:2",
            turn = "1':3 2' 3':2 5':2 | 3':2 2' 1' 6:4 | 5:2 6 5 3:2 2 1 | 6,:6 0:2";
        // The chords of home close both the dark and the light half, so a change to them is heard
        // in the sections at 2, 10 and 26.
        const string dark = "6,, 3, 6, 1 | 1, 5, 1 3 | 4,, 1, 6, 1 | 3,, 7,, 3, 6,",
            home = "6,, 3, 6, 1 | 4,, 1, 6, 1 | 5,, 2, 5, 7, | 6,, 3, 6, 1", light = "1, 5, 1 3 | 6,, 3, 6, 1 | 4,, 1, 6, 1 | 5,, 2, 5, 7,";
        const string away = "6:2 3 6 1':2 6:2 | 2' 1' 6 5 3:4 | 6:2 3 6 1':2 2':2 | 3':6 0:2",
            back = "6:2 3 6 1':2 6:2 | 2' 1' 6 5 6:4 | 5 3 2 3 1:2 2:2 | 6,:6 0:2";

        all.Accompany(Forge.Pluck.Bass, "6,, 3, 6, 1 | 6,, 3, 6, 1", "0.01.0.1", 0, 0.5f);
        all.Pluck(Forge.Pluck.Lute, set + " | " + on, 2, 0.5f, 0.15f, 0.15f);
        all.Accompany(Forge.Pluck.Zither, dark + " | " + home, "0.2.3.2.", 2, 0.28f, -0.3f);
        all.Accompany(Forge.Pluck.Bass, dark + " | " + home, "0.01.0.1", 2, 0.45f);

        all.Blow(Flute.Bamboo, wide + " | " + turn, 10, 0.3f, 0.1f);
        all.Accompany(Forge.Pluck.Zither, light + " | " + home, "02132312", 10, 0.28f, -0.3f);
        all.Accompany(Forge.Pluck.Bass, light + " | " + home, "0.01.0.1", 10, 0.45f);
        all.Bow("1, 5, 1 | 6,, 3, 1 | 4,, 1, 6, | 5,, 2, 5, | 6,, 3, 1 | 4,, 1, 6, | 5,, 2, 5, | 6,, 3, 6,", 10, 0.5f);

        all.Pluck(Forge.Pluck.Zither, away + " | " + back, 18, 0.5f, 0.1f, 0.2f);
        // Four chords played twice make the eight bars of the section. The bass below repeats its
        // own two-tone version, which is why its pattern uses only 0 and 1.
        all.Bow(string.Concat(Enumerable.Repeat("6,, 3, 6, | 4,, 1, 6, | 1, 5, 1 | 5,, 2, 5, | ", 2)), 18, 0.6f);
        all.Accompany(Forge.Pluck.Bass, string.Concat(Enumerable.Repeat("6,, 3, | 4,, 1, | 1, 5, | 5,, 2, | ", 2)), "0...1...", 18, 0.45f);

        // The section from bar 10 returns, now with the lute doubling the flute's tune.
        all.Blow(Flute.Bamboo, wide + " | " + turn, 26, 0.28f, 0.1f);
        all.Pluck(Forge.Pluck.Lute, wide + " | " + turn, 26, 0.3f, -0.25f);
        all.Accompany(Forge.Pluck.Zither, light + " | " + home, "02132312", 26, 0.28f, -0.3f);
        all.Accompany(Forge.Pluck.Bass, light + " | " + home, "0.01.0.1", 26, 0.45f);
        all.Bow("1, 5, 1 | 6,, 3, 1 | 4,, 1, 6, | 5,, 2, 5, | 6,, 3, 1 | 4,, 1, 6, | 5,, 2, 5, | 6,, 3, 6,", 26, 0.55f);

        // The drums follow the sections: a steady beat up to bar 18, one stroke a bar until 24, a
        // denser pattern leading into the return at 26, then the steady beat to the end.
        all.Strike(Tom, "X..x..X.", 0, 18, 0.34f);
        all.Strike(Tom, "X.......", 18, 6, 0.34f);
        all.Strike(Tom, "X..x..X.X..xxxXx", 24, 2, 0.36f);
        all.Strike(Tom, "X..x..X.", 26, 8, 0.36f);
        all.Strike(Tap, "..x.x..x", 10, 8, 0.14f, 0.3f);
        all.Strike(Tap, "..x.x..x", 26, 8, 0.14f, 0.3f);
        all.Strike(seed => Strikes.Cymbal(1.2f, seed), "X.......", 10, 1, 0.12f);
        all.Strike(seed => Strikes.Cymbal(1.2f, seed), "X.......", 26, 1, 0.14f);
        return Finish(track, 0.8f, 0.26f, 2.2f);
    }

    /// <summary>The road's tune by night, with long silences in it.</summary>
    public static Track Night()
    {
        const int bars = 20;
        // The factor 1.1892 raises 110 Hz by three semitones to 130.81, an octave below the base
        // pitch of Field.
        var score = new Score(110 * 1.1892f, 0.52f);
        var track = new Track(bars * score.Bar, circle: true);
        var all = new Orchestra(track, score, 13);
        // Eight, six and six bars of chords, joined below into one line for the strings that spans
        // all 20 bars.
        const string dusk = "6,, 3, 6, | 6,, 3, 6, | 4,, 1, 6, | 6,, 3, 6, | 6,, 3, 1 | 5,, 2, 5, | 4,, 1, 6, | 6,, 3, 6,",
            deep = "6,, 3, 6, | 6,, 3, 6, | 1, 5, 1 | 5,, 2, 5, | 4,, 1, 6, | 3,, 7,, 3,",
            dawn = "6,, 3, 1 | 4,, 1, 6, | 5,, 2, 5, | 6,, 3, 6, | 6,, 3, 6, | 6,, 3, 6,";

        all.Bow(dusk + " | " + deep + " | " + dawn, 0, 0.75f);
        // Bars of 0:8 are the silences. They must stay in the text, as they keep the later phrases
        // in their places. This line covers bars 2 to 9.
        all.Blow(Flute.Deep,
            "6:3 1' 2':2 3':2 | 5':3 3' 2':4 | 0:8 | 3':2 5' 6' 3':4 | 2':2 1' 6:4 | 0:8 | 1':3 2' 3':2 2' 1' | 6:6 0:2", 2, 0.3f, 0.1f);
        // Answers the flute from bar 10 to 17; the last two bars are left to strings, bell and
        // gong before the loop begins again.
        all.Pluck(Forge.Pluck.Zither,
            "0:4 6 3' 6' 0 | 0:8 | 0:4 1' 3' 5' 0 | 0:8 | 6:2 3':2 0:4 | 0:4 2' 5' 0:2 | 0:8 | 0:4 6 1' 3' 6'", 10, 0.42f, -0.2f, 0.3f);
        all.Strike(seed => Strikes.Bell(523, 3.5f, seed), "....x...", 0, 20, 0.05f, 0.4f);
        all.Strike(seed => Strikes.Gong(73, 6, seed), "X...............................", 0, 5, 0.2f);
        return Finish(track, 1, 0.5f, 4.5f);
    }

    /// <summary>
    /// The room comes before the level, so that its echo is part of what is levelled. All four
    /// pieces get the same 0.14, while size, wet and ring differ from piece to piece.
    /// </summary>
    private static Track Finish(Track track, float size, float wet, float ring) => Room.Play(track, size, wet, ring).Level(0.14f);
}
