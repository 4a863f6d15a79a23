using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.totems.triggers;

/// <summary>Keeps a number of an animator at a player's health. While totems are to keep still, the player's own doesn't follow.</summary>
public sealed class SetAnimParamToPlayerHealth : TotemTrigger<Attribute<int?>>
{
    [Authored]
    private string animParam = "";

    protected override Attribute<int?> find(EntityComponent player) => player.GetAttribute(VantrelAttributes.Health);

    protected override void dirtyUpdate()
    {
        if (!(isTickleMuted && player == Player.Player1))
        {
            animator.SetInteger(animParam, Model!.Value ?? 0);
        }
    }
}

/// <summary>Keeps a number of an animator at the power that a player can have. That of an opponent who isn't heard stays as it is.</summary>
public sealed class SetAnimParamToPlayerMaxPower : TotemTrigger<PlayerMana>
{
    [Authored]
    private string animParamName = "";

    protected override PlayerMana find(EntityComponent player) => player.GetOne<PlayerMana>();

    protected override void dirtyUpdate()
    {
        if (!(isOpponentMuted && player == Player.Player2))
        {
            animator.SetInteger(animParamName, Model!.Max ?? 0);
        }
    }
}
