using vrk.core.data;

namespace vrk.core.ui.prompts;

/// <summary>The alerts that wait for the player, the oldest first.</summary>
public class AlertQueue : DataProvider
{
    private readonly Queue<Alert> queue = new();

    public int Count => queue.Count;

    public void Enqueue(Alert alert)
    {
        queue.Enqueue(alert);
        markDirty();
    }

    /// <summary>Takes the oldest out. There must be one.</summary>
    public Alert Dequeue()
    {
        var oldest = queue.Dequeue();
        markDirty();
        return oldest;
    }

    /// <summary>The oldest, which stays. There must be one.</summary>
    public Alert Peek() => queue.Peek();
}
