/*
 * Divides a page into equal cells once, in the constructor, and from then on only lends them out
 * and takes them back. Free cells wait in a queue, while a dictionary keeps every cell by its id,
 * free or taken. DynamicIconAtlas can therefore store just the id with an icon and find the cell
 * again when it deletes the icon.
 */
namespace Lantern;

/// <summary>One cell of an icon page, in points from its corner.</summary>
public sealed class IntegerRectangle(int id, int x, int y, int width, int height)
{
    public int id = id;
    public int x = x;
    public int y = y;
    public int width = width;
    public int height = height;
    public int right = x + width;
    public int bottom = y + height;
}

/// <summary>A page of equal square cells. They are taken from the front and given back at the end.</summary>
public sealed class DynamicIconPacker
{
    private readonly Queue<IntegerRectangle> mFreeAreas = new();
    private readonly Dictionary<int, IntegerRectangle> mInsertedRectanglesDic = [];

    public DynamicIconPacker(int width, int height, int iconSize)
    {
        // Whole division leaves a strip unused: 2048 / 82 gives 24, so 576 cells cover 1968 points
        // each way. packRectangles reads these counts and sizes, so they are set first.
        mMaxWidthCount = width / iconSize;
        mMaxHeightCount = height / iconSize;
        mIconWidth = mIconHeight = iconSize;
        packRectangles();
    }

    public int mMaxWidthCount { get; }

    public int mMaxHeightCount { get; }

    public int mMaxIconCount => mMaxWidthCount * mMaxHeightCount;

    public int mIconWidth { get; }

    public int mIconHeight { get; }

    public int FreeCount => mFreeAreas.Count;

    /// <summary>
    /// Null means that the page is full; the caller must free cells or use another page.
    /// </summary>
    public IntegerRectangle? getFreeRectangles() => mFreeAreas.TryDequeue(out var cell) ? cell : null;

    /// <summary>
    /// A taken cell must come back only once, since a cell queued twice would go to two icons.
    /// </summary>
    public void recycleRectangles(IntegerRectangle cell) => mFreeAreas.Enqueue(cell);

    public IntegerRectangle? getRectangles(int id) => mInsertedRectanglesDic.GetValueOrDefault(id);

    private void packRectangles()
    {
        for (var column = 0; column < mMaxWidthCount; column++)
        {
            for (var row = 0; row < mMaxHeightCount; row++)
            {
                // Ids run down one column after another: with 24 rows, column 2 and row 3 give 3 +
                // 2 * 24 = 51.
                var id = row + column * mMaxHeightCount;
                var cell = new IntegerRectangle(id, column * mIconWidth, row * mIconHeight, mIconWidth, mIconHeight);
                mFreeAreas.Enqueue(cell);
                mInsertedRectanglesDic[cell.id] = cell;
            }
        }
        LoggerHelper.Debug("packRectangles-->" + FreeCount);
    }
}
