using vantrel.cards;
using vrk.core;
using vrk.core.archetypes;
using vrk.core.layout.itemList;
using vrk.engine.drawing;

namespace vantrel.collection;

/// <summary>A place in a list of cards. It shows its card as it is printed, and follows changes of texts and definitions.</summary>
public sealed class CardCell : MonoListItem
{
    [Authored]
    private CardFace face = null!;

    /// <summary>Keeps the face as a picture.</summary>
    [Authored]
    private Still still = null!;

    /// <summary>Shows while the player is on this card.</summary>
    [Authored]
    private SceneObject mark = null!;

    private ulong shownVersion;

    public override bool Selected
    {
        get => base.Selected;
        set
        {
            base.Selected = value;
            mark.SetActive(value);
        }
    }

    private static ulong version => L.Version + (Finder.TryFind(out Archetypes? archetypes) ? archetypes.Version : 0);

    protected override void OnFrame()
    {
        if (shownVersion != version)
        {
            dataChanged();
        }
    }

    /// <summary>Cards that are still out of sight get ready too.</summary>
    protected override void OnLateFrame()
    {
        if (still.Key is not null)
        {
            still.Prepare(still.Transform.LocalToWorld[0, 0]);
        }
    }

    protected override void dataChanged()
    {
        shownVersion = version;

        if (Data is ArchetypeComponent card)
        {
            var printed = new PrintedCard(card);
            printed.ShowOn(face);
            still.Key = printed.Key;
        }
    }
}
