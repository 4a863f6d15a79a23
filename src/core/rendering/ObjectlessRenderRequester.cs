namespace vrk.core.rendering;

/// <summary>Has a say by a callback, from its construction until it is disposed.</summary>
public sealed class ObjectlessRenderRequester : DisposableRenderRequester
{
    private readonly Action<Dictionary<DataComposition, VisibilityConfiguration>, DisposableRenderRequester> callback;

    public ObjectlessRenderRequester(
        Action<Dictionary<DataComposition, VisibilityConfiguration>, DisposableRenderRequester> callback, int layer)
    {
        this.callback = callback;
        Layer = layer;
        Register();
    }

    public override void UpdateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        // Another requester may have ended this one a moment ago.
        if (!disposed)
        {
            callback(cards, this);
        }
    }
}
