namespace vrk.core.ui.lists;

/// <summary>Tells which part of its object's space is to be seen, so that a list shows no more than that.</summary>
public class VisibleArea : Component
{
    private Bounds area;
    private bool isRecalculating;

    public SceneEvent OnVisibleAreaChanged { get; } = new();

    public Bounds Area
    {
        get
        {
            if (!isRecalculating)
            {
                isRecalculating = true;
                recalculate();
                isRecalculating = false;
            }

            return area;
        }

        set
        {
            if (area != value)
            {
                area = value;
                OnVisibleAreaChanged.Invoke();
            }
        }
    }

    /// <summary>Called before the area is read, to set it.</summary>
    protected virtual void recalculate()
    {
    }
}
