namespace Lantern;

/// <summary>Families of quests.</summary>
public enum DailyTaskType
{
    None = 0,
    Main = 1,
    Branch = 2,
    Reward = 3,
    Guild = 4,
    Border = 5,
    Business = 6,
    Guard = 7,
    NormalCy = 8,
    EnemyCy = 9,
    Fhly = 10,
    Qdtf = 11,
    Ctjq = 12,
    Qyzz = 13,
    Gcld = 14,
    Yabiao = 15,
    RaisePig = 16,
    Daily = 16,
}
