using vrk.engine.ui;

namespace vrk.core.input.navigation;

/// <summary>
/// Leads whoever comes into a row from above or below to its last control, wherever they come from. So keys go on from what players have written or
/// chosen to the main button, and not to the one that throws it away.
/// </summary>
public sealed class BeginsAtLast : Component
{
    /// <param name="found">What lies nearest.</param>
    /// <param name="source">From where the player comes.</param>
    /// <param name="valid">The controls that keys can reach.</param>
    internal static Selectable? Enter(Selectable? found, Selectable source, IReadOnlyList<Selectable> valid)
    {
        var row = found.Exists() ? found.Object.GetComponentInParents<BeginsAtLast>() : null;

        if (!row.Exists() || source.Transform.IsWithin(row.Transform))
        {
            return found;
        }

        var (last, most) = (found, float.NegativeInfinity);

        for (var i = 0; i < valid.Count; i++)
        {
            if (AxialSelectionNavigator.IsValid(valid[i]) && valid[i].IsInteractable() && valid[i].Transform.IsWithin(row.Transform)
                && ScreenPoints.AreaOf(valid[i].Transform).XMax is var end && end > most)
            {
                (last, most) = (valid[i], end);
            }
        }

        return last;
    }
}
