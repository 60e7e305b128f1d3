/*
 * Gives the patch tests a class to work on, with static, overloaded, ref and out, enum, float,
 * property, constructor and iterator members. Its plain results are the base of their expected
 * answers, and Child calls the base Who so that a patch on Sample shows through an override.
 */
using System.Collections;

namespace Lantern.Tests.Scripts;

/// <summary>One member of each kind that a script can replace.</summary>
public class Sample
{
    public static int Made;

    public int Start;

    public List<string> Heard = [];

    private readonly int secret = 7;

    public Sample(int start)
    {
        Start = start;
        Made++;
    }

    public int Level { get; set; } = 3;

    public static string Greet(string name) => "hello " + name;

    public int Add(int a, int b) => Start + a + b;

    public int Add(int a) => Start + a;

    public bool Find(string key, ref int count, out string place)
    {
        count++;
        place = "chest";
        return key == "gold";
    }

    public virtual string Who() => "sample " + secret;

    public DayOfWeek Day(DayOfWeek day) => day;

    public float Half(float whole) => whole / 2;

    public void Hear(string what) => Heard.Add(what);

    /// <summary>
    /// As an iterator it adds nothing to Heard when called; the first step adds "walked" and the
    /// second "arrived".
    /// </summary>
    public IEnumerator Walk()
    {
        Heard.Add("walked");
        yield return null;
        Heard.Add("arrived");
    }
}

public sealed class Child(int start) : Sample(start)
{
    public override string Who() => "child of " + base.Who();
}
