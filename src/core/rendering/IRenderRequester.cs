namespace vrk.core.rendering;

/// <summary>Has a say in what is shown where, see <see cref="RendererManager"/>.</summary>
public interface IRenderRequester
{
    /// <summary>Requesters of higher layers see what this one decides, and can decide otherwise.</summary>
    int Layer { get; }

    /// <summary>Reads and writes what is shown in the present frame. It holds what requesters before this one decided.</summary>
    void UpdateCards(Dictionary<DataComposition, VisibilityConfiguration> cards);
}
