using vrk.core.match;

namespace vantrel.match.hints;

/// <summary>Shows that the player can aim at a unit with what they have begun to use.</summary>
public sealed class UnitAnimateTargetable() : AnimateEntityFlag("Targetable")
{
    private Hinter? hinter;

    protected override bool applies(EntityComponent entity) => (hinter.Exists() || Finder.TryFind(out hinter)) && hinter.IsTarget(entity);
}
