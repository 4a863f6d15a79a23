using vantrel.decks.model;
using vrk.core.input.presses;

namespace vantrel.cards.zoom;

/// <summary>
/// Follows the player's pointer and keys on any screen: if what they look at is an <see cref="IMozSource"/>, the
/// <see cref="VantrelMozContentController"/> beside it shows more of that.
/// </summary>
public sealed class VantrelMozWatcher : Component
{
    private VantrelMozContentController zoom = null!;

    protected override void OnCreated() => zoom = GetComponent<VantrelMozContentController>()!;

    /// <summary>After lists have found out where the player is.</summary>
    protected override void OnLateFrame() =>
        zoom.Follow(Finder.TryFind(out InputManager? input) && MozPointer.Find<IMozSource>(input) is var source && source.Exists()
            ? cardOf(source.CurrentMozSource)
            : null);

    /// <summary>Of a stack the player sees one card.</summary>
    private static MozSource? cardOf(MozSource? source) =>
        source is { } looked && looked.Card.TryGetOne(out ArchetypeStack? stack) ? looked with { Card = stack.RenderComposition } : source;
}
