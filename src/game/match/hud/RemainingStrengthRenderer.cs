using System.Globalization;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.engine.drawing;

namespace vantrel.match.hud;

/// <summary>Shows at an attacker how much damage is left, while the player shares it out among those who block.</summary>
public sealed class RemainingStrengthRenderer : Subscriber<EntityComponent>
{
    [Authored]
    private Text textArea = null!;

    [Authored]
    private SceneObject icon = null!;

    private AnimationMatchData match = null!;
    private Selection selection = null!;
    private int? shown;

    protected override void start()
    {
        (match, selection) = (AnimationMatchData.Find(), Selection.Get());
        icon.SetActive(false);
    }

    protected override void update()
    {
        // Most of the time there is nothing to share out.
        var left = selection.CurrentOffer is IEntityListSelection offer && isSharing(offer) ? match.Player1Entity?.Composition?.TryGetOne<PlayerGameStateData>()?.AttackAmount : null;

        left = left > 0 ? left : null;

        if (left != shown)
        {
            shown = left;
            textArea.Value = left?.ToString(CultureInfo.CurrentCulture) ?? "";
            icon.SetActive(left is not null);
        }
    }

    private bool isSharing(IEntityListSelection offer) =>
        Model is { EntityID: { } unit } && offer.PreviousSelections.Contains(unit) && match.AttackEffects.IsMultiblocked(unit)
        && EntityUtil.ControlledBy(Model, match.Player1Entity);
}
