using vrk.core.rendering;

namespace vantrel.cards.views;

/// <summary>Knows what shows the cards of the screen, for lists that have to know how much room one takes.</summary>
public sealed class RenderProviderProvider : Component
{
    public RenderProvider Provider { get; private set; } = null!;

    public static RenderProviderProvider Find() => Finder.FindOrThrow<RenderProviderProvider>();

    protected override void OnCreated() => Provider = GetComponent<RenderProvider>()!;
}
