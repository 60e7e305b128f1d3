namespace Lantern;

/// <summary>Numbers that no two things have at the same time; those given back come first.</summary>
public sealed class GameOnlyIDObject
{
    private readonly Queue<int> m_objectStack = [];
    private int maxIndex;

    public int NewIndex() => m_objectStack.Count > 0 ? Pop() : Create();

    public int Create() => maxIndex = maxIndex + 1 == int.MaxValue ? 0 : maxIndex + 1;

    public int Pop() => m_objectStack.Dequeue();

    public void Recycle(int id) => m_objectStack.Enqueue(id);
}
