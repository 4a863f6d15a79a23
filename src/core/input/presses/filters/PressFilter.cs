namespace vrk.core.input.presses.filters;

/// <summary>Tells which presses count.</summary>
public abstract class PressFilter : Condition<Press>;

public static class PressFilterExtensions
{
    /// <summary>Whether a press suits all of them.</summary>
    public static bool Match(this List<PressFilter> filters, Press press)
    {
        foreach (var filter in filters)
        {
            if (!filter.Matches(press))
            {
                return false;
            }
        }

        return true;
    }
}
