using vantrel.cards;
using vrk.core.ui.lists;
using vrk.engine.drawing;

namespace vantrel.collection;

/// <summary>A place in a list of cards. It shows its card as it is printed.</summary>
public sealed class CardCell : MonoListItem
{
    [Authored]
    private CardFace face = null!;

    /// <summary>Keeps the face as a picture.</summary>
    [Authored]
    private Still still = null!;

    [Authored]
    private CardLift? lift;

    /// <summary>Shows while the player is on this card.</summary>
    [Authored]
    private SceneObject? mark;

    public override bool Selected
    {
        get => base.Selected;
        set
        {
            base.Selected = value;

            if (mark.Exists())
            {
                mark.SetActive(value);
            }

            if (lift.Exists())
            {
                lift.IsUp = value;
            }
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
        if (Data is CardEntry entry)
        {
            var printed = new PrintedCard(entry.Card);
            face.Show(printed);
            still.Key = printed.Key;

            if (lift.Exists())
            {
                lift.Drop();
                lift.Shines = printed.Rarity == Rarities.Legendary;
            }

            still.StandIn = CardLook.StandIn(CardLook.ColorsOf(printed.Colors));
        }
    }
}
