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

    private AnimationMatchData? match;
    private Selection? selection;
    private int? shown;

    protected override void start()
    {
        // Units are shown outside of matches, too.
        (match, selection) = (Finder.TryFind<AnimationMatchData>(), Finder.TryFind<Selection>());
        icon.SetActive(false);
    }

    protected override void update()
    {
        // Most of the time there is nothing to share out.
        var left = match.Exists() && selection.Exists() && selection.CurrentOffer is IEntityListSelection offer && isSharing(match, offer)
            ? match.Player1Entity?.Composition?.TryGetOne<PlayerGameStateData>()?.AttackAmount : null;
        left = left > 0 ? left : null;

        if (left != shown)
        {
            shown = left;
            textArea.Value = left?.ToString(CultureInfo.CurrentCulture) ?? "";
            icon.SetActive(left is not null);
        }
    }

    private bool isSharing(AnimationMatchData match, IEntityListSelection offer) =>
        Model is { EntityID: { } unit } && offer.PreviousSelections.Contains(unit) && match.AttackEffects.IsMultiblocked(unit)
        && EntityUtil.ControlledBy(Model, match.Player1Entity);
}
