using vantrel.cards;
using vantrel.cards.data;
using vrk.core.match;
using vrk.engine.drawing;

namespace vantrel.match.cards;

/// <summary>Tells that a unit carries something: its numbers have changed, and what did that is seen in large.</summary>
public sealed class RenderEntityHasAttachments : VersionedSubscriber<EntityComponent>
{
    [Authored]
    private SceneObject tab = null!;

    [Authored]
    private Icon sign = null!;

    /// <summary>Of the sign for weapons and the like.</summary>
    [Authored]
    private string carried = "sword";

    [Authored]
    private string cursed = "skull";

    protected override void dirtyUpdate()
    {
        var symbol = "";

        for (var i = 0; i < Model!.Children.Count; i++)
        {
            if (Model.Children[i].Composition?.TryGetOne(out CardTypeData? type) == true)
            {
                // A curse is what the player should know first.
                symbol = symbol == cursed || type.HasSubtype(SubtypesUtil.CursedSubtype) || type.HasSubtype("Curse") ? cursed : carried;
            }
        }

        sign.Symbol = symbol;
        tab.SetActive(symbol.Length > 0);
    }
}
