namespace vrk.core.ui.space;

/// <summary>Lays its rectangle over another one, wherever that is in the tree, with room to spare.</summary>
public sealed class RectTransformTargetWrapper : Component
{
    [Authored]
    private RectTransform? target;

    /// <summary>By how much it is larger than the other one, both sides together.</summary>
    [Authored]
    private Vector2 padding;

    protected override void OnFrame()
    {
        if (!target.Exists())
        {
            return;
        }

        var rect = (RectTransform)Transform;

        if (rect.Position != target.Position)
        {
            rect.Position = target.Position;
        }

        rect.SetSize(target.Size + padding);
    }
}
