namespace Lantern;

/// <summary>The schools. Lists that have an entry for each are read at the id modulo 100.</summary>
public static class UtilJobType
{
    public const int job100 = 100;
    public const int job101 = 101;
    public const int job102 = 102;
    public const int job103 = 103;
    public const int job104 = 104;
    public const int job105 = 105;
}

public static class UtilSexType
{
    public const int man = 200;
    public const int woman = 201;
}
